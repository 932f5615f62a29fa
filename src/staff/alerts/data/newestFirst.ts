/**
 * Numbers requests for the same thing in the order in which they start. Of answers that come out
 * of order, only those that are newer than what is known already are welcome.
 */
export function createNewestFirst() {
  let latest = 0;
  let oldestWelcome = 1;
  return {
    begin: () => ++latest,
    latest: () => latest,
    isWelcome: (number: number) => number >= oldestWelcome,
    finish: (number: number) => {
      oldestWelcome = number + 1;
    },
    dropUnfinished: () => {
      oldestWelcome = latest + 1;
    },
  };
}

/** Reads a test runner's own summary; a part without one counts as one test. */
export function countTests(output: string, isGood: boolean) {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: colours begin with one
  const lines = output.replace(/\u001b\[\d*m/g, '').split('\n');
  const summary = lines.filter(line => /^(\s*Tests:?\s|\s+\d+ (passed|failed|flaky)\b)/.test(line));
  const sum = (word: string) =>
    summary.reduce((n, line) => n + Number(line.match(`(\\d+) ${word}`)?.[1] ?? 0), 0);
  const passedCount = sum('passed') + sum('flaky');
  const failedCount = sum('failed');
  return {
    passedCount: summary.length === 0 && isGood ? 1 : passedCount,
    // A part can fail without a failed test: when it can't even start.
    failedCount: isGood ? 0 : Math.max(1, failedCount),
  };
}

const MONTHS = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

// Days as people say them, in the phone's time zone.

/** As in "Mar 7". */
export function monthAndDay(isoTime: string): string {
  const day = new Date(isoTime);
  return `${MONTHS[day.getMonth()]} ${day.getDate()}`;
}

/** As in "7 Mar". */
export function dayAndMonth(isoTime: string | Date): string {
  const day = new Date(isoTime);
  return `${day.getDate()} ${MONTHS[day.getMonth()]}`;
}

/** As in "2026-03-07". */
export function localDate(time: string | Date): string {
  const day = new Date(time);
  return [day.getFullYear(), twoDigits(day.getMonth() + 1), twoDigits(day.getDate())].join('-');
}

/** As in 1:05; an hour has no place of its own. */
export const minutesAndSeconds = (seconds: number) =>
  `${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`;

export const twoDigits = (part: number) => String(part).padStart(2, '0');

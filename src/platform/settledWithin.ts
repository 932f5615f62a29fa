/** What the promise gives, or `lateValue` when it takes too long. */
export async function settledWithin<T>(
  milliseconds: number,
  promise: Promise<T>,
  lateValue: T,
): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<T>(resolve => {
    timer = setTimeout(() => resolve(lateValue), milliseconds);
  });
  try {
    return await Promise.race([promise, late]);
  } finally {
    clearTimeout(timer);
  }
}

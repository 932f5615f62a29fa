const LARGEST_COUNT = 99;

/** The badge of a tab with so many open things; null draws none. */
export function badgeText(count: number) {
  if (!Number.isFinite(count) || count < 1) return null;
  const whole = Math.floor(count);
  return whole > LARGEST_COUNT ? `${LARGEST_COUNT}+` : String(whole);
}

export function tabAccessibilityLabel(routeName: string, count: number) {
  const text = badgeText(count);
  return text === null ? routeName : `${routeName}, ${text} open`;
}

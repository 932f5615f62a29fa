/** Phones show by a ripple where they are pressed; elsewhere a button has to change its look. */
export const HAS_RIPPLES: boolean = true;

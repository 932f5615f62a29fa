export const HAS_RIPPLES: boolean = false;

// The fixed colours of all pictures; each adds the accent that its caller gives.

export const INK = '#090814';
export const NIGHT = '#2f2e41';
export const DUSK = '#3f3d56';
export const SHADE = '#d0d0d6';
export const GREY = '#e6e6e6';
export const PALE = '#f2f2f2';
export const WHITE = '#ffffff';
export const SKIN = '#f0b594';
export const SKIN_SHADE = '#dd9a78';
export const DARK_SKIN = '#a86b4c';

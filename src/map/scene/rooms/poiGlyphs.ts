// Pictograms on a square of 15 by 15 units, each one path. Overlapping outlines cut holes.

const disc = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0Z`;

/**
 * Whoever draws these paths must fill them by the even-odd rule, as the badges and images do: the
 * disc inside the marker is a hole just because it lies within a second outline. A disc starts at
 * its left end and runs two half circles, there and back: disc(7.5, 5.8, 1.8) starts at 5.7, goes
 * 3.6 to the right and returns. Keep new outlines within 0 to 15, since PoiGlyph has no margin and
 * would cut off the rest. CATEGORY_GLYPHS is checked against these keys, so a renamed key must
 * change there too.
 */
export const POI_GLYPHS = {
  entrance: `${disc(3.2, 2.4, 1.4)}M1.9 4.3H4.5Q5.3 4.3 5.3 5.1V7.8H4.4V10.9H2V7.8H1.1V5.1Q1.1 4.3 1.9 4.3ZM1 14V11.9H5.4V9.3H8.2V6.7H11V4.1H14V6.2H13.1V8.8H10.3V11.4H7.5V14Z`,
  toilet: `${disc(3.9, 2.2, 1.3)}M3.1 4H4.7L6.7 9.3H5.3V13.8H2.5V9.3H1.1Z${disc(11.1, 2.2, 1.3)}M9.5 4H12.7Q13.6 4 13.6 4.9V9H12.6V13.8H9.6V9H8.6V4.9Q8.6 4 9.5 4Z`,
  'toilet-male': `${disc(7.5, 2.3, 1.6)}M5.4 4.5H9.6Q10.8 4.5 10.8 5.7V9.8H9.6V14H7.9V10H7.1V14H5.4V9.8H4.2V5.7Q4.2 4.5 5.4 4.5Z`,
  'toilet-female': `${disc(7.5, 2.3, 1.6)}M6.4 4.5H8.6Q9.3 4.5 9.5 5.1L11.8 10.4H9.4V14H7.9V10.8H7.1V14H5.6V10.4H3.2L5.5 5.1Q5.7 4.5 6.4 4.5Z`,
  building:
    'M3 1.2H12V14H8.7V11H6.3V14H3ZM4.8 3V4.8H6.6V3ZM8.4 3V4.8H10.2V3ZM4.8 6.4V8.2H6.6V6.4ZM8.4 6.4V8.2H10.2V6.4Z',
  information: `${disc(7.4, 2.7, 1.6)}M5.1 5.7H9V11.9H10.4V13.9H4.9V11.9H6.3V7.7H5.1Z`,
  school:
    'M1.2 13.9L1.6 10.8L5 2.3L7.5 3.3L4 11.8ZM10.6 7.7Q11.5 6.9 12.6 7.1Q14.4 7.6 14.3 9.8Q14 13 11.9 13.9Q11.2 14 10.6 13.7Q10 14 9.3 13.9Q7.2 13 6.9 9.8Q6.8 7.6 8.6 7.1Q9.7 6.9 10.6 7.7ZM10.4 6.4Q10.3 4.3 12.4 3.9Q12.5 6 10.4 6.4Z',
  flask:
    'M5.4 1H9.6V2.5H9V5.7L13 12.3Q13.7 14 12 14H3Q1.3 14 2 12.3L6 5.7V2.5H5.4ZM7 6.9L5.3 9.7H9.7L8 6.9Z',
  library: 'M7 4Q4.6 2.3 1 2.5V11.9Q4.6 11.7 7 13.4ZM8 4Q10.4 2.3 14 2.5V11.9Q10.4 11.7 8 13.4Z',
  umbrella:
    'M7.5 1Q12.9 1.4 14 7.4Q11.6 5.6 9.8 7.6Q9.2 6.7 8.2 6.6V12A2.1 2.1 0 0 1 4 12V11.4H5.4V12A0.7 0.7 0 0 0 6.8 12V6.6Q5.8 6.7 5.2 7.6Q3.4 5.6 1 7.4Q2.1 1.4 7.5 1Z',
  theatre:
    'M1 1.8H8.4V6.4Q8.2 10 4.7 10.7Q1.2 10 1 6.4ZM2.4 4.1V5.3H4V4.1ZM5.4 4.1V5.3H7V4.1ZM2.6 6.9Q4.7 10.4 6.8 6.9ZM9.4 4.9H14V9.3Q13.8 12.8 10.5 13.6Q8.4 13.1 7.5 11.3Q9.4 9.8 9.4 6.4ZM11.2 7V8.2H12.7V7ZM9.4 11.7H12.2Q10.8 9 9.4 11.7Z',
  basketball: `${disc(7.5, 3.2, 2.4)}M2 6.5H13V8H2ZM3.3 8.7H5.1L6.1 14H4.8ZM6.5 8.7H8.5L8.2 14H6.8ZM9.9 8.7H11.7L10.2 14H8.9Z`,
  'emergency-exit': `${disc(6.4, 2.4, 1.4)}M4 4.4H7L8.5 6.6H10.3V7.9H7.8L7.1 6.9L6.2 9L8.1 10.7V14H6.7V11.4L4.7 10L3.9 11.7H1V10.3H3L4.7 5.8H4.2L3 7.7H1.5L3.1 5Q3.4 4.4 4 4.4ZM9.2 1H14V14H12.6V2.4H9.2Z`,
  elevator:
    'M3.2 1H11.8Q13 1 13 2.2V12.8Q13 14 11.8 14H3.2Q2 14 2 12.8V2.2Q2 1 3.2 1ZM7.5 2.9L4.8 6.6H10.2ZM7.5 12.1L10.2 8.4H4.8Z',
  'entrance-alt1':
    'M7 1H14V14H7V11.6H8.5V12.5H12.5V2.5H8.5V3.4H7ZM1 6.4H5.8V4.2L10.6 7.5L5.8 10.8V8.6H1Z',
  shelter: 'M0.9 5.6L13.5 1.3L14.1 3.1L1.5 7.4ZM10.7 5.1L12.5 4.5V11.8H10.7ZM1.6 12.3H14V14H1.6Z',
  car: `M4.1 2.3H10.9Q11.9 2.3 12.2 3.3L13.2 6.4Q14 6.9 14 7.9V13.3H11.7V11.8H3.3V13.3H1V7.9Q1 6.9 1.8 6.4L2.8 3.3Q3.1 2.3 4.1 2.3ZM4.4 3.9L3.6 6.4H11.4L10.6 3.9Z${disc(3.8, 9.1, 1)}${disc(11.2, 9.1, 1)}`,
  marker: `M7.5 1Q12.5 1.3 12.6 6Q12.3 9.8 7.5 14.2Q2.7 9.8 2.4 6Q2.5 1.3 7.5 1Z${disc(7.5, 5.8, 1.8)}`,
} as const;

/** Which pictogram stands for a kind of room, in the order in which the images are made. */
export const CATEGORY_GLYPHS = {
  stairwell: 'entrance',
  washroom: 'toilet',
  'washroom-male': 'toilet-male',
  'washroom-female': 'toilet-female',
  office: 'building',
  lobby: 'information',
  classroom: 'school',
  laboratory: 'flask',
  library: 'library',
  'lost-and-found': 'umbrella',
  auditorium: 'theatre',
  gymnasium: 'basketball',
  'fire-exit': 'emergency-exit',
  lift: 'elevator',
  entrance: 'entrance-alt1',
  'assembly-area': 'shelter',
  driveway: 'car',
  other: 'marker',
} as const satisfies Record<string, keyof typeof POI_GLYPHS>;

/**
 * Takes a kind of room, not the name of a pictogram, and the two vocabularies overlap: the
 * category "entrance" leads to "entrance-alt1", while the pictogram "entrance" belongs to
 * stairwells. "lift" gives the path of "elevator", but "elevator" itself is no category and ends
 * at the marker, as "corridor" does.
 */
export function glyphPath(category: string) {
  // The wider type lets any string serve as a key.
  const glyphs: Record<string, keyof typeof POI_GLYPHS> = CATEGORY_GLYPHS;
  // A category without an entry yields undefined whatever the type says, so the fallback must
  // stay, and with it the key "marker".
  return POI_GLYPHS[glyphs[category] ?? 'marker'];
}

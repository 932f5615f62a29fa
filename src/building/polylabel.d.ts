declare module 'polylabel' {
  /** The point of a polygon that is farthest from its outline. */
  export default function polylabel(rings: number[][][], precision?: number): [number, number];
}

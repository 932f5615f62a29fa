/** The compass heading of a phone turned by so many radians anticlockwise from north. */
export function headingFromRotationAlpha(alphaRadians: number): number {
  return ((((-alphaRadians * 180) / Math.PI) % 360) + 360) % 360;
}

/** The signed turn the short way round, above -180 up to 180. */
export function headingDifference(fromDegrees: number, toDegrees: number): number {
  const turn = (toDegrees - fromDegrees + 360) % 360;
  return turn > 180 ? turn - 360 : turn;
}

/** Metres east and north. */
export type Vector = readonly [east: number, north: number];
export type Matrix = readonly [Vector, Vector];
/** A position in metres from an origin, with its covariance in square metres. */
export type FilterState = {readonly mean: Vector; readonly covariance: Matrix};

export const NO_MOVEMENT: Vector = [0, 0];

export function startFilter(east: number, north: number, stdDev: number): FilterState {
  return {mean: [east, north], covariance: scaledIdentity(stdDev ** 2)};
}

export function predict(filter: FilterState, movement: Vector, noise: Matrix): FilterState {
  return {
    mean: addVectors(filter.mean, movement),
    covariance: addMatrices(filter.covariance, noise),
  };
}

/** How unexpected a measured position is: its squared Mahalanobis distance from the estimate. */
export function innovationDistance(filter: FilterState, measured: Vector, noise: Matrix): number {
  const surprise = subtract(measured, filter.mean);
  const [east, north] = apply(inverse(addMatrices(filter.covariance, noise)), surprise);
  return surprise[0] * east + surprise[1] * north;
}

/** Moves the estimate towards a measured position, the more the surer that one is. */
export function update(filter: FilterState, measured: Vector, noise: Matrix): FilterState {
  const {mean, covariance} = filter;
  const gain = multiply(covariance, inverse(addMatrices(covariance, noise)));
  const [[a, b], [c, d]] = gain;
  return {
    mean: addVectors(mean, apply(gain, subtract(measured, mean))),
    covariance: multiply(
      [
        [1 - a, -b],
        [-c, 1 - d],
      ],
      covariance,
    ),
  };
}

export const filterEast = (filter: FilterState) => filter.mean[0];
export const filterNorth = (filter: FilterState) => filter.mean[1];

/** The larger of the two axes' spreads, in metres. */
export const filterStdDev = ({covariance}: FilterState) =>
  Math.sqrt(Math.max(covariance[0][0], covariance[1][1]));

export const scaledIdentity = (factor: number): Matrix => [
  [factor, 0],
  [0, factor],
];

export function multiply([[a, b], [c, d]]: Matrix, [[e, f], [g, h]]: Matrix): Matrix {
  return [
    [a * e + b * g, a * f + b * h],
    [c * e + d * g, c * f + d * h],
  ];
}

export const transpose = ([[a, b], [c, d]]: Matrix): Matrix => [
  [a, c],
  [b, d],
];

export function addMatrices([a, b]: Matrix, [c, d]: Matrix): Matrix {
  return [addVectors(a, c), addVectors(b, d)];
}

function inverse([[a, b], [c, d]]: Matrix): Matrix {
  const determinant = a * d - b * c;
  return [
    [d / determinant, -b / determinant],
    [-c / determinant, a / determinant],
  ];
}

export const addVectors = (a: Vector, b: Vector): Vector => [a[0] + b[0], a[1] + b[1]];
const subtract = (a: Vector, b: Vector): Vector => [a[0] - b[0], a[1] - b[1]];
const apply = ([[a, b], [c, d]]: Matrix, [x, y]: Vector): Vector => [a * x + b * y, c * x + d * y];

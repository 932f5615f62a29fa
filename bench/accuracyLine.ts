import type {Accuracy} from '../simulation/accuracy';

/** The limits are what the figures should stay under. */
export function printAccuracy(name: string, limits: string, {errors, rightFloors}: Accuracy) {
  const share = (100 * rightFloors.filter(isRight => isRight).length) / rightFloors.length;
  const metres = [0.5, 0.95].map(part => `${percentile(errors, part).toFixed(1)} m`.padStart(7));
  console.log(
    `${name.padEnd(26)} median ${metres[0]}, 95th percentile ${metres[1]} (${limits}), right floor ${share.toFixed(1)} %`,
  );
}

export function percentile(values: number[], part: number): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.floor(part * (sorted.length - 1))] ?? Number.NaN;
}

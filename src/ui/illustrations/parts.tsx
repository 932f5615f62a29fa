import {Circle, Path} from 'react-native-svg';
import {GREY, INK, SHADE, WHITE} from './palette';

// What several pictures share, so that they look drawn by one hand.

type LimbProps = {d: string; color: string; width: number};

/** An arm, a leg or a neck: one thick line with round ends and joints. */
export const Limb = ({d, color, width}: LimbProps) => (
  <Path
    d={d}
    fill="none"
    stroke={color}
    strokeWidth={width}
    strokeLinecap="round"
    strokeLinejoin="round"
  />
);

/** A thin line: text on a board, a street on a map. */
export const Line = ({d, color = SHADE, width = 10}: Partial<LimbProps> & {d: string}) => (
  <Limb d={d} color={color} width={width} />
);

/** A crease in clothes: a soft shadow on whatever colour lies below. */
export const Crease = ({d}: {d: string}) => <Limb d={d} color="#09081426" width={6} />;

/** Stands on `y` under an ankle at `x`. */
export const Shoe = ({x, y, toLeft = false}: {x: number; y: number; toLeft?: boolean}) => (
  <Path
    transform={`translate(${x} ${y}) scale(${toLeft ? -1 : 1} 1)`}
    d="M-22 0 q-6 0 -6 -6 v-30 h50 q4 12 22 15 q16 3 17 15 q0 6 -6 6 z"
    fill={INK}
  />
);

/** The place mark, its tip at `x`, `y`. */
export const Pin = ({x, y, size, color}: {x: number; y: number; size: number; color: string}) => (
  <>
    <Path
      d={`M${x} ${y} C${x - size * 0.12} ${y - size * 0.3} ${x - size * 0.36} ${y - size * 0.42} ${x - size * 0.36} ${y - size * 0.64} a${size * 0.36} ${size * 0.36} 0 0 1 ${size * 0.72} 0 C${x + size * 0.36} ${y - size * 0.42} ${x + size * 0.12} ${y - size * 0.3} ${x} ${y} z`}
      fill={color}
    />
    <Circle cx={x} cy={y - size * 0.64} r={size * 0.15} fill={WHITE} />
  </>
);

/** A plant of three leaves, growing from `x`, `y`. */
export const Plant = ({
  x,
  y,
  size,
  color = GREY,
}: {
  x: number;
  y: number;
  size: number;
  color?: string;
}) => (
  <>
    {[-42, 0, 38].map((angle, index) => {
      const length = size * (index === 1 ? 1 : 0.78);
      return (
        <Path
          key={angle}
          transform={`rotate(${angle} ${x} ${y})`}
          d={`M${x} ${y} C${x - length * 0.34} ${y - length * 0.35} ${x - length * 0.2} ${y - length * 0.8} ${x} ${y - length} C${x + length * 0.2} ${y - length * 0.8} ${x + length * 0.34} ${y - length * 0.35} ${x} ${y} z`}
          fill={color}
        />
      );
    })}
  </>
);

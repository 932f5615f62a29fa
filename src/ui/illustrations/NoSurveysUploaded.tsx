import {Circle, Ellipse, Path, Rect} from 'react-native-svg';
import {type IllustrationProps, Picture} from './Picture';
import {DARK_SKIN, DUSK, GREY, INK, NIGHT, PALE, SHADE, WHITE} from './palette';
import {Crease, Limb, Shoe} from './parts';

const RINGS = [70, 120, 170];

/** Somebody who listens for a signal, and hears none yet. */
export function NoSurveysUploaded({height, accentColor}: IllustrationProps) {
  return (
    <Picture viewWidth={650.864} viewHeight={800} height={height}>
      <Ellipse cx={325} cy={766} rx={318} ry={30} fill={PALE} />
      <Circle cx={396} cy={268} r={232} fill={NIGHT} />
      {RINGS.map(radius => (
        <Circle
          key={radius}
          cx={396}
          cy={268}
          r={radius}
          fill="none"
          stroke={DUSK}
          strokeWidth={14}
        />
      ))}
      <Circle cx={396} cy={268} r={26} fill={accentColor} />
      <Limb d="M396 500 v240" color={SHADE} width={20} />
      <Rect x={330} y={734} width={132} height={28} rx={14} fill={SHADE} />
      <Limb d="M132 520 L120 722" color={INK} width={50} />
      <Limb d="M180 520 L196 722" color={INK} width={50} />
      <Shoe x={116} y={766} toLeft />
      <Shoe x={200} y={766} />
      <Limb d="M156 272 v-50" color={DARK_SKIN} width={36} />
      <Path
        d="M96 310 q4 -46 60 -46 q56 0 60 46 l-4 212 q0 22 -22 22 h-68 q-22 0 -22 -22 z"
        fill={GREY}
      />
      <Limb d="M112 310 L82 420 L104 500" color={GREY} width={38} />
      <Limb d="M200 310 L250 398 L296 356" color={GREY} width={38} />
      <Crease d="M116 504 v22 M196 504 v22 M136 270 q20 18 40 0" />
      <Circle cx={106} cy={508} r={20} fill={DARK_SKIN} />
      <Rect x={282} y={292} width={48} height={84} rx={12} fill={accentColor} />
      <Circle cx={300} cy={352} r={21} fill={DARK_SKIN} />
      <Circle cx={156} cy={172} r={50} fill={DARK_SKIN} />
      <Path d="M100 176 q-8 -72 56 -74 q64 -2 58 62 q-30 -2 -46 -26 q-24 28 -68 38 z" fill={INK} />
      <Limb d="M306 314 h2" color={WHITE} width={8} />
    </Picture>
  );
}

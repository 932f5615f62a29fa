import {Circle, Ellipse, Path} from 'react-native-svg';
import {type IllustrationProps, Picture} from './Picture';
import {GREY, INK, NIGHT, PALE, SHADE, SKIN, SKIN_SHADE, WHITE} from './palette';
import {Crease, Limb, Line, Pin, Plant, Shoe} from './parts';

/** Someone with an open map, and the place they look for. */
export function FindingTheWay({height, accentColor}: IllustrationProps) {
  return (
    <Picture viewWidth={462.765} viewHeight={800} height={height}>
      <Ellipse cx={231} cy={766} rx={226} ry={30} fill={PALE} />
      <Plant x={48} y={764} size={110} color={SHADE} />
      <Ellipse cx={384} cy={762} rx={44} ry={10} fill={SHADE} />
      <Pin x={384} y={760} size={210} color={accentColor} />
      <Limb d="M178 500 L164 722" color={NIGHT} width={54} />
      <Limb d="M232 500 L250 722" color={NIGHT} width={54} />
      <Shoe x={160} y={766} toLeft />
      <Shoe x={254} y={766} />
      <Limb d="M205 240 v-60" color={SKIN_SHADE} width={38} />
      <Path
        d="M140 276 q4 -50 65 -50 q61 0 65 50 l-4 224 q0 24 -24 24 h-74 q-24 0 -24 -24 z"
        fill={accentColor}
      />
      <Limb d="M158 276 L66 396 L58 370" color={accentColor} width={42} />
      <Limb d="M252 276 L344 396 L352 370" color={accentColor} width={42} />
      <Crease d="M160 484 v20 M250 484 v20 M184 232 q21 20 42 0" />
      <Circle cx={152} cy={140} r={12} fill={SKIN_SHADE} />
      <Circle cx={258} cy={140} r={12} fill={SKIN_SHADE} />
      <Circle cx={205} cy={130} r={54} fill={SKIN} />
      <Path
        d="M148 136 q-12 -76 54 -78 q70 -4 62 78 q-10 -30 -34 -42 q-42 22 -70 14 q-8 10 -12 28 z"
        fill={INK}
      />
      <OpenMap />
      <Circle cx={62} cy={350} r={23} fill={SKIN} />
      <Circle cx={348} cy={350} r={23} fill={SKIN} />
    </Picture>
  );
}

const OpenMap = () => (
  <>
    <Path d="M62 296 l95 22 v150 l-95 -22 z" fill={GREY} />
    <Path d="M157 318 l96 -22 v150 l-96 22 z" fill={PALE} />
    <Path d="M253 296 l95 22 v150 l-95 -22 z" fill={GREY} />
    <Line d="M100 420 C140 350 170 430 210 380 S270 390 304 350" color={SHADE} width={13} />
    <Circle cx={100} cy={420} r={14} fill={NIGHT} />
    <Circle cx={304} cy={350} r={14} fill={NIGHT} />
    <Line d="M157 330 v126" color={WHITE} width={5} />
    <Line d="M253 308 v126" color={WHITE} width={5} />
  </>
);

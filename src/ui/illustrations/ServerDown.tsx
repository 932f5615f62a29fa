import {Circle, Ellipse, Path, Rect} from 'react-native-svg';
import {type IllustrationProps, Picture} from './Picture';
import {DUSK, INK, NIGHT, PALE, SHADE, WHITE} from './palette';
import {Limb, Line} from './parts';

/** Servers, and a screen that says that they don't answer. */
export function ServerDown({height, accentColor}: IllustrationProps) {
  return (
    <Picture viewWidth={800} viewHeight={430.493} height={height}>
      <Ellipse cx={206} cy={398} rx={200} ry={26} fill={PALE} />
      <Ellipse cx={610} cy={398} rx={186} ry={26} fill={PALE} />
      <Limb d="M340 322 C450 322 400 398 480 398 H600" color={NIGHT} width={12} />
      <Unit y={20} color={accentColor} markColor={WHITE} />
      <Unit y={146} color={DUSK} markColor={accentColor} />
      <Unit y={272} color={DUSK} markColor={accentColor} />
      <Path d="M580 290 h64 l12 92 h-88 z" fill={SHADE} />
      <Rect x={530} y={376} width={164} height={24} rx={12} fill={NIGHT} />
      <Rect x={436} y={40} width={352} height={256} rx={26} fill={INK} />
      <Rect x={456} y={60} width={312} height={216} rx={12} fill={accentColor} />
      <Circle cx={612} cy={168} r={72} fill={WHITE} />
      <Limb d="M612 130 v42" color={INK} width={20} />
      <Circle cx={612} cy={206} r={12} fill={INK} />
    </Picture>
  );
}

const Unit = ({y, color, markColor}: {y: number; color: string; markColor: string}) => (
  <>
    <Rect x={50} y={y} width={312} height={112} rx={22} fill={color} />
    <Circle cx={106} cy={y + 56} r={20} fill={markColor} />
    <Line d={`M196 ${y + 40} h120 M196 ${y + 72} h120`} color={WHITE} width={12} />
  </>
);

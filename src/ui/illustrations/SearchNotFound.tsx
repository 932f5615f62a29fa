import {Circle, Path, Rect} from 'react-native-svg';
import {type IllustrationProps, Picture} from './Picture';
import {DARK_SKIN, DUSK, GREY, INK, NIGHT, PALE, SHADE, WHITE} from './palette';
import {Crease, Limb, Line, Shoe} from './parts';

/** Someone before an empty frame, and a search that goes round in circles. */
export function SearchNotFound({height, accentColor}: IllustrationProps) {
  return (
    <Picture viewWidth={656} viewHeight={458.68642} height={height}>
      <Line d="M10 448 H646" color={SHADE} width={6} />
      <Rect x={60} y={16} width={430} height={330} rx={34} fill={DUSK} />
      <Rect x={78} y={34} width={394} height={294} rx={20} fill={PALE} />
      <Line d="M112 84 h150 M112 122 h96" color={SHADE} width={14} />
      <Circle cx={486} cy={236} r={112} fill={accentColor} />
      <Limb d="M432 220 A58 58 0 0 1 534 204" color={WHITE} width={16} />
      <Path d="M552 176 l4 54 l-48 -14 z" fill={WHITE} />
      <Limb d="M540 252 A58 58 0 0 1 438 268" color={WHITE} width={16} />
      <Path d="M420 296 l-4 -54 l48 14 z" fill={WHITE} />
      <Person />
    </Picture>
  );
}

const Person = () => (
  <>
    <Limb d="M252 350 L246 424" color={NIGHT} width={28} />
    <Limb d="M284 350 L292 424" color={NIGHT} width={28} />
    <Shoe x={244} y={448} toLeft />
    <Shoe x={294} y={448} />
    <Limb d="M268 190 v-30" color={DARK_SKIN} width={22} />
    <Path
      d="M226 212 q4 -32 42 -32 q38 0 42 32 l16 164 q1 12 -12 12 h-92 q-13 0 -12 -12 z"
      fill={GREY}
    />
    <Limb d="M236 214 L206 282 L236 318" color={GREY} width={24} />
    <Limb d="M300 214 L340 262 L318 180" color={GREY} width={24} />
    <Crease d="M268 200 V384 M296 224 l14 26" />
    <Circle cx={238} cy={320} r={13} fill={DARK_SKIN} />
    <Circle cx={316} cy={172} r={13} fill={DARK_SKIN} />
    <Circle cx={268} cy={130} r={31} fill={DARK_SKIN} />
    <Path d="M236 132 q-8 -46 34 -46 q40 0 32 48 q-8 -22 -24 -26 q-22 10 -42 24 z" fill={INK} />
  </>
);

import {Circle, Ellipse, G, Path, Rect} from 'react-native-svg';
import {type IllustrationProps, Picture} from './Picture';
import {DUSK, GREY, INK, NIGHT, PALE, SHADE, SKIN, SKIN_SHADE, WHITE} from './palette';
import {Crease, Limb, Line, Pin, Plant, Shoe} from './parts';

/** Someone at a signpost, weighing another way. */
export function Reroute({height, accentColor}: IllustrationProps) {
  return (
    <Picture viewWidth={799.88} viewHeight={745.456} height={height}>
      <Ellipse cx={400} cy={708} rx={390} ry={34} fill={PALE} />
      <Plant x={520} y={706} size={120} color={SHADE} />
      <Plant x={752} y={704} size={96} color={GREY} />
      <Signpost accentColor={accentColor} />
      <FoldedMap accentColor={accentColor} />
      <Walker />
    </Picture>
  );
}

const Signpost = ({accentColor}: {accentColor: string}) => (
  <>
    <Rect x={356} y={14} width={24} height={694} rx={12} fill={NIGHT} />
    <Path
      d="M292 50 h196 q8 0 13 6 l32 36 q5 6 0 12 l-32 36 q-5 6 -13 6 h-196 q-14 0 -14 -14 v-68 q0 -14 14 -14 z"
      fill={accentColor}
    />
    <Line d="M316 98 h128" color={WHITE} width={14} />
    <Path
      d="M448 170 h-196 q-8 0 -13 6 l-32 36 q-5 6 0 12 l32 36 q5 6 13 6 h196 q14 0 14 -14 v-68 q0 -14 -14 -14 z"
      fill={GREY}
    />
    <Line d="M290 218 h128" color={WHITE} width={14} />
    <Path
      d="M304 290 h150 q8 0 13 6 l32 36 q5 6 0 12 l-32 36 q-5 6 -13 6 h-150 q-14 0 -14 -14 v-68 q0 -14 14 -14 z"
      fill={SHADE}
    />
    <Line d="M326 338 h88" color={WHITE} width={14} />
  </>
);

const FoldedMap = ({accentColor}: {accentColor: string}) => (
  <G transform="translate(14 42) rotate(-8 150 560) scale(0.95)">
    <Path d="M26 470 l96 -26 v236 l-96 26 z" fill={GREY} />
    <Path d="M122 444 l96 26 v236 l-96 -26 z" fill={SHADE} />
    <Path d="M218 470 l96 -26 v236 l-96 26 z" fill={GREY} />
    <Line d="M60 650 C90 560 130 640 170 590 S230 600 262 540" color={WHITE} width={14} />
    <Circle cx={62} cy={644} r={17} fill={accentColor} />
    <Circle cx={170} cy={590} r={13} fill={DUSK} />
    <Pin x={264} y={540} size={150} color={accentColor} />
  </G>
);

const Walker = () => (
  <>
    <Limb d="M634 470 L604 672" color={NIGHT} width={46} />
    <Limb d="M664 470 L694 672" color={NIGHT} width={46} />
    <Shoe x={602} y={710} toLeft />
    <Shoe x={696} y={710} toLeft />
    <Limb d="M684 300 L740 380 L682 440" color={DUSK} width={34} />
    <Limb d="M650 262 v-50" color={SKIN_SHADE} width={32} />
    <Path
      d="M600 288 q2 -38 50 -38 q48 0 50 38 l-4 180 q0 20 -20 20 h-54 q-20 0 -20 -20 z"
      fill={DUSK}
    />
    <Limb d="M616 298 L566 376 L540 312" color={DUSK} width={34} />
    <Crease d="M680 312 v66 M618 326 l-18 30" />
    <Circle cx={534} cy={290} r={20} fill={SKIN} />
    <Circle cx={640} cy={180} r={44} fill={SKIN} />
    <Path
      d="M598 168 q-4 -50 48 -52 q54 0 54 54 q0 34 -22 52 q-16 -10 -18 -46 q-30 8 -62 -8 z"
      fill={INK}
    />
    <Circle cx={704} cy={130} r={24} fill={INK} />
    <Circle cx={664} cy={188} r={10} fill={SKIN_SHADE} />
  </>
);

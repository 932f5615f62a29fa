import {Circle, Ellipse, Path, Rect} from 'react-native-svg';
import {type IllustrationProps, Picture} from '../../../ui/illustrations/Picture';
import {
  DUSK,
  GREY,
  INK,
  NIGHT,
  PALE,
  SHADE,
  SKIN,
  SKIN_SHADE,
  WHITE,
} from '../../../ui/illustrations/palette';
import {Crease, Limb, Line, Plant, Shoe} from '../../../ui/illustrations/parts';

/** Someone who stops halfway, a hand raised, with the flag still ahead. */
export function EndRoute({height, accentColor}: IllustrationProps) {
  return (
    <Picture viewWidth={885.20079} viewHeight={708.31655} height={height}>
      <Ellipse cx={442} cy={672} rx={436} ry={32} fill={PALE} />
      <Plant x={64} y={668} size={120} color={SHADE} />
      <Path
        d="M300 668 C400 600 470 640 540 590 S640 520 730 520"
        fill="none"
        stroke={SHADE}
        strokeWidth={16}
        strokeLinecap="round"
        strokeDasharray="2 34"
      />
      <Rect x={742} y={130} width={18} height={396} rx={9} fill={NIGHT} />
      <Path d="M760 146 q54 -26 100 0 v116 q-46 -26 -100 0 z" fill={accentColor} />
      <Ellipse cx={751} cy={528} rx={54} ry={12} fill={GREY} />
      <StopSign accentColor={accentColor} />
      <Walker accentColor={accentColor} />
    </Picture>
  );
}

const StopSign = ({accentColor}: {accentColor: string}) => (
  <>
    <Rect x={471} y={300} width={18} height={340} rx={9} fill={DUSK} />
    <Circle cx={480} cy={238} r={104} fill={accentColor} />
    <Circle cx={480} cy={238} r={84} fill={WHITE} />
    <Line d="M446 204 l68 68 M514 204 l-68 68" color={NIGHT} width={24} />
  </>
);

const Walker = ({accentColor}: {accentColor: string}) => (
  <>
    <Limb d="M206 426 L186 626" color={NIGHT} width={50} />
    <Limb d="M246 426 L262 626" color={NIGHT} width={50} />
    <Shoe x={184} y={668} />
    <Shoe x={262} y={668} />
    <Limb d="M190 250 L146 346 L176 416" color={accentColor} width={36} />
    <Circle cx={180} cy={428} r={20} fill={SKIN} />
    <Limb d="M226 206 v-50" color={SKIN_SHADE} width={34} />
    <Path
      d="M172 238 q2 -40 54 -40 q52 0 54 40 l-4 186 q0 22 -22 22 h-58 q-22 0 -22 -22 z"
      fill={accentColor}
    />
    <Limb d="M262 244 L324 288 L350 214" color={accentColor} width={36} />
    <Circle cx={354} cy={192} r={21} fill={SKIN} />
    <Crease d="M194 262 v70 M262 262 l26 20" />
    <Circle cx={230} cy={116} r={46} fill={SKIN} />
    <Path d="M186 128 q-18 -66 40 -72 q54 -4 52 42 q-30 12 -58 -4 q-6 22 -34 34 z" fill={INK} />
  </>
);

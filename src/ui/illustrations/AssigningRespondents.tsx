import {Circle, Ellipse, G, Path, Rect} from 'react-native-svg';
import {type IllustrationProps, Picture} from './Picture';
import {DARK_SKIN, DUSK, GREY, INK, NIGHT, PALE, SHADE, SKIN, SKIN_SHADE, WHITE} from './palette';
import {Crease, Limb, Line, Shoe} from './parts';

/** A list of people who can help, and someone who picks among them. */
export function AssigningRespondents({height, accentColor}: IllustrationProps) {
  return (
    <Picture viewWidth={960} viewHeight={667.466} height={height}>
      <Ellipse cx={480} cy={634} rx={474} ry={30} fill={PALE} />
      <Rect x={30} y={12} width={700} height={612} rx={32} fill={GREY} />
      <Rect x={46} y={70} width={668} height={538} rx={20} fill={WHITE} />
      {[78, 110, 142].map(x => (
        <Circle key={x} cx={x} cy={42} r={10} fill={WHITE} />
      ))}
      <Rect x={76} y={96} width={210} height={48} rx={24} fill={accentColor} />
      <Row
        y={166}
        skin={SKIN}
        top={accentColor}
        buttons={[accentColor, accentColor, accentColor]}
      />
      <Row y={312} skin={DARK_SKIN} top={DUSK} buttons={[SHADE, SHADE, SHADE]} />
      <Row y={458} skin={SKIN} top={SHADE} buttons={[SHADE, accentColor, SHADE]} />
      <Coordinator />
    </Picture>
  );
}

type RowProps = {y: number; skin: string; top: string; buttons: [string, string, string]};

const Row = ({y, skin, top, buttons: [edit, view, lock]}: RowProps) => (
  <G transform={`translate(76 ${y})`}>
    <Rect width={608} height={128} rx={22} fill={PALE} />
    <Path d="M22 112 q0 -42 46 -42 q46 0 46 42 z" fill={top} />
    <Circle cx={68} cy={44} r={27} fill={skin} />
    <Path d="M40 44 q-2 -32 28 -32 q30 0 28 32 q-12 -14 -28 -14 q-16 0 -28 14 z" fill={INK} />
    <Line d="M150 48 h150" width={16} />
    <Line d="M150 84 h96" color={GREY} width={16} />
    <Rect x={340} y={28} width={72} height={72} rx={16} fill={edit} />
    <Limb d="M362 78 l6 -16 l22 -22 l10 10 l-22 22 z" color={NIGHT} width={6} />
    <Rect x={426} y={28} width={72} height={72} rx={16} fill={view} />
    <Limb d="M442 64 q20 -26 40 0 q-20 26 -40 0 z" color={NIGHT} width={6} />
    <Circle cx={462} cy={64} r={6} fill={NIGHT} />
    <Rect x={512} y={28} width={72} height={72} rx={16} fill={lock} />
    <Rect x={532} y={60} width={32} height={24} rx={5} fill={NIGHT} />
    <Limb d="M538 60 v-6 q0 -11 10 -11 q10 0 10 11 v6" color={NIGHT} width={6} />
  </G>
);

const Coordinator = () => (
  <>
    <Limb d="M832 420 L810 590" color={NIGHT} width={46} />
    <Limb d="M862 420 L888 590" color={NIGHT} width={46} />
    <Shoe x={808} y={630} toLeft />
    <Shoe x={890} y={630} toLeft />
    <Limb d="M880 256 L926 344 L880 400" color={DUSK} width={34} />
    <Limb d="M848 220 v-50" color={SKIN_SHADE} width={32} />
    <Path
      d="M798 246 q2 -38 50 -38 q48 0 50 38 l-4 180 q0 20 -20 20 h-54 q-20 0 -20 -20 z"
      fill={DUSK}
    />
    <Limb d="M814 258 L756 318 L706 266" color={DUSK} width={34} />
    <Crease d="M878 270 v66 M816 286 l-18 28" />
    <Circle cx={692} cy={250} r={20} fill={SKIN} />
    <Circle cx={838} cy={138} r={44} fill={SKIN} />
    <Path
      d="M796 130 q-6 -54 48 -54 q48 0 46 50 q0 30 -16 44 q-14 -12 -14 -42 q-30 8 -64 2 z"
      fill={INK}
    />
    <Circle cx={862} cy={144} r={10} fill={SKIN_SHADE} />
  </>
);

import {Circle, Ellipse, Path, Rect} from 'react-native-svg';
import {type IllustrationProps, Picture} from '../../ui/illustrations/Picture';
import {GREY, NIGHT, PALE, SHADE, WHITE} from '../../ui/illustrations/palette';
import {Line, Plant} from '../../ui/illustrations/parts';

/** A phone with nothing to report, and a bell at rest. */
export const EmptyAlerts = ({height, accentColor}: IllustrationProps) => (
  <Picture viewWidth={812.158} viewHeight={800} height={height}>
    <Ellipse cx={406} cy={752} rx={390} ry={36} fill={PALE} />
    <Plant x={110} y={750} size={190} color={SHADE} />
    <Rect x={190} y={40} width={370} height={710} rx={56} fill={NIGHT} />
    <Rect x={212} y={62} width={326} height={666} rx={36} fill={WHITE} />
    <Rect x={320} y={80} width={110} height={22} rx={11} fill={NIGHT} />
    {[150, 266, 382].map(y => (
      <Rect key={y} x={240} y={y} width={270} height={92} rx={24} fill={PALE} />
    ))}
    {[196, 312, 428].map(y => (
      <Circle key={y} cx={286} cy={y} r={22} fill={GREY} />
    ))}
    <Line d="M330 196 h130 M330 312 h96 M330 428 h130" width={16} />
    <Path
      d="M590 350 q0 -26 26 -26 q26 0 26 26 q104 26 104 140 v92 q0 34 42 66 v34 h-344 v-34 q42 -32 42 -66 v-92 q0 -114 104 -140 z"
      fill={accentColor}
    />
    <Path d="M566 700 a50 50 0 0 0 100 0 z" fill={NIGHT} />
    <Line d="M540 500 q4 -66 58 -88" color={WHITE} width={18} />
  </Picture>
);

import {Circle, Path, Rect} from 'react-native-svg';
import {type IllustrationProps, Picture} from './Picture';
import {GREY, INK, NIGHT, SKIN, SKIN_SHADE, WHITE} from './palette';
import {Limb, Line} from './parts';

const FINGERS = [410, 468, 526, 582];

/** A phone in the hand, saying that it worked. */
export function Confirmed({height, accentColor}: IllustrationProps) {
  return (
    <Picture viewWidth={677.362} viewHeight={799.951} height={height}>
      <Path
        d="M330 560 h190 q44 30 40 90 l-14 150 h-152 l-6 -90 q-6 -30 -58 -70 z"
        fill={SKIN_SHADE}
      />
      <Path d="M376 736 q0 -16 16 -16 h160 q16 0 16 16 l8 64 h-206 z" fill={NIGHT} />
      <Rect x={130} y={10} width={370} height={660} rx={52} fill={INK} />
      <Rect x={148} y={28} width={334} height={624} rx={36} fill={WHITE} />
      <Rect x={270} y={44} width={90} height={16} rx={8} fill={INK} />
      <Rect x={186} y={104} width={150} height={34} rx={17} fill={accentColor} />
      <Line d="M194 184 h242" color={GREY} width={18} />
      <Line d="M194 226 h180" color={GREY} width={18} />
      <Circle cx={315} cy={424} r={132} fill={accentColor} />
      <Limb d="M254 428 l44 44 l82 -92" color={WHITE} width={32} />
      {FINGERS.map(y => (
        <Limb key={y} d={`M126 ${y + 8} L152 ${y}`} color={SKIN} width={48} />
      ))}
      <Limb d="M518 664 Q550 560 494 458" color={SKIN} width={62} />
    </Picture>
  );
}

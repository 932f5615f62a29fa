import Svg, {Circle, Path} from 'react-native-svg';
import {DARK_CARD, WHITE} from './colorTokens';

/** The campus tower over the brook that the campus stands on. */
export function InstitutionLogo({size}: {size: number}) {
  return (
    <Svg width={size} height={size} viewBox="0 0 130 130">
      <Circle cx={65} cy={65} r={63} fill={DARK_CARD} />
      <Circle cx={65} cy={65} r={56} fill="none" stroke={WHITE} strokeWidth={2} />
      <Path d="M65 20v16" stroke={WHITE} strokeWidth={3} strokeLinecap="round" />
      <Path d="M66 21l17 6-17 6z" fill="#FFC633" />
      <Path d="M45 48l20-13 20 13v34H45z" fill={WHITE} />
      <Path
        d="M54 54v20M65 54v20M76 54v20"
        stroke={DARK_CARD}
        strokeWidth={5}
        strokeLinecap="round"
        strokeDasharray="5 9.5"
      />
      <Path
        d="M27 90q9.5-7 19 0t19 0 19 0 19 0M36 101q9.7-7 19.3 0t19.4 0 19.3 0"
        fill="none"
        stroke="#FFC633"
        strokeWidth={5}
        strokeLinecap="round"
      />
    </Svg>
  );
}

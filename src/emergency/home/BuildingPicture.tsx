import Svg, {Circle, Defs, LinearGradient, Path, Rect, Stop} from 'react-native-svg';

const FLOORS = 21;
const FLOOR_HEIGHT = 27;
const ROOF = 120;
const GROUND = ROOF + FLOORS * FLOOR_HEIGHT;

/** The building in the evening, with light where somebody still works. */
export const BuildingPicture = () => (
  <Svg
    width="100%"
    height="100%"
    viewBox="0 0 400 780"
    preserveAspectRatio="xMidYMax slice"
    aria-hidden
  >
    <Defs>
      <LinearGradient id="sky" x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor="#2B3A67" />
        <Stop offset="0.45" stopColor="#8C6A8E" />
        <Stop offset="0.75" stopColor="#F2A65A" />
        <Stop offset="1" stopColor="#FFD27A" />
      </LinearGradient>
      <LinearGradient id="front" x1="0" y1="0" x2="1" y2="0">
        <Stop offset="0" stopColor="#F1E7DA" />
        <Stop offset="1" stopColor="#D9C8B8" />
      </LinearGradient>
    </Defs>
    <Rect width={400} height={780} fill="url(#sky)" />
    <Circle cx={322} cy={500} r={34} fill="#FFE9B8" />
    <Path d={FAR_CITY} fill="#A9787F" />
    <Path d={`M262 ${ROOF + 22} L312 ${ROOF + 46} V${GROUND} H262 z`} fill="#8E7B86" />
    <Rect x={104} y={ROOF} width={158} height={GROUND - ROOF} fill="url(#front)" />
    <Rect x={96} y={ROOF - 10} width={174} height={14} rx={3} fill="#FFF6EA" />
    <Rect x={150} y={ROOF - 34} width={66} height={24} fill="#CDBBAA" />
    <Path d={`M183 ${ROOF - 34} V${ROOF - 84}`} stroke="#CDBBAA" strokeWidth={3} />
    <Path d={windows(() => true)} fill="#56617F" />
    <Path d={windows((floor, column) => (floor * 7 + column * 5) % 11 < 3)} fill="#FFD775" />
    <Path d={SIDE_WINDOWS} stroke="#6A5C70" strokeWidth={8} />
    <Path d={`M0 ${GROUND - 52} H104 v14 H0 z`} fill="#E8DACB" />
    <Path
      d={`M20 ${GROUND - 38} V${GROUND} M70 ${GROUND - 38} V${GROUND}`}
      stroke="#BBA999"
      strokeWidth={7}
    />
    <Rect x={146} y={GROUND - 40} width={74} height={40} fill="#3B4464" />
    <Rect x={150} y={GROUND - 36} width={31} height={36} fill="#FFDF95" />
    <Rect x={185} y={GROUND - 36} width={31} height={36} fill="#FFDF95" />
    <Rect y={GROUND} width={400} height={780 - GROUND} fill="#4A4A5E" />
    <Path d={TREES} fill="#3F5B4F" />
  </Svg>
);

const FAR_CITY = `M0 ${GROUND} V560 h38 v-44 h44 v70 h180 v-30 h46 v-52 h40 v66 h52 V${GROUND} z`;

const TREES = [24, 62, 300, 342, 384]
  .map(x => `M${x - 26} ${GROUND + 4} a26 34 0 1 1 52 0 z`)
  .join(' ');

const SIDE_WINDOWS = Array.from({length: FLOORS - 3}, (_, floor) => {
  const y = ROOF + 52 + floor * FLOOR_HEIGHT;
  return `M270 ${y} L304 ${y + 12}`;
}).join(' ');

function windows(isIncluded: (floor: number, column: number) => boolean): string {
  let path = '';
  for (let floor = 0; floor < FLOORS - 2; floor++) {
    for (let column = 0; column < 7; column++) {
      if (!isIncluded(floor, column)) continue;
      path += `M${114 + column * 20.5} ${ROOF + 12 + floor * FLOOR_HEIGHT} h15 v14 h-15 z `;
    }
  }
  return path;
}

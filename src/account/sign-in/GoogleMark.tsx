import Svg, {Path} from 'react-native-svg';

// Quarters of one ring, clockwise from the bar.
const STROKES = [
  {d: 'M12 12h8.5a8.5 8.5 0 0 1-2.9 6.4', color: '#4285F4'},
  {d: 'M17.6 18.4A8.5 8.5 0 0 1 4.6 16.2', color: '#34A853'},
  {d: 'M4.6 16.2a8.5 8.5 0 0 1 0-8.4', color: '#FBBC05'},
  {d: 'M4.6 7.8a8.5 8.5 0 0 1 13.2-2.1', color: '#EA4335'},
];

export function GoogleMark({size}: {size: number}) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24">
      {STROKES.map(({d, color}) => (
        <Path key={color} d={d} fill="none" stroke={color} strokeWidth={4} />
      ))}
    </Svg>
  );
}

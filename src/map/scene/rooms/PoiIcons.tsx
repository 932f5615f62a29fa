/*
 * Draws room pictograms as SVG components, from the same shapes and paths as the map's images.
 */
import Svg, {Circle, Path} from 'react-native-svg';
import {BADGE_CENTRE, BADGE_VIEW_BOX, type BadgeLook, badgeShapes} from './poiBadge';
import {glyphPath} from './poiGlyphs';

/** The round badge of a kind of room, as the map shows it. */
export function PoiIconBadge({size, ...look}: BadgeLook & {size: number}) {
  // The discs come before the glyph because later shapes cover earlier ones. Their radii differ,
  // 13.5 and 12.1, and so can serve as keys.
  const {discs, glyph} = badgeShapes(look);
  return (
    <Svg width={size} height={size} viewBox={BADGE_VIEW_BOX}>
      {discs.map(({radius, color}) => (
        <Circle key={radius} cx={BADGE_CENTRE} cy={BADGE_CENTRE} r={radius} fill={color} />
      ))}
      <Path d={glyph.path} fill={glyph.color} fillRule="evenodd" />
    </Svg>
  );
}

type PoiGlyphProps = {category: string; size: number; color: string};

/**
 * Without a margin the glyph looks larger than in a badge: at size 27 it spans 27 here and 15
 * there.
 */
export function PoiGlyph({category, size, color}: PoiGlyphProps) {
  return (
    <Svg width={size} height={size} viewBox="0 0 15 15">
      <Path d={glyphPath(category)} fill={color} fillRule="evenodd" />
    </Svg>
  );
}

import {URGENCY_BADGES} from '../../../emergency/alerts/urgencies';
import type {MapImage} from '../../../map/kit/Images';
import type {Expression, LayerStyle} from '../../../map/kit/Layer';
import {ELEVATED_OCCLUSION_OPACITY} from '../../../map/scene/sceneStyle';
import {disc, svgImage} from '../../../map/scene/svgImage';

// Sizes are points on the screen.

export const ALERT_DOT_RADIUS = 9;
export const ALERT_DOT_SELECTED_RADIUS = 12;
const ALERT_DOT_BORDER_WIDTH = 2;
const ALERT_DOT_BORDER_COLOR = '#FFFFFF';
const UNANSWERED_RING_GAP = 4;
const UNANSWERED_RING_WIDTH = 2;
const ALERT_GLYPH_SIZE = 12;
const ALERT_GLYPH_COLOR = '#FFFFFF';
const RADIUS_TRANSITION_MILLISECONDS = 250;

const ALERT_IMAGE_PREFIX = 'alert-';
const UNANSWERED_IMAGE_SUFFIX = '-unanswered';

const URGENCY: Expression = ['get', 'urgency'];
const IS_UNANSWERED: Expression = ['==', ['get', 'isUnanswered'], true];

const urgencyColor: Expression = [
  'match',
  URGENCY,
  ...Object.entries(URGENCY_BADGES).flatMap(([urgency, {backgroundColor}]) => [
    urgency,
    backgroundColor,
  ]),
  '#8A8A8E',
];

/** Where pins overlap, the most urgent lies on top, whatever the order of the data. */
const urgencyHeight: Expression = ['match', URGENCY, 'red', 3, 'orange', 2, 'yellow', 1, 0];

export const isAlert = (alertId: string | null): Expression => [
  '==',
  ['get', 'alertId'],
  alertId ?? '',
];

export const isUnansweredAlert = (alertId: string | null): Expression => [
  'all',
  isAlert(alertId),
  IS_UNANSWERED,
];

/** Slots draw their rings themselves, as those grow with the dots. */
export const isUnansweredOutsideSlots = (slots: readonly (string | null)[]): Expression => [
  'all',
  IS_UNANSWERED,
  ...slots.map(id => ['!', isAlert(id)]),
];

export const alertDotStyle = (radius: number, isMotionReduced: boolean): LayerStyle => ({
  ...circleStyle(radius, isMotionReduced),
  'circle-color': urgencyColor,
  'circle-stroke-width': ALERT_DOT_BORDER_WIDTH,
  'circle-stroke-color': ALERT_DOT_BORDER_COLOR,
});

/**
 * For all dots together, above the slots, which would cover more urgent alerts at the same place. The
 * open one leaves its border to its slot, whose dot is larger.
 */
export const alertDotsStyle = (
  openAlertId: string | null,
  isMotionReduced: boolean,
): LayerStyle => ({
  ...alertDotStyle(ALERT_DOT_RADIUS, isMotionReduced),
  'circle-stroke-width': ['case', isAlert(openAlertId), 0, ALERT_DOT_BORDER_WIDTH],
});

/** Around the dot of somebody who gave no answer. */
export const alertRingStyle = (dotRadius: number, isMotionReduced: boolean): LayerStyle => ({
  ...circleStyle(dotRadius + UNANSWERED_RING_GAP, isMotionReduced),
  'circle-opacity': 0,
  'circle-stroke-width': UNANSWERED_RING_WIDTH,
  'circle-stroke-color': urgencyColor,
});

const circleStyle = (radius: number, isMotionReduced: boolean): LayerStyle => ({
  'circle-radius': radius,
  'circle-radius-transition': {
    duration: isMotionReduced ? 0 : RADIUS_TRANSITION_MILLISECONDS,
    delay: 0,
  },
  'circle-sort-key': urgencyHeight,
});

const GLYPH_STYLE: LayerStyle = {
  'text-field': '!',
  'text-size': ALERT_GLYPH_SIZE,
  'text-color': ALERT_GLYPH_COLOR,
  'text-allow-overlap': true,
  'symbol-sort-key': urgencyHeight,
};

export const ALERT_GLYPH_STYLE: LayerStyle = {...GLYPH_STYLE, 'text-ignore-placement': false};

/** Raised pins are images, as circles can't leave the ground. */
export function elevatedAlertStyle(symbolZOffset: number, openAlertId: string | null): LayerStyle {
  const scale = ALERT_DOT_SELECTED_RADIUS / ALERT_DOT_RADIUS;
  const isOpen = isAlert(openAlertId);
  return {
    ...GLYPH_STYLE,
    'icon-image': [
      'concat',
      ALERT_IMAGE_PREFIX,
      URGENCY,
      ['case', IS_UNANSWERED, UNANSWERED_IMAGE_SUFFIX, ''],
    ],
    'icon-size': ['case', isOpen, scale, 1],
    'icon-allow-overlap': true,
    'icon-ignore-placement': true,
    'text-size': ['case', isOpen, ALERT_GLYPH_SIZE * scale, ALERT_GLYPH_SIZE],
    'text-ignore-placement': true,
    'symbol-z-offset': symbolZOffset,
    'icon-occlusion-opacity': ELEVATED_OCCLUSION_OPACITY,
    'text-occlusion-opacity': ELEVATED_OCCLUSION_OPACITY,
  };
}

const IMAGE_CENTRE = ALERT_DOT_RADIUS + UNANSWERED_RING_GAP + UNANSWERED_RING_WIDTH;

export const ALERT_IMAGES: Record<string, MapImage> = Object.fromEntries(
  Object.entries(URGENCY_BADGES).flatMap(([urgency, {backgroundColor: color}]) => {
    const name = ALERT_IMAGE_PREFIX + urgency;
    const dot = disc(IMAGE_CENTRE, ALERT_DOT_RADIUS, color);
    const white = (radius: number) => disc(IMAGE_CENTRE, radius, ALERT_DOT_BORDER_COLOR);
    const ring =
      disc(IMAGE_CENTRE, IMAGE_CENTRE, color) + white(IMAGE_CENTRE - UNANSWERED_RING_WIDTH);
    return [
      [name, svgImage(2 * IMAGE_CENTRE, white(ALERT_DOT_RADIUS + ALERT_DOT_BORDER_WIDTH) + dot)],
      [name + UNANSWERED_IMAGE_SUFFIX, svgImage(2 * IMAGE_CENTRE, ring + dot)],
    ];
  }),
);

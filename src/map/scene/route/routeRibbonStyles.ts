/*
 * Extrudes a route as a thin band whose bottom and climb are read from each feature, in an
 * everyday and an emergency colour.
 */
import {EMERGENCY_COLOR} from '../../../ui/emergencyColors';
import type {LayerStyle} from '../../kit/Layer';
import {ELEVATED_ROUTE_COLOR, ROUTE_RIBBON_THICKNESS} from '../sceneStyle';

/**
 * A bottom of 3 and a climb of 0.5 put the top at 3.6.
 */
export const ROUTE_RIBBON_STYLE: LayerStyle = {
  'fill-extrusion-color': ELEVATED_ROUTE_COLOR,
  'fill-extrusion-base': ['get', 'ribbonBottom'],
  'fill-extrusion-height': [
    '+',
    ['get', 'ribbonBottom'],
    ROUTE_RIBBON_THICKNESS,
    ['get', 'ribbonClimb'],
  ],
};

export const EMERGENCY_ROUTE_RIBBON_STYLE: LayerStyle = {
  ...ROUTE_RIBBON_STYLE,
  'fill-extrusion-color': EMERGENCY_COLOR,
};

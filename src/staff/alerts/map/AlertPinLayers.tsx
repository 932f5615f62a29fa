import type {FeatureCollection} from 'geojson';
import {memo} from 'react';
import {useShouldReduceMotion} from '../../../base/preferences';
import {type Expression, Layer} from '../../../map/kit/Layer';
import {Source} from '../../../map/kit/Source';
import type {PinSlots} from '../../../map/scene/pinSlots';
import {
  ALERT_DOT_RADIUS,
  ALERT_DOT_SELECTED_RADIUS,
  ALERT_GLYPH_STYLE,
  alertDotStyle,
  alertDotsStyle,
  alertRingStyle,
  isAlert,
  isUnansweredAlert,
  isUnansweredOutsideSlots,
} from './alertPinStyles';
import {usePinPress} from './pressedAlert';

type Props = {
  /** Points with `alertId`, `urgency` and `isUnanswered`. */
  features: FeatureCollection;
  alertSlots: PinSlots<string>['slots'];
  openAlertId: string | null;
  onSelectAlert: (alertId: string | null) => void;
};

/** The alerts of one floor on the flat map. */
export const AlertPinLayers = memo(function AlertPinLayers({
  features,
  alertSlots,
  openAlertId,
  onSelectAlert,
}: Props) {
  const isMotionReduced = useShouldReduceMotion();
  const dot = (id: string, radius: number, filter: Expression) => (
    <Layer id={id} type="circle" filter={filter} style={alertDotStyle(radius, isMotionReduced)} />
  );
  const ring = (id: string, radius: number, filter: Expression) => (
    <Layer id={id} type="circle" filter={filter} style={alertRingStyle(radius, isMotionReduced)} />
  );
  const slot = (name: string, alertId: string | null) => {
    const isOpen = alertId !== null && alertId === openAlertId;
    const radius = isOpen ? ALERT_DOT_SELECTED_RADIUS : ALERT_DOT_RADIUS;
    return (
      <>
        {ring(`alert${name}SlotRing`, radius, isUnansweredAlert(alertId))}
        {dot(`alert${name}SlotDot`, radius, isAlert(alertId))}
      </>
    );
  };
  return (
    <Source id="alertPins" data={features} onPress={usePinPress(0, onSelectAlert)}>
      {slot('First', alertSlots[0])}
      {slot('Second', alertSlots[1])}
      {ring('alertUnansweredRing', ALERT_DOT_RADIUS, isUnansweredOutsideSlots(alertSlots))}
      <Layer id="alertDots" type="circle" style={alertDotsStyle(openAlertId, isMotionReduced)} />
      <Layer id="alertGlyphs" type="symbol" style={ALERT_GLYPH_STYLE} />
    </Source>
  );
});

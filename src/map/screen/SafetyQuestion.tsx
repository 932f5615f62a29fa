import {useMemo} from 'react';
import {nameWithoutFloor} from '../../building/roomLabels';
import {reportSafe} from '../../emergency/alerts/checkIns';
import {arrivalMessage, evacuationTimes} from '../../emergency/evacuationTimer';
import {SafetySheet} from '../../emergency/mode/SafetySheet';
import {useAsksWhetherSafe} from '../../emergency/safetyAskers';
import {useEvacuationTimer} from '../../emergency/useEvacuationTimer';
import {isEmergencyRouting} from './mapScreenState';
import type {MapScreenModel} from './useMapScreen';

/** Times the way out, and asks at its end, or when the user ends it, whether they are safe. */
export function SafetyQuestion({map}: {map: MapScreenModel}) {
  const {rules, screen, route} = map;
  const {hasArrived, destinationName} = route;
  const isEmergency = isEmergencyRouting(route);
  // Satellites know no floors; whoever is on the footbridge has left by floor 2.
  const isOnFootbridge = route.isOutdoors && route.evacuationKind === 'footbridge';
  useEvacuationTimer(isEmergency, route.userPosition, isOnFootbridge ? 2 : route.userLevel);

  const isAtEnd = isEmergency && hasArrived;
  const message = useMemo(
    () =>
      isAtEnd
        ? arrivalMessage(nameWithoutFloor(destinationName ?? ''), evacuationTimes(), new Date())
        : null,
    [isAtEnd, destinationName],
  );
  const isAsking = screen.isSafetySheetOpen || isAtEnd;
  useAsksWhetherSafe(isAsking);
  return (
    <SafetySheet
      visible={isAsking}
      message={message}
      onSafe={() => {
        reportSafe();
        rules.routes.endRoute();
      }}
      onToldResponders={rules.routes.handleCloseSafetyQuestion}
      onDismiss={rules.routes.handleCloseSafetyQuestion}
    />
  );
}

import {useMemo} from 'react';
import {useStore} from 'zustand';
import {nameWithoutFloor} from '../../../building/roomLabels';
import {reportSafe} from '../../../emergency/alerts/checkIns';
import {arrivalMessage, evacuationTimes} from '../../../emergency/evacuationTimer';
import {SafetySheet} from '../../../emergency/mode/SafetySheet';
import {useAsksWhetherSafe} from '../../../emergency/safetyAskers';
import type {MapRules} from '../mapRules';
import {isEmergencyRouting} from '../mapScreenState';

/** Asks at the end of the way out, or when the user ends it, whether they are safe. */
export function SafetyQuestion({map: {screen, route, routes}}: {map: MapRules}) {
  const isAtEnd = useStore(route, state => isEmergencyRouting(state) && state.hasArrived);
  const destinationName = useStore(route, state => state.destinationName);
  const message = useMemo(
    () =>
      isAtEnd
        ? arrivalMessage(nameWithoutFloor(destinationName ?? ''), evacuationTimes(), new Date())
        : null,
    [isAtEnd, destinationName],
  );
  const isAsking = useStore(screen, state => state.isSafetySheetOpen) || isAtEnd;
  useAsksWhetherSafe(isAsking);
  return (
    <SafetySheet
      isAsked={isAsking}
      message={message}
      onSafe={() => {
        reportSafe();
        routes.endRoute();
      }}
      onDone={routes.handleCloseSafetyQuestion}
    />
  );
}

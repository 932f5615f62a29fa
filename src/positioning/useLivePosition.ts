import {useEffect, useState, useSyncExternalStore} from 'react';
import type {PositioningMode} from './gps/gpsHandoff';
import type {LivePosition, LivePositionInputs} from './livePosition';
import {createLivePositionLoop} from './livePositionLoop';

export type {LivePosition};

/** Runs live position for as long as its screen exists. */
export function useLivePosition(
  isOn: boolean,
  restartCount: number,
  isEmergencyRoute: boolean,
  isHandoffTested: boolean,
  positioningChoice: PositioningMode,
  onFix: LivePositionInputs['onFix'],
  onScanCleaned: LivePositionInputs['onScanCleaned'],
  onHeading: LivePositionInputs['onHeading'],
  onDeadZoneScan: LivePositionInputs['onDeadZoneScan'],
  onLiveStopped: LivePositionInputs['onLiveStopped'],
  onPositioningMode: LivePositionInputs['onPositioningMode'],
): LivePosition {
  const [loop] = useState(() => createLivePositionLoop());
  useEffect(() => loop.close, [loop]);
  useEffect(() =>
    loop.update({
      isOn,
      restartCount,
      isEmergencyRoute,
      isHandoffTested,
      positioningChoice,
      onFix,
      onScanCleaned,
      onHeading,
      onDeadZoneScan,
      onLiveStopped,
      onPositioningMode,
    }),
  );
  return useSyncExternalStore(loop.subscribe, loop.current, loop.current);
}

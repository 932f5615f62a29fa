import {useEffect, useRef, useState} from 'react';
import {setIsPreferringStairsForDebug} from '../../../building/routes/routes';
import type {
  CameraDebugInfo,
  DebugMode,
  DebugTools,
  HeadingRef,
  MoveUser,
} from '../../screen/types';

const STEP_METRES = 0.5;
const STEP_INTERVAL = 120;
const NO_CAMERA_YET: CameraDebugInfo = {longitude: 0, latitude: 0, zoom: 0, pitch: 0, heading: 0};

/** The map's debug state. It starts off with each map, and acts only for those who may use it. */
export function useDebugTools(
  move: MoveUser,
  camera: HeadingRef,
  areMapToolsShown: boolean,
): DebugTools {
  const [debugMode, setDebugMode] = useState<DebugMode>('off');
  const [isPreferringStairs, setIsPreferringStairs] = useState(false);
  const [isWifiWeak, setIsWifiWeak] = useState(false);
  const [isWalking, setIsWalking] = useState(false);
  const [isHandoffTested, setIsHandoffTested] = useState(false);
  const [cameraDebugInfo, setCameraDebugInfo] = useState(NO_CAMERA_YET);
  const steps = useRef<ReturnType<typeof setInterval>>(undefined);
  const areToolsShown = areMapToolsShown && debugMode === 'tools';

  const stopWalking = () => clearInterval(steps.current);

  useEffect(
    () => () => {
      clearInterval(steps.current);
      // Routes are searched for the whole app: the preference must not outlive its switch.
      setIsPreferringStairsForDebug(false);
    },
    [],
  );

  return {
    debugMode,
    isGraphShown: areMapToolsShown && debugMode === 'graph',
    areToolsShown,
    isPreferringStairs,
    isWeakWifiSimulated: areToolsShown && isWifiWeak,
    handleToggleWeakWifi: () => setIsWifiWeak(isOn => !isOn),
    isWalkSimulated: areMapToolsShown && isWalking,
    handleToggleWalkSimulation: () => setIsWalking(isOn => !isOn),
    stopWalkSimulation: () => setIsWalking(false),
    isGpsHandoffTested: areMapToolsShown && isHandoffTested,
    handleToggleGpsHandoffTest: () => setIsHandoffTested(isOn => !isOn),
    cameraDebugInfo,
    setCameraDebugInfo,
    startWalking: offsetDegrees => {
      // The heading is read at each step, so that turning the map steers the walk.
      const step = () => move(camera.current.heading + offsetDegrees, STEP_METRES);
      stopWalking();
      step();
      steps.current = setInterval(step, STEP_INTERVAL);
    },
    stopWalking,
    selectDebugMode: mode => {
      stopWalking();
      setDebugMode(mode);
    },
    handleTogglePreferStairs: () => {
      setIsPreferringStairsForDebug(!isPreferringStairs);
      setIsPreferringStairs(!isPreferringStairs);
    },
  };
}

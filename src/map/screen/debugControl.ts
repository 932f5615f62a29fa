import {setIsPreferringStairsForDebug} from '../../building/routes/routes';
import type {DebugMode} from '../controls/options/DebugToolsSheet';
import {createSimulatedWalk} from '../simulated-walk/simulatedWalk';
import {createSimulatedWeakWifi} from '../simulated-walk/simulatedWeakWifi';
import type {CameraControl} from './camera/cameraControl';
import type {LiveControl} from './live/liveControl';
import {DEBUG_OFF, type MapScreenParts} from './mapScreenState';

const STEP_METRES = 0.5;
const STEP_INTERVAL = 120;

/** Whoever was walked by hand goes back to where they stood. */
export const isDotResetOnDebugModeChange = (
  oldMode: DebugMode,
  newMode: DebugMode,
  isLivePositionOn: boolean,
) => oldMode === 'tools' && newMode !== 'tools' && !isLivePositionOn;

/** The tools that check the map and its positioning on site, without walking the building. */
export function createDebugControl(
  {screen, route}: MapScreenParts,
  camera: CameraControl,
  live: LiveControl,
) {
  const weakWifi = createSimulatedWeakWifi(live.deadZone, route.getState);
  const walk = createSimulatedWalk({
    onFix: live.handleSimulatedFix,
    onReevaluating: isWalkReevaluating => screen.setState({isWalkReevaluating}),
    onEnd: stopSimulatedWalk,
  });
  let steps: ReturnType<typeof setInterval> | undefined;

  const stopWalking = () => clearInterval(steps);

  /** The switch is on the pad, and acts only while that is shown. */
  function followWeakWifiSwitch() {
    const {debugMode, isWeakWifiSimulated} = screen.getState();
    weakWifi.setIsWeak(debugMode === 'tools' && isWeakWifiSimulated);
  }

  function stopSimulatedWalk() {
    walk.stop();
    screen.setState({isWalkSimulated: false, isWalkReevaluating: false});
  }

  function switchOff() {
    stopWalking();
    stopSimulatedWalk();
    // Routes are searched for the whole app: the preference must not outlive its switch.
    setIsPreferringStairsForDebug(false);
    screen.setState(DEBUG_OFF);
    followWeakWifiSwitch();
    live.followRoute();
  }

  // Both at once would pull the dot to and fro.
  screen.subscribe(({isLivePositionOn, isWalkSimulated}) => {
    if (isLivePositionOn && isWalkSimulated) stopSimulatedWalk();
  });

  return {
    startWalking(offsetDegrees: number) {
      // The heading is read at each step, so that turning the map steers the walk.
      const step = () => {
        const {heading} = camera.lastCamera.current;
        route.getState().moveUser(heading + offsetDegrees, STEP_METRES);
      };
      stopWalking();
      step();
      steps = setInterval(step, STEP_INTERVAL);
    },
    stopWalking,

    handleSelectDebugMode(mode: DebugMode) {
      const {debugMode, isLivePositionOn} = screen.getState();
      if (isDotResetOnDebugModeChange(debugMode, mode, isLivePositionOn)) live.putUserBack();
      stopWalking();
      screen.setState({debugMode: mode});
      followWeakWifiSwitch();
    },
    handleToggleWeakWifi() {
      screen.setState({isWeakWifiSimulated: !screen.getState().isWeakWifiSimulated});
      followWeakWifiSwitch();
    },
    handleToggleWalkSimulation() {
      if (screen.getState().isWalkSimulated) {
        live.putUserBack();
        return stopSimulatedWalk();
      }
      if (screen.getState().isLivePositionOn) live.stop();
      screen.setState({isWalkSimulated: true});
      walk.start();
    },
    handleToggleGpsHandoffTest() {
      screen.setState({isGpsHandoffTested: !screen.getState().isGpsHandoffTested});
      live.followRoute();
    },
    handleToggleGeofences: () =>
      screen.setState({areGeofencesShown: !screen.getState().areGeofencesShown}),
    handleTogglePreferStairs() {
      const isPreferringStairs = !screen.getState().isPreferringStairs;
      setIsPreferringStairsForDebug(isPreferringStairs);
      screen.setState({isPreferringStairs});
    },
    /** For accounts that may no longer use the tools. */
    switchOff,
    close() {
      switchOff();
      weakWifi.close();
    },
  };
}

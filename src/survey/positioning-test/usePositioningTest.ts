import {useNavigation} from '@react-navigation/native';
import {useEffect, useMemo, useRef, useState} from 'react';
import {useStore} from 'zustand';
import {useAuth} from '../../account/AuthProvider';
import {useShouldReduceMotion} from '../../base/preferences';
import type {CameraMove, MapHandle} from '../../map/kit/MapView';
import {CAMERA_ANIMATION_DURATION, TOP_DOWN_2D_CAMERA} from '../../map/scene/cameras';
import {allFingerprints} from '../../positioning/radio-map/indexRadioMap';
import {radioMapFloor, radioMapFloorDetails} from '../../positioning/radio-map/radioMapFloor';
import {requestWifiScanPermissions} from '../../positioning/scans/wifiScanSupport';
import {useSurveyRead} from '../points/useSurveyRead';
import {useScreenBack} from '../useScreenBack';
import {createPositioningTest} from './positioningTest';
import {shownRun} from './positioningTestState';
import {floorResults} from './testMetrics';
import {isTestPointDone, testPointRows} from './testPointRows';
import {getCompletedDirections, getFloorReadings} from './testReadingsStore';
import {useTestRadioMap} from './useTestRadioMap';

/** Keeps a picked point above the sheet that opens for it. */
const POINT_FOCUS_BOTTOM_INSET = 480;

export type PositioningTestModel = ReturnType<typeof usePositioningTest>;

/** The test's state with everything that follows from it and from what is stored. */
export function usePositioningTest() {
  const navigation = useNavigation();
  const {username} = useAuth();
  const isMotionReduced = useShouldReduceMotion();
  const {radioMap, errorText} = useTestRadioMap();
  const camera = useRef<MapHandle>(null);
  const latest = useRef({username, isMotionReduced, radioMap});
  latest.current = {username, isMotionReduced, radioMap};

  const [tester] = useState(() => {
    const moveCamera = (move: CameraMove) =>
      camera.current?.moveCamera({
        ...move,
        animationDuration: latest.current.isMotionReduced ? 0 : CAMERA_ANIMATION_DURATION,
      });
    return createPositioningTest({
      username: () => latest.current.username,
      radioMap: () => latest.current.radioMap,
      leaveScreen: navigation.goBack,
      moveCameraHome: () => moveCamera({...TOP_DOWN_2D_CAMERA, bottomInset: 0}),
      moveCameraTo: centerCoordinate =>
        moveCamera({centerCoordinate, bottomInset: POINT_FOCUS_BOTTOM_INSET}),
    });
  });
  useEffect(() => tester.close, [tester]);
  useScreenBack(tester.pressBack);
  useEffect(() => {
    void requestWifiScanPermissions();
  }, []);

  const screen = useStore(tester.screen);
  const {isScanning, lastRun, currentReadings} = useStore(tester.readings);
  const {level, revision, selectedPointId, direction} = screen;
  const {floorId} = radioMapFloorDetails(level);
  const read = useSurveyRead(floorId);
  const {isSurveyRead} = read;

  // biome-ignore lint/correctness/useExhaustiveDependencies: each revision has other data stored
  const stored = useMemo(
    () =>
      isSurveyRead
        ? {rows: testPointRows(floorId), readings: getFloorReadings(floorId)}
        : {rows: [], readings: []},
    [floorId, revision, isSurveyRead],
  );
  const {rows} = stored;
  const run = selectedPointId ? shownRun(lastRun, selectedPointId, direction, isScanning) : lastRun;

  return {
    tester,
    screen,
    camera,
    floor: radioMapFloor(level),
    floorId,
    read,
    rows,
    selectedRow: rows.find(({pointId}) => pointId === selectedPointId) ?? null,
    testedCount: rows.filter(isTestPointDone).length,
    completedDirections: selectedPointId ? getCompletedDirections(selectedPointId) : [],
    results: useMemo(
      () => floorResults([...stored.readings, ...currentReadings], floorId),
      [stored, currentReadings, floorId],
    ),
    isScanning,
    run,
    radioMap,
    hasRadioMap: useMemo(
      () => radioMap !== null && allFingerprints(radioMap).length > 0,
      [radioMap],
    ),
    refreshErrorText: errorText,
  };
}

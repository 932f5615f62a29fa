/*
 * Joins the survey tool to React: it creates one tool per screen, subscribes to its two stores,
 * and derives the points, grid, dead zones and map features to draw. A press changes a store, the
 * hook renders again, and the memos recompute what depends on the change. revision and
 * radioMapRevision carry no data; they are dependencies that force the stored survey and radio
 * maps to be read again. Points stay empty until useSurveyRead reports the floor as read.
 */
import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {useEffect, useMemo, useRef, useState} from 'react';
import {useStore} from 'zustand';
import {useAuth} from '../../account/AuthProvider';
import {useShouldReduceMotion} from '../../base/preferences';
import {roomLabelPoints} from '../../building/roomLabels';
import type {MapHandle} from '../../map/kit/MapView';
import {CAMERA_ANIMATION_DURATION, TOP_DOWN_2D_CAMERA} from '../../map/scene/cameras';
import {toast} from '../../platform/system/toast';
import {radioMapFloor, radioMapFloorDetails} from '../../positioning/radio-map/radioMapFloor';
import {
  newestRadioMap,
  refreshErrorText,
  refreshRadioMaps,
} from '../../positioning/radio-map/radioMapStore';
import {getSessionSummary} from '../../positioning/recordings/surveySession';
import {requestWifiScanPermissions} from '../../positioning/scans/wifiScanSupport';
import type {AdminStackParams} from '../../routes';
import {publishedSpotFeatures, publishedSpots} from '../map/publishedSpots';
import {deadZoneFeatures, floorDeadZoneSpots} from '../points/deadZoneSpots';
import {pointStatus, surveyPointFeatures, surveyPoints} from '../points/surveyPoints';
import {useSurveyRead} from '../points/useSurveyRead';
import {type SurveyGrid, surveyGrid} from '../surveyGrid';
import {useScreenBack} from '../useScreenBack';
import {createSurveyTool} from './surveyTool';

const DEFAULT_SURVEY_LEVEL = 18;
const NO_GRID: SurveyGrid = {
  cells: {type: 'FeatureCollection', features: []},
  coveredPercentage: 0,
};
const NO_SESSION = {batchCount: 0, pointCount: 0, rowCount: 0};

export type SurveyToolModel = ReturnType<typeof useSurveyTool>;

/** The survey tool's state with everything that follows from it and from the stored survey. */
export function useSurveyTool() {
  const {params} = useRoute<RouteProp<AdminStackParams, 'WifiSurvey'>>();
  const navigation = useNavigation();
  const {username} = useAuth();
  const camera = useRef<MapHandle>(null);
  const isMotionReduced = useShouldReduceMotion();
  // The tool is made once and would keep the first render's name and motion setting. It reads this
  // ref instead, which each render brings up to date.
  const latest = useRef({username, isMotionReduced});
  latest.current = {username, isMotionReduced};

  // The initializer does not run again on later renders, so the store and a running batch survive
  // them, and a later change of the level parameter does not move the tool.
  const [tool] = useState(() =>
    createSurveyTool({
      level: params?.level ?? DEFAULT_SURVEY_LEVEL,
      username: () => latest.current.username,
      leaveScreen: navigation.goBack,
      moveCameraHome: () =>
        camera.current?.moveCamera({
          ...TOP_DOWN_2D_CAMERA,
          animationDuration: latest.current.isMotionReduced ? 0 : CAMERA_ANIMATION_DURATION,
        }),
    }),
  );
  // tool.close is returned as the cleanup, so it runs when the screen unmounts and not when it
  // opens.
  useEffect(() => tool.close, [tool]);
  useScreenBack(tool.pressBack);

  const screen = useStore(tool.screen);
  const batch = useStore(tool.batch);
  const radioMapRevision = useNewestRadioMaps();

  const {level, revision, selectedPointId, spacingMetres} = screen;
  const floor = radioMapFloor(level);
  const details = useMemo(() => radioMapFloorDetails(level), [level]);
  const {floorId} = details;
  const read = useSurveyRead(floorId);
  const {isSurveyRead} = read;

  // biome-ignore lint/correctness/useExhaustiveDependencies: each revision has another survey stored
  const survey = useMemo(
    () =>
      isSurveyRead
        ? {points: surveyPoints(floorId), session: getSessionSummary(floorId)}
        : {points: [], session: NO_SESSION},
    [floorId, revision, isSurveyRead],
  );
  const {points} = survey;

  // biome-ignore lint/correctness/useExhaustiveDependencies: so has each revision of the radio maps
  const radioMap = useMemo(() => newestRadioMap(floorId), [floorId, radioMapRevision]);
  const spots = useMemo(() => publishedSpots(radioMap?.fingerprints ?? []), [radioMap]);
  // Coverage mode computes the grid even when it is not switched on. Survey mode without it gets
  // NO_GRID and skips the work, so coveredPercentage is then 0 whatever the survey holds.
  const isGridUsed = screen.mode === 'coverage' || screen.isGridShown;
  const grid = useMemo(
    () => (isGridUsed ? surveyGrid(floor, spacingMetres, points, spots) : NO_GRID),
    [isGridUsed, floor, spacingMetres, points, spots],
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: as above
  const deadZones = useMemo(
    () => deadZoneFeatures(isSurveyRead ? floorDeadZoneSpots(floorId, radioMap) : []),
    [floorId, revision, isSurveyRead, radioMap],
  );

  // Some memos sit inside this object, and hooks must run in the same order on each render, so no
  // early return may come before it.
  return {
    tool,
    screen,
    batch,
    camera,
    focus: params?.focus,
    floor,
    details,
    read,
    ...survey,
    selectedPoint: points.find(({pointId}) => pointId === selectedPointId) ?? null,
    surveyedCount: points.filter(point => pointStatus(point) === 'done').length,
    radioMap,
    grid,
    features: {
      points: useMemo(
        () => surveyPointFeatures(points, selectedPointId),
        [points, selectedPointId],
      ),
      published: useMemo(() => publishedSpotFeatures(spots), [spots]),
      deadZones,
      roomNames: useMemo(() => roomLabelPoints(floor.data), [floor]),
    },
  };
}

/** Asks for permission to scan and for newer radio maps, once; the result rises when some came. */
function useNewestRadioMaps(): number {
  const [revision, setRevision] = useState(0);
  useEffect(() => {
    // The refresh can finish after the screen is gone; the flag then holds back its message and
    // the state update.
    let isLeft = false;
    void requestWifiScanPermissions();
    refreshRadioMaps().then(refresh => {
      if (isLeft) return;
      const errorText = refreshErrorText(refresh);
      if (errorText !== '') toast.short(errorText);
      // Rises by one however many maps came, as only the change matters. A refresh with an error
      // text can still get here if some maps were updated.
      if (refresh.updatedCount > 0) setRevision(count => count + 1);
    });
    return () => {
      isLeft = true;
    };
  }, []);
  return revision;
}

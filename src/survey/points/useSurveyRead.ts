/*
 * Loads a floor's saved survey after the screen has had time to paint, and reports whether it is
 * read, has failed or should be tried again. Floors that were read are remembered by id as long as
 * the hook's component stays mounted.
 */
import {useCallback, useEffect, useState} from 'react';
import {openSurvey} from '../../positioning/recordings/surveyBatches';
import {getSessionSummary} from '../../positioning/recordings/surveySession';
import {waitForPaint} from '../waitForPaint';
import {floorDeadZoneSpots} from './deadZoneSpots';
import {surveyPoints} from './surveyPoints';

const SURVEY_READ_ERROR_TEXT = "Couldn't read this phone's saved survey";

/** Reads each floor's survey once, while a cover hides the wait, and tells of damaged records. */
export function useSurveyRead(floorId: string) {
  const [readFloorIds, setReadFloorIds] = useState<string[]>([]);
  const [loadError, setLoadError] = useState('');
  const [retryCount, setRetryCount] = useState(0);
  const isSurveyRead = readFloorIds.includes(floorId);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new count asks for another try
  useEffect(() => {
    if (isSurveyRead) return;
    let isLeft = false;
    const read = async () => {
      await waitForPaint();
      if (!isLeft) await prepareSurveyData(floorId);
    };
    read().then(
      () => {
        if (isLeft) return;
        setLoadError('');
        setReadFloorIds(ids => [...ids, floorId]);
      },
      () => {
        if (!isLeft) setLoadError(SURVEY_READ_ERROR_TEXT);
      },
    );
    // Runs when the floor changes or the component goes. A read under way isn't stopped, but its
    // result is ignored.
    return () => {
      isLeft = true;
    };
  }, [floorId, isSurveyRead, retryCount]);

  // The raised count reruns the effect, which does nothing for a floor that has been read.
  const retry = useCallback(() => {
    setLoadError('');
    setRetryCount(count => count + 1);
  }, []);
  return {isSurveyRead, loadError, retry};
}

/**
 * The survey is opened before anything is read from it. The results are dropped; an error in any
 * step rejects the promise and ends as `loadError`.
 */
async function prepareSurveyData(floorId: string): Promise<void> {
  await openSurvey();
  getSessionSummary(floorId);
  surveyPoints(floorId);
  floorDeadZoneSpots(floorId, null);
}

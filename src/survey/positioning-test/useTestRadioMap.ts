import {useEffect, useState} from 'react';
import {radioMapFloorIds} from '../../positioning/radio-map/estimateReading';
import type {IndexedRadioMap} from '../../positioning/radio-map/indexRadioMap';
import {liveRadioMap} from '../../positioning/radio-map/liveRadioMap';
import {refreshErrorText, refreshRadioMaps} from '../../positioning/radio-map/radioMapStore';
import {openSurvey} from '../../positioning/recordings/surveyBatches';

type TestRadioMap = {
  /** Null until it is loaded. */
  radioMap: IndexedRadioMap | null;
  errorText: string;
};

/** What readings are placed by: one radio map for the whole visit, as new as can be had. */
export function useTestRadioMap(): TestRadioMap {
  const [loaded, setLoaded] = useState<TestRadioMap>({radioMap: null, errorText: ''});
  useEffect(() => {
    let isLeft = false;
    loadTestRadioMap().then(radioMap => {
      if (!isLeft) setLoaded(radioMap);
    });
    return () => {
      isLeft = true;
    };
  }, []);
  return loaded;
}

async function loadTestRadioMap(): Promise<TestRadioMap> {
  const refresh = await refreshRadioMaps();
  // Floors without a published map count by this phone's own survey, as far as it can be read.
  await openSurvey().catch(() => {});
  return {radioMap: liveRadioMap(radioMapFloorIds()), errorText: refreshErrorText(refresh)};
}

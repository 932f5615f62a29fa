import {type SurveyedRadioMap, surveyedRadioMaps} from '../simulation/survey';
import {endpoint, ok, Refusal} from './endpoint';
import type {State} from './state';

/** Every published version of each floor, oldest first. */
export type RadioMapState = {versions: Map<string, SurveyedRadioMap[]> | null};

export const createRadioMapState = (): RadioMapState => ({versions: null});

/** The simulated building comes surveyed: version 1 of each floor. */
export function publishedVersions({radioMaps}: State): Map<string, SurveyedRadioMap[]> {
  // Surveying a building takes a second, which only those who ask for its maps should wait.
  radioMaps.versions ??= new Map(firstVersions().map(radioMap => [radioMap.floorId, [radioMap]]));
  return radioMaps.versions;
}

export const radioMapEndpoints = [
  endpoint('GET /radio-map/versions', 'anyone', null, ({state}) => {
    const newest = [...publishedVersions(state).values()].map(versions => versions.at(-1));
    const versions = newest.flatMap(map => map ?? []);
    return ok({versions: versions.map(({floorId, version}) => ({floorId, version}))});
  }),

  endpoint('GET /radio-map/floors/:floorId', 'anyone', null, ({state, params, apiAddress}) => {
    const newest = publishedVersions(state).get(params.floorId)?.at(-1);
    if (!newest) throw new Refusal(404, 'not-published');
    return ok({url: `${apiAddress}/radio-map/files/${newest.floorId}/${newest.version}`});
  }),

  // In place of the file store, whose signed addresses need no session.
  endpoint('GET /radio-map/files/:floorId/:version', 'anyone', null, ({state, params}) => {
    const versions = publishedVersions(state).get(params.floorId) ?? [];
    const radioMap = versions.find(({version}) => version === Number(params.version));
    if (!radioMap) throw new Refusal(404, 'not-published');
    return ok(radioMap);
  }),
];

let surveyed: SurveyedRadioMap[] | undefined;

function firstVersions(): SurveyedRadioMap[] {
  surveyed ??= surveyedRadioMaps();
  return surveyed;
}

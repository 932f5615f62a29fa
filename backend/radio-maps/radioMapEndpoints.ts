import {endpoint, ok, Refusal} from '../endpoint';

/** What every phone asks for. */
export const radioMapEndpoints = [
  endpoint('GET /radio-map/versions', 'anyone', null, ({state}) => {
    const newest = [...state.radioMaps.read().versions.values()].map(versions => versions.at(-1));
    return ok({
      versions: newest.flatMap(version =>
        version ? {floorId: version.radioMap.floorId, version: version.radioMap.version} : [],
      ),
    });
  }),

  endpoint('GET /radio-map/floors/:floorId', 'anyone', null, ({state, params, apiAddress}) => {
    const newest = state.radioMaps.read().versions.get(params.floorId)?.at(-1)?.radioMap;
    if (!newest) throw new Refusal(404, 'not-published');
    return ok({url: `${apiAddress}/radio-map/files/${newest.floorId}/${newest.version}`});
  }),

  // In place of the file store, whose signed addresses need no session.
  endpoint('GET /radio-map/files/:floorId/:version', 'anyone', null, ({state, params}) => {
    const versions = state.radioMaps.read().versions.get(params.floorId) ?? [];
    const published = versions.find(({radioMap}) => radioMap.version === Number(params.version));
    if (!published) throw new Refusal(404, 'not-published');
    return ok(published.radioMap);
  }),
];

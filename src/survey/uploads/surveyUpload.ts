import {useEffect} from 'react';
import {useStore} from 'zustand';
import {createStore} from 'zustand/vanilla';
import {apiStatus} from '../../base/apiRequest';
import {findSessionToken} from '../../base/findSessionToken';
import {isHotspot} from '../../positioning/radio-map/radioOperations';
import {
  getReferencePoints,
  type ReferencePoint,
} from '../../positioning/recordings/referencePoints';
import {
  getCompletedOrientations,
  getOrientationScans,
} from '../../positioning/recordings/surveyBatches';
import type {Orientation} from '../../positioning/recordings/surveyCsv';
import {isSchoolNetwork} from '../../positioning/scans/siteNetworks';
import {DEVICE_MODEL} from '../../positioning/scans/wifiScanSupport';

/** One direction of a reference point, without names of networks. */
export type SurveyBatchUpload = {
  floorId: string;
  deviceModel: string;
  pointId: string;
  orientation: Orientation;
  longitude: number;
  latitude: number;
  scans: {bssid: string; rssi: number; frequency: number; at: string}[][];
};
export type UploadProgress = {uploadedCount: number; totalCount: number; failedCount: number};

type UploadState = {floorId: string | null; progress: UploadProgress | null; isUploading: boolean};

/**
 * Sends a floor's survey to the backend. An upload goes on when its screen closes, and the next
 * screen shows it: of two at once, the older would put moved points back.
 */
export function useSurveyUpload() {
  const {floorId, progress, isUploading} = useStore(uploader.store);
  useEffect(() => uploader.forgetResult, []);
  return {
    isUploading,
    upload: uploader.upload,
    labelFor: (shownFloorId: string) =>
      uploadLabel(shownFloorId === floorId ? progress : null, isUploading),
  };
}

export function createSurveyUploader() {
  const store = createStore<UploadState>(() => ({
    floorId: null,
    progress: null,
    isUploading: false,
  }));

  async function upload(floorId: string): Promise<void> {
    if (store.getState().isUploading) return;
    store.setState({isUploading: true});
    try {
      const token = await findSessionToken();
      const bodies = floorBatchUploads(floorId, DEVICE_MODEL);
      const totalCount = bodies.length;
      const failedCount = token ? 0 : totalCount;
      store.setState({floorId, progress: {uploadedCount: 0, totalCount, failedCount}});
      if (token) await uploadFloorSurvey(bodies, token, progress => store.setState({progress}));
    } finally {
      store.setState({isUploading: false});
    }
  }

  return {
    store,
    upload,
    forgetResult() {
      if (!store.getState().isUploading) store.setState({progress: null});
    },
  };
}

const uploader = createSurveyUploader();

export function uploadLabel(progress: UploadProgress | null, isUploading: boolean): string {
  if (!progress) return 'Upload';
  const {uploadedCount, failedCount, totalCount} = progress;
  if (isUploading) return `${uploadedCount + failedCount} of ${totalCount}`;
  return failedCount > 0 ? `${failedCount} failed, retry` : `Uploaded ${uploadedCount}`;
}

/** Each is made when its turn comes: all at once, a floor's scans would fill a phone's memory. */
export const floorBatchUploads = (
  floorId: string,
  deviceModel: string,
): (() => SurveyBatchUpload)[] =>
  getReferencePoints(floorId).flatMap(point =>
    getCompletedOrientations(point.pointId).map(
      orientation => () => batchUpload(floorId, deviceModel, point, orientation),
    ),
  );

export async function uploadFloorSurvey(
  bodies: (() => SurveyBatchUpload)[],
  token: string,
  onProgress: (progress: UploadProgress) => void,
): Promise<UploadProgress> {
  let progress = {uploadedCount: 0, totalCount: bodies.length, failedCount: 0};
  for (const makeBody of bodies) {
    const {uploadedCount, failedCount} = progress;
    progress = (await isUploaded(makeBody, token))
      ? {...progress, uploadedCount: uploadedCount + 1}
      : {...progress, failedCount: failedCount + 1};
    onProgress(progress);
  }
  return progress;
}

async function isUploaded(makeBody: () => SurveyBatchUpload, token: string): Promise<boolean> {
  try {
    const body = makeBody();
    // Deleted since the upload began.
    if (body.scans.length === 0) return false;
    return (await apiStatus('/admin/radio-map/batches', {method: 'PUT', token, body})) === 200;
  } catch {
    // A damaged record must not keep the others from going up.
    return false;
  }
}

const batchUpload = (
  floorId: string,
  deviceModel: string,
  {pointId, coordinates: [longitude, latitude]}: ReferencePoint,
  orientation: Orientation,
): SurveyBatchUpload => ({
  floorId,
  deviceModel,
  pointId,
  orientation,
  longitude,
  latitude,
  scans: getOrientationScans(pointId, orientation).map(scan =>
    scan
      .filter(({bssid, ssid}) => !isHotspot(bssid) && isSchoolNetwork(ssid))
      .map(({bssid, rssi, frequency, at}) => ({bssid, rssi, frequency, at})),
  ),
});

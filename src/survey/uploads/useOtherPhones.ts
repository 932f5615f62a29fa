import {useMemo, useState} from 'react';
import {tapFeedback} from '../../base/preferences';
import type {Position} from '../../building/geometry';
import {toast} from '../../platform/system/toast';
import {DEVICE_MODEL} from '../../positioning/scans/wifiScanSupport';
import {
  downloadToastText,
  mergeDownload,
  type PhoneRow,
  phoneRows,
  pointsOfPhone,
  uploadedPointFeatures,
  uploadedPointKey,
  uploadedPointText,
} from './otherPhones';
import {
  downloadedPoints,
  hiddenDownloads,
  saveDownloadedPoints,
  saveHiddenDownloads,
  useUploadedPoints,
} from './uploadedPoints';

const FAILED_TEXT = 'That did not work, try again';

/** The points of other phones on a floor: those on the backend and those on this map. */
export function useOtherPhones(floorId: string, isOpen: boolean, ownCoordinates: Position[]) {
  const uploads = useUploadedPoints(floorId, isOpen);
  const [revision, setRevision] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new revision was stored
  const [downloaded, hiddenDeviceModels] = useMemo(
    () => [downloadedPoints(floorId), hiddenDownloads(floorId)],
    [floorId, revision],
  );
  const features = useMemo(
    () => uploadedPointFeatures(downloaded, hiddenDeviceModels),
    [downloaded, hiddenDeviceModels],
  );

  /** False where the phone has no room. */
  function store(save: () => void): boolean {
    try {
      save();
    } catch {
      toast.short(FAILED_TEXT);
      return false;
    }
    setRevision(count => count + 1);
    return true;
  }

  return {
    ...uploads,
    rows: phoneRows(uploads.points, downloaded, DEVICE_MODEL, ownCoordinates),
    hiddenDeviceModels,
    features,

    download({deviceModel, uploaderText}: PhoneRow) {
      const points = pointsOfPhone(uploads.points, deviceModel);
      const merged = mergeDownload(downloaded, points, ownCoordinates);
      if (store(() => saveDownloadedPoints(floorId, merged.points)))
        toast.short(downloadToastText(merged.addedCount, uploaderText));
    },

    showPhone(deviceModel: string, isShown: boolean) {
      const others = hiddenDeviceModels.filter(model => model !== deviceModel);
      store(() => saveHiddenDownloads(floorId, isShown ? others : [...others, deviceModel]));
    },

    pressRing(key: string) {
      const point = downloaded.find(candidate => uploadedPointKey(candidate) === key);
      if (!point) return;
      tapFeedback();
      toast.short(uploadedPointText(point));
    },
  };
}

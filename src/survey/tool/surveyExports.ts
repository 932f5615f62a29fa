import {useState} from 'react';
import {files} from '../../platform/storage/files';
import {toast} from '../../platform/system/toast';
import {radioMapFloorDetails, radioMapFolderName} from '../../positioning/radio-map/radioMapFloor';
import {buildReferencePointsJson} from '../../positioning/recordings/referencePoints';
import {buildSessionCsv, sessionFileName} from '../../positioning/recordings/surveySession';
import {DEVICE_MODEL} from '../../positioning/scans/wifiScanSupport';
import {waitForPaint} from '../waitForPaint';

const EXPORT_FAILED_TEXT = 'Could not export this file, try again';

/** Writes a floor's survey into files, and hands them to other apps. */
export function useSurveyExports(level: number) {
  const [isExporting, setIsExporting] = useState(false);
  const folder = `surveys/${radioMapFolderName(level)}`;
  const details = radioMapFloorDetails(level);

  async function exportCsv() {
    const path = `${folder}/${sessionFileName(details.floorId, DEVICE_MODEL, new Date())}`;
    setIsExporting(true);
    try {
      await waitForPaint();
      await files.write(path, buildSessionCsv(details.floorId));
    } catch {
      toast.long(EXPORT_FAILED_TEXT);
      return;
    } finally {
      setIsExporting(false);
    }
    await share(path, 'text/csv', 'Export survey CSV');
  }

  async function exportPoints() {
    const path = `${folder}/reference-points.json`;
    try {
      await files.write(path, buildReferencePointsJson(details));
    } catch {
      toast.long(EXPORT_FAILED_TEXT);
      return;
    }
    await share(path, 'application/json', 'Export survey points');
  }

  return {isExporting, exportCsv, exportPoints};
}

const share = (path: string, mimeType: string, title: string) =>
  files.share(path, {mimeType, title}).catch(() => toast.long(EXPORT_FAILED_TEXT));

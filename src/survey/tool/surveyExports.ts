/*
 * Writes one floor's survey into two kinds of file, a CSV of its scan session and a JSON of its
 * reference points, by handing exportFile a path, a title and a function that builds the content.
 * Both go into the same folder, named after the floor's level.
 */
import {useState} from 'react';
import {radioMapFloorDetails, radioMapFolderName} from '../../positioning/radio-map/radioMapFloor';
import {buildReferencePointsJson} from '../../positioning/recordings/referencePoints';
import {buildSessionCsv, sessionFileName} from '../../positioning/recordings/surveySession';
import {DEVICE_MODEL} from '../../positioning/scans/wifiScanSupport';
import {exportFile} from '../exportFile';

const failedText = 'Could not export this file, try again';

/** Writes a floor's survey into files, and hands them to other apps. */
export function useSurveyExports(level: number) {
  const [isExporting, setIsExporting] = useState(false);
  const folder = `surveys/${radioMapFolderName(level)}`;
  const details = radioMapFloorDetails(level);

  const exportCsv = () =>
    exportFile(
      {
        path: `${folder}/${sessionFileName(details.floorId, DEVICE_MODEL, new Date())}`,
        // A function, so the CSV is not built on render but when the export asks for it.
        content: () => buildSessionCsv(details.floorId),
        title: 'Export survey CSV',
        failedText,
      },
      setIsExporting,
    );

  // No setIsExporting is passed here: isExporting follows the CSV export alone.
  const exportPoints = () =>
    exportFile({
      path: `${folder}/reference-points.json`,
      content: () => buildReferencePointsJson(details),
      mimeType: 'application/json',
      title: 'Export survey points',
      failedText,
    });

  return {isExporting, exportCsv, exportPoints};
}

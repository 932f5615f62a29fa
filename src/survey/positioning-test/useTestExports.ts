import {useState} from 'react';
import {radioMapFloorDetails, radioMapFolderName} from '../../positioning/radio-map/radioMapFloor';
import {DEVICE_MODEL} from '../../positioning/scans/wifiScanSupport';
import {exportFile} from '../exportFile';
import {
  type ExportKind,
  exportFileName,
  rawScansCsv,
  siteSurveyCsv,
  validationRunsCsv,
} from './testExports';
import {floorReadingsWithScans, getFloorReadings} from './testReadingsStore';

const EXPORTS: Record<ExportKind, {title: string; csv: (floorId: string) => Iterable<string>}> = {
  readings: {
    title: 'Export readings',
    csv: floorId => validationRunsCsv(getFloorReadings(floorId)),
  },
  'raw-scans': {
    title: 'Export raw scans',
    csv: floorId => rawScansCsv(floorReadingsWithScans(floorId)),
  },
  'site-survey': {
    title: 'Export Site Survey rows',
    csv: floorId => siteSurveyCsv(floorId, DEVICE_MODEL),
  },
};

/** Hands what was measured on a floor to spreadsheets. */
export function useTestExports(level: number) {
  const [exportingKind, setExportingKind] = useState<ExportKind | null>(null);
  const {floorId} = radioMapFloorDetails(level);

  function share(kind: ExportKind) {
    const name = exportFileName(floorId, DEVICE_MODEL, new Date(), kind);
    const {title, csv} = EXPORTS[kind];
    return exportFile(
      {
        path: `positioning/${radioMapFolderName(level)}/${name}`,
        content: () => csv(floorId),
        title,
      },
      isWriting => setExportingKind(isWriting ? kind : null),
    );
  }
  return {exportingKind, share};
}

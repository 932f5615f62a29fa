import {simulatedPhone} from '../src/platform/sensors/simulatedPhone';
import {device} from '../src/platform/system/device';
import {radioMapFloorDetails} from '../src/positioning/radio-map/radioMapFloor';
import {getReferencePoints} from '../src/positioning/recordings/referencePoints';
import {hasBatch} from '../src/positioning/recordings/surveyBatches';
import {ORIENTATIONS} from '../src/positioning/recordings/surveyCsv';
import {createScanBatchEngine} from '../src/survey/scanning/scanBatch';
import {createWorld} from './world';
import {createManualClock} from './worldClock';

const HEADINGS = {N: 0, E: 90, S: 180, W: 270};

/**
 * Stands at every point of a floor, turns, and scans what is missing. Hours of it take a moment: the
 * phone spends them in a world of its own. Returns how many directions were scanned.
 */
export async function surveyFloor(level: number, seed: string, hearingDb = 0): Promise<number> {
  const {floorId, building} = radioMapFloorDetails(level);
  const clock = createManualClock(Date.now());
  const {phone, person} = createWorld(seed, clock, undefined, {hearingDb});
  const engine = createScanBatchEngine(() => {
    throw new Error('The phone has no room for these scans');
  }, clock);
  const worldBefore = simulatedPhone.world;
  simulatedPhone.world = phone;
  let count = 0;
  try {
    for (const {pointId, coordinates} of getReferencePoints(floorId)) {
      for (const orientation of ORIENTATIONS) {
        if (hasBatch(pointId, orientation)) continue;
        person.standAtPosition(coordinates, level, HEADINGS[orientation]);
        await clock.runUntil(
          engine.start({
            pointId,
            floorId,
            building,
            orientation,
            deviceModel: device.model,
            surveyedBy: 'surveyor',
            longitude: coordinates[0],
            latitude: coordinates[1],
          }),
        );
        count++;
      }
    }
  } finally {
    simulatedPhone.world = worldBefore;
  }
  return count;
}

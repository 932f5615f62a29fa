import {FLOORS} from '../site/checks/relations';
import {floorIdOf} from '../src/building/floorIds';

/** Whether the building has this floor. */
export const isFloorId = (floorId: string): boolean =>
  Object.keys(FLOORS).some(level => floorId === floorIdOf(Number(level)));

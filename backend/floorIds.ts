import {FLOORS} from '../site/checks/relations';

/** Whether the building has this floor. */
export const isFloorId = (floorId: string): boolean =>
  Object.keys(FLOORS).some(level => floorId === `ORV-${level}`);

const PREFIX = 'ORV-';

/** "ORV-17" is floor 17. */
export const floorIdOf = (level: number) => `${PREFIX}${level}`;
export const levelOfFloorId = (floorId: string) => Number(floorId.slice(PREFIX.length));

/** False for the floor on which surveyors practise. */
export const isBuildingFloor = (floorId: string) => floorId.startsWith(PREFIX);

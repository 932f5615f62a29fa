// What the app's behaviour rests on, in numbers. A change here changes routes, labels or heights.

export const NODE_COUNT = 682;
export const LINK_COUNT = 779;
export const ROOM_COUNT = 248;

type FloorFacts = {
  rooms: number;
  roomsWithDoor: number;
  nodes: number;
  edges: number;
  surfaces: number;
  treads: number;
  deadEnds: number;
  /** Edges on which the user's dot may stand. */
  corridorEdges: number;
  /** Sum of the edges' lengths. */
  metres: number;
};

const UPPER = {nodes: 114, edges: 118, surfaces: 5, treads: 41, deadEnds: 51, metres: 349.7};
export const FLOORS: Record<number, FloorFacts> = {
  1: {
    rooms: 40,
    roomsWithDoor: 28,
    nodes: 123,
    edges: 151,
    surfaces: 16,
    treads: 116,
    deadEnds: 27,
    corridorEdges: 114,
    metres: 515.7,
  },
  2: {
    rooms: 20,
    roomsWithDoor: 18,
    nodes: 55,
    edges: 60,
    surfaces: 13,
    treads: 43,
    deadEnds: 14,
    corridorEdges: 47,
    metres: 189.4,
  },
  17: {rooms: 40, roomsWithDoor: 33, corridorEdges: 78, ...UPPER},
  18: {rooms: 40, roomsWithDoor: 36, corridorEdges: 75, ...UPPER},
  19: {rooms: 39, roomsWithDoor: 35, corridorEdges: 75, ...UPPER},
  20: {rooms: 42, roomsWithDoor: 36, corridorEdges: 76, ...UPPER},
  21: {
    rooms: 27,
    roomsWithDoor: 20,
    nodes: 48,
    edges: 47,
    surfaces: 15,
    treads: 38,
    deadEnds: 19,
    corridorEdges: 27,
    metres: 178.6,
  },
};

/** How many nodes of level 1 stand at each height. */
export const GROUND_NODE_HEIGHTS = {'0': 26, '1.5': 93, '2.52': 1, '3.2': 1, '4.56': 1, '5.92': 1};

/** Cost of the stairs from each floor to the next, by staircase. */
export const STAIR_COSTS: Record<number, number[]> = {
  1: [11.6, 11.6, 11.6, 14.6, 2.76],
  2: [122.4, 122.4, 122.4, 122.4],
  17: [8.2, 8.2, 8.2, 8.2],
  18: [8.2, 8.2, 8.2, 8.2],
  19: [8.2, 8.2, 8.2, 8.2],
  20: [8, 8, 8, 8],
};
export const LIFT_COST = 30;

type RouteFact = [level: number, from: string, to: string, cost: number];

/** Cheapest ways, within one per cent; "18:" begins a node of another floor. */
export const ROUTES: RouteFact[] = [
  [1, 'CORR-005', 'EXIT-1', 20],
  [1, 'CORR-005', 'EXIT-4', 48.7],
  [1, 'CORR-005', '2:STAIR-A', 32.65],
  [2, 'EXIT-1', 'STAIR-A', 13.81],
  [2, 'EXIT-1', 'STAIR-4', 25.29],
  [2, 'EXIT-1', 'STAIR-1', 62.3],
  [2, 'EXIT-1', 'STAIR-3', 73.48],
  [2, 'EXIT-1', 'STAIR-2', 83.96],
  [17, 'STAIR-1', 'STAIR-2', 40.82],
  [17, 'STAIR-1', 'STAIR-3', 38.81],
  [17, 'STAIR-1', 'STAIR-4', 34.53],
  [17, 'STAIR-2', 'STAIR-3', 58.71],
  [17, 'STAIR-2', 'STAIR-4', 67.26],
  [17, 'STAIR-3', 'STAIR-4', 60.27],
  [17, 'STAIR-2', 'DOOR-028', 86.84],
  [17, 'LIFT-1', 'LIFT-3', 27.66],
  [17, 'CORR-046', '18:CORR-046', 33.25],
  [17, 'CORR-047', '18:CORR-047', 33.99],
  [21, 'STAIR-1', 'STAIR-2', 42.6],
  [21, 'STAIR-1', 'STAIR-4', 35.62],
  [21, 'STAIR-3', 'STAIR-4', 61.27],
  [21, 'STAIR-3', 'CORR-003', 51.14],
];

/** The way that the simulated user walks, which must be clearly the shorter one round the ring. */
export const WALK = {from: 'ORV-17-CORR-020', to: 'ORV-17-CORR-041', nodes: 24, metres: 81.3};

export const WAY_OUT = ['CORR-005', 'CORR-004', 'CORR-001', 'STAIR-S06', 'STAIR-S05', 'STAIR-S01'];

export const WALKWAYS = [
  {id: 'OUT-FOOTBRIDGE', exit: 'ORV-2-EXIT-1', positions: 12, metres: 288.2},
  {id: 'OUT-GATES-STAIRS-1-2', exit: 'ORV-1-EXIT-1', positions: 8, metres: 301},
  {id: 'OUT-GATES-STAIRS-3-4', exit: 'ORV-1-EXIT-4', positions: 8, metres: 206},
];

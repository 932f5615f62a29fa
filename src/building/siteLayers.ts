import level1Edges from '../data/site/level1Edges.json';
import level1Floor from '../data/site/level1Floor.json';
import level1Nodes from '../data/site/level1Nodes.json';
import level1Rooms from '../data/site/level1Rooms.json';
import level1SimpleFloor from '../data/site/level1SimpleFloor.json';
import level1SimpleRooms from '../data/site/level1SimpleRooms.json';
import level1SimpleStairTreads from '../data/site/level1SimpleStairTreads.json';
import level1SimpleWalls from '../data/site/level1SimpleWalls.json';
import level1StairTreads from '../data/site/level1StairTreads.json';
import level1Walls from '../data/site/level1Walls.json';
import level2Edges from '../data/site/level2Edges.json';
import level2Floor from '../data/site/level2Floor.json';
import level2Nodes from '../data/site/level2Nodes.json';
import level2Rooms from '../data/site/level2Rooms.json';
import level2SimpleFloor from '../data/site/level2SimpleFloor.json';
import level2SimpleRooms from '../data/site/level2SimpleRooms.json';
import level2SimpleStairTreads from '../data/site/level2SimpleStairTreads.json';
import level2SimpleWalls from '../data/site/level2SimpleWalls.json';
import level2StairTreads from '../data/site/level2StairTreads.json';
import level2Walls from '../data/site/level2Walls.json';
import level17Edges from '../data/site/level17Edges.json';
import level17Floor from '../data/site/level17Floor.json';
import level17Nodes from '../data/site/level17Nodes.json';
import level17Rooms from '../data/site/level17Rooms.json';
import level17SimpleFloor from '../data/site/level17SimpleFloor.json';
import level17SimpleRooms from '../data/site/level17SimpleRooms.json';
import level17SimpleStairTreads from '../data/site/level17SimpleStairTreads.json';
import level17SimpleWalls from '../data/site/level17SimpleWalls.json';
import level17StairTreads from '../data/site/level17StairTreads.json';
import level17Walls from '../data/site/level17Walls.json';
import level18Edges from '../data/site/level18Edges.json';
import level18Floor from '../data/site/level18Floor.json';
import level18Nodes from '../data/site/level18Nodes.json';
import level18Rooms from '../data/site/level18Rooms.json';
import level18SimpleFloor from '../data/site/level18SimpleFloor.json';
import level18SimpleRooms from '../data/site/level18SimpleRooms.json';
import level18SimpleStairTreads from '../data/site/level18SimpleStairTreads.json';
import level18SimpleWalls from '../data/site/level18SimpleWalls.json';
import level18StairTreads from '../data/site/level18StairTreads.json';
import level18Walls from '../data/site/level18Walls.json';
import level19Edges from '../data/site/level19Edges.json';
import level19Floor from '../data/site/level19Floor.json';
import level19Nodes from '../data/site/level19Nodes.json';
import level19Rooms from '../data/site/level19Rooms.json';
import level19SimpleFloor from '../data/site/level19SimpleFloor.json';
import level19SimpleRooms from '../data/site/level19SimpleRooms.json';
import level19SimpleStairTreads from '../data/site/level19SimpleStairTreads.json';
import level19SimpleWalls from '../data/site/level19SimpleWalls.json';
import level19StairTreads from '../data/site/level19StairTreads.json';
import level19Walls from '../data/site/level19Walls.json';
import level20Edges from '../data/site/level20Edges.json';
import level20Floor from '../data/site/level20Floor.json';
import level20Nodes from '../data/site/level20Nodes.json';
import level20Rooms from '../data/site/level20Rooms.json';
import level20SimpleFloor from '../data/site/level20SimpleFloor.json';
import level20SimpleRooms from '../data/site/level20SimpleRooms.json';
import level20SimpleStairTreads from '../data/site/level20SimpleStairTreads.json';
import level20SimpleWalls from '../data/site/level20SimpleWalls.json';
import level20StairTreads from '../data/site/level20StairTreads.json';
import level20Walls from '../data/site/level20Walls.json';
import level21Edges from '../data/site/level21Edges.json';
import level21Floor from '../data/site/level21Floor.json';
import level21Nodes from '../data/site/level21Nodes.json';
import level21Rooms from '../data/site/level21Rooms.json';
import level21SimpleFloor from '../data/site/level21SimpleFloor.json';
import level21SimpleRooms from '../data/site/level21SimpleRooms.json';
import level21SimpleStairTreads from '../data/site/level21SimpleStairTreads.json';
import level21SimpleWalls from '../data/site/level21SimpleWalls.json';
import level21StairTreads from '../data/site/level21StairTreads.json';
import level21Walls from '../data/site/level21Walls.json';
import type {
  EdgesLayer,
  FloorSurfaceLayer,
  NodesLayer,
  StairTreadsLayer,
  StoredRoomsLayer,
  WallsLayer,
} from './layers';

/** A floor's layers as compiled from its plan. */
export type SiteLayers = {
  level: number;
  rooms: StoredRoomsLayer;
  floorBase: FloorSurfaceLayer;
  walls: WallsLayer;
  stairTreads: StairTreadsLayer;
  nodes: NodesLayer;
  edges: EdgesLayer;
  simpleRooms: StoredRoomsLayer;
  simpleFloorBase: FloorSurfaceLayer;
  simpleWalls: WallsLayer;
  simpleStairTreads: StairTreadsLayer;
};

export const SITE_LAYERS: SiteLayers[] = [
  layersOf(1, [
    level1Rooms,
    level1Floor,
    level1Walls,
    level1StairTreads,
    level1Nodes,
    level1Edges,
    level1SimpleRooms,
    level1SimpleFloor,
    level1SimpleWalls,
    level1SimpleStairTreads,
  ]),
  layersOf(2, [
    level2Rooms,
    level2Floor,
    level2Walls,
    level2StairTreads,
    level2Nodes,
    level2Edges,
    level2SimpleRooms,
    level2SimpleFloor,
    level2SimpleWalls,
    level2SimpleStairTreads,
  ]),
  layersOf(17, [
    level17Rooms,
    level17Floor,
    level17Walls,
    level17StairTreads,
    level17Nodes,
    level17Edges,
    level17SimpleRooms,
    level17SimpleFloor,
    level17SimpleWalls,
    level17SimpleStairTreads,
  ]),
  layersOf(18, [
    level18Rooms,
    level18Floor,
    level18Walls,
    level18StairTreads,
    level18Nodes,
    level18Edges,
    level18SimpleRooms,
    level18SimpleFloor,
    level18SimpleWalls,
    level18SimpleStairTreads,
  ]),
  layersOf(19, [
    level19Rooms,
    level19Floor,
    level19Walls,
    level19StairTreads,
    level19Nodes,
    level19Edges,
    level19SimpleRooms,
    level19SimpleFloor,
    level19SimpleWalls,
    level19SimpleStairTreads,
  ]),
  layersOf(20, [
    level20Rooms,
    level20Floor,
    level20Walls,
    level20StairTreads,
    level20Nodes,
    level20Edges,
    level20SimpleRooms,
    level20SimpleFloor,
    level20SimpleWalls,
    level20SimpleStairTreads,
  ]),
  layersOf(21, [
    level21Rooms,
    level21Floor,
    level21Walls,
    level21StairTreads,
    level21Nodes,
    level21Edges,
    level21SimpleRooms,
    level21SimpleFloor,
    level21SimpleWalls,
    level21SimpleStairTreads,
  ]),
];

// The compiler states every position as an array of numbers; the site's checker guarantees pairs.
function layersOf(level: number, layers: unknown[]): SiteLayers {
  const [rooms, floorBase, walls, stairTreads, nodes, edges, ...simple] = layers;
  const [simpleRooms, simpleFloorBase, simpleWalls, simpleStairTreads] = simple;
  return {
    level,
    rooms,
    floorBase,
    walls,
    stairTreads,
    nodes,
    edges,
    simpleRooms,
    simpleFloorBase,
    simpleWalls,
    simpleStairTreads,
  } as SiteLayers;
}

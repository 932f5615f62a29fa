import level1Rooms from './level1Rooms.json';
import level1Floor from './level1Floor.json';
import level1Walls from './level1Walls.json';
import level1StairTreads from './level1StairTreads.json';
import level1Nodes from './level1Nodes.json';
import level1Edges from './level1Edges.json';
import level1SimpleRooms from './level1SimpleRooms.json';
import level1SimpleFloor from './level1SimpleFloor.json';
import level1SimpleWalls from './level1SimpleWalls.json';
import level1SimpleStairTreads from './level1SimpleStairTreads.json';
import level2Rooms from './level2Rooms.json';
import level2Floor from './level2Floor.json';
import level2Walls from './level2Walls.json';
import level2StairTreads from './level2StairTreads.json';
import level2Nodes from './level2Nodes.json';
import level2Edges from './level2Edges.json';
import level2SimpleRooms from './level2SimpleRooms.json';
import level2SimpleFloor from './level2SimpleFloor.json';
import level2SimpleWalls from './level2SimpleWalls.json';
import level2SimpleStairTreads from './level2SimpleStairTreads.json';
import level17Rooms from './level17Rooms.json';
import level17Floor from './level17Floor.json';
import level17Walls from './level17Walls.json';
import level17StairTreads from './level17StairTreads.json';
import level17Nodes from './level17Nodes.json';
import level17Edges from './level17Edges.json';
import level17SimpleRooms from './level17SimpleRooms.json';
import level17SimpleFloor from './level17SimpleFloor.json';
import level17SimpleWalls from './level17SimpleWalls.json';
import level17SimpleStairTreads from './level17SimpleStairTreads.json';
import level18Rooms from './level18Rooms.json';
import level18Floor from './level18Floor.json';
import level18Walls from './level18Walls.json';
import level18StairTreads from './level18StairTreads.json';
import level18Nodes from './level18Nodes.json';
import level18Edges from './level18Edges.json';
import level18SimpleRooms from './level18SimpleRooms.json';
import level18SimpleFloor from './level18SimpleFloor.json';
import level18SimpleWalls from './level18SimpleWalls.json';
import level18SimpleStairTreads from './level18SimpleStairTreads.json';
import level19Rooms from './level19Rooms.json';
import level19Floor from './level19Floor.json';
import level19Walls from './level19Walls.json';
import level19StairTreads from './level19StairTreads.json';
import level19Nodes from './level19Nodes.json';
import level19Edges from './level19Edges.json';
import level19SimpleRooms from './level19SimpleRooms.json';
import level19SimpleFloor from './level19SimpleFloor.json';
import level19SimpleWalls from './level19SimpleWalls.json';
import level19SimpleStairTreads from './level19SimpleStairTreads.json';
import level20Rooms from './level20Rooms.json';
import level20Floor from './level20Floor.json';
import level20Walls from './level20Walls.json';
import level20StairTreads from './level20StairTreads.json';
import level20Nodes from './level20Nodes.json';
import level20Edges from './level20Edges.json';
import level20SimpleRooms from './level20SimpleRooms.json';
import level20SimpleFloor from './level20SimpleFloor.json';
import level20SimpleWalls from './level20SimpleWalls.json';
import level20SimpleStairTreads from './level20SimpleStairTreads.json';
import level21Rooms from './level21Rooms.json';
import level21Floor from './level21Floor.json';
import level21Walls from './level21Walls.json';
import level21StairTreads from './level21StairTreads.json';
import level21Nodes from './level21Nodes.json';
import level21Edges from './level21Edges.json';
import level21SimpleRooms from './level21SimpleRooms.json';
import level21SimpleFloor from './level21SimpleFloor.json';
import level21SimpleWalls from './level21SimpleWalls.json';
import level21SimpleStairTreads from './level21SimpleStairTreads.json';

export default [
  {level: 1, rooms: level1Rooms, floor: level1Floor, walls: level1Walls, stairTreads: level1StairTreads, nodes: level1Nodes, edges: level1Edges, simpleRooms: level1SimpleRooms, simpleFloor: level1SimpleFloor, simpleWalls: level1SimpleWalls, simpleStairTreads: level1SimpleStairTreads},
  {level: 2, rooms: level2Rooms, floor: level2Floor, walls: level2Walls, stairTreads: level2StairTreads, nodes: level2Nodes, edges: level2Edges, simpleRooms: level2SimpleRooms, simpleFloor: level2SimpleFloor, simpleWalls: level2SimpleWalls, simpleStairTreads: level2SimpleStairTreads},
  {level: 17, rooms: level17Rooms, floor: level17Floor, walls: level17Walls, stairTreads: level17StairTreads, nodes: level17Nodes, edges: level17Edges, simpleRooms: level17SimpleRooms, simpleFloor: level17SimpleFloor, simpleWalls: level17SimpleWalls, simpleStairTreads: level17SimpleStairTreads},
  {level: 18, rooms: level18Rooms, floor: level18Floor, walls: level18Walls, stairTreads: level18StairTreads, nodes: level18Nodes, edges: level18Edges, simpleRooms: level18SimpleRooms, simpleFloor: level18SimpleFloor, simpleWalls: level18SimpleWalls, simpleStairTreads: level18SimpleStairTreads},
  {level: 19, rooms: level19Rooms, floor: level19Floor, walls: level19Walls, stairTreads: level19StairTreads, nodes: level19Nodes, edges: level19Edges, simpleRooms: level19SimpleRooms, simpleFloor: level19SimpleFloor, simpleWalls: level19SimpleWalls, simpleStairTreads: level19SimpleStairTreads},
  {level: 20, rooms: level20Rooms, floor: level20Floor, walls: level20Walls, stairTreads: level20StairTreads, nodes: level20Nodes, edges: level20Edges, simpleRooms: level20SimpleRooms, simpleFloor: level20SimpleFloor, simpleWalls: level20SimpleWalls, simpleStairTreads: level20SimpleStairTreads},
  {level: 21, rooms: level21Rooms, floor: level21Floor, walls: level21Walls, stairTreads: level21StairTreads, nodes: level21Nodes, edges: level21Edges, simpleRooms: level21SimpleRooms, simpleFloor: level21SimpleFloor, simpleWalls: level21SimpleWalls, simpleStairTreads: level21SimpleStairTreads},
];

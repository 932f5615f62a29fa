import {FLOORS} from './floors';
import type {Position} from './geometry';
import type {Feature, RoomProperties, Shape} from './layers';
import {roomLabelPoint} from './roomLabels';

const ENTRANCE_NAME = '1F Common Entrance 1';

const roomsByName = new Map<string, Feature<Shape, RoomProperties>>();
for (const room of FLOORS.flatMap(floor => floor.data.features)) {
  const {name} = room.properties;
  if (!roomsByName.has(name)) roomsByName.set(name, room);
}

const entrance = roomsByName.get(ENTRANCE_NAME);
if (!entrance?.properties.door_node) {
  throw new Error(`The site data has no room "${ENTRANCE_NAME}" with a door`);
}

/** Where users are taken to be until something better is known: the common entrance. */
export const DEFAULT_USER_POSITION: Position = roomLabelPoint(
  entrance.properties,
  entrance.geometry,
);
export const userLevel = entrance.properties.level;
export const ENTRANCE_NODE_ID = entrance.properties.door_node;

/** Whether any route leads to a room. */
export const canRouteTo = (roomName: string) => doorNodesOf(roomName).length > 0;

export function doorNodesOf(roomName: string): string[] {
  const {door_node, other_door_nodes} = roomsByName.get(roomName)?.properties ?? {};
  if (!door_node) return [];
  return other_door_nodes ? [door_node, ...other_door_nodes.split(',')] : [door_node];
}

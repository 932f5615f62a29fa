import type {Feature} from 'geojson';
import type {Expression} from '../../kit/Layer';
import {isSeatingPiece} from '../sceneStyle';

/** The floors can come as vector tiles from the map service. Off: the app carries them itself. */
export const USE_FLOOR_TILESET = false;
export const FLOOR_TILESET_NOT_SET = 'not-set';

const MAP_SERVICE_ACCOUNT = 'brookvane';
export const FLOOR_TILESET_ID = `${MAP_SERVICE_ACCOUNT}.brookvane-floors`;

export const IS_FLOOR_TILESET_USED = isFloorTilesetUsed(USE_FLOOR_TILESET, FLOOR_TILESET_ID);
export const FLOOR_TILESET_URL = floorTilesetUrl(FLOOR_TILESET_ID);

export const FLOOR_TILES_3D_SOURCE_ID = 'floorTiles3D';
export const FLOOR_TILES_2D_SOURCE_ID = 'floorTiles2D';
export const FLOOR_SOURCE_LAYER = 'floor';
export const ROOMS_SOURCE_LAYER = 'rooms';
export const STAIR_TREADS_SOURCE_LAYER = 'stairTreads';
export const WALLS_SOURCE_LAYER = 'walls';

export function isFloorTilesetUsed(isSwitchOn: boolean, tilesetId: string) {
  return isSwitchOn && tilesetId !== '' && tilesetId !== FLOOR_TILESET_NOT_SET;
}

export function floorTilesetUrl(tilesetId: string) {
  return `mapbox://${tilesetId}`;
}

/** The tilesets that the offline campus pack must hold beside the base map. */
export function offlinePackTilesets(isSwitchOn: boolean, tilesetId: string) {
  return isFloorTilesetUsed(isSwitchOn, tilesetId) ? [floorTilesetUrl(tilesetId)] : [];
}

export function floorLevelFilter(level: number): Expression {
  return ['==', ['get', 'level'], level];
}

export function seatingLevelFilter(level: number): Expression {
  return ['all', isSeatingPiece, floorLevelFilter(level)];
}

/** The tiles hold every floor and every kind of shape, so a press has to be sifted. */
export function tappedRoomsOnLevel(features: Feature[], level: number) {
  return features.filter(
    ({properties}) => properties?.room_id !== undefined && properties.level === level,
  );
}

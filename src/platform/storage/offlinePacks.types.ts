export type PackStatus = {
  /** From 0 to 100. */
  percentage: number;
  completedBytes: number;
};

type LongitudeLatitude = [longitude: number, latitude: number];

export type PackDefinition = {
  name: string;
  /** The street map's style. */
  styleUrl: string;
  /** Sets of tiles beyond those of the street map. */
  tilesets: string[];
  minZoom: number;
  maxZoom: number;
  northEast: LongitudeLatitude;
  southWest: LongitudeLatitude;
};

export type PackListeners = {
  /** At most every 200 ms. */
  onProgress(status: PackStatus): void;
  onError(message: string): void;
};

/** Areas of the outdoor street map that stay on the phone. */
export type OfflinePacks = {
  /** Null when there is no such pack; an unfinished one counts. */
  status(name: string): Promise<PackStatus | null>;
  /** Resolves once the download has begun. */
  create(definition: PackDefinition, listeners: PackListeners): Promise<void>;
  /** Goes on with a download that was cut off; resolves once it has begun. */
  resume(name: string, listeners: PackListeners): Promise<void>;
  remove(name: string): Promise<void>;
};

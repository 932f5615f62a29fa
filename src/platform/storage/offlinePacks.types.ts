export type PackStatus = {
  /** From 0 to 100. */
  percentage: number;
  completedBytes: number;
};

type LongitudeLatitude = [longitude: number, latitude: number];

export type PackDefinition = {
  name: string;
  /** The street map's style: its tiles, and the fonts that it names. */
  styleUrl: string;
  /** Sets of tiles beyond those of the street map. */
  tilesets: string[];
  minZoom: number;
  maxZoom: number;
  northEast: LongitudeLatitude;
  southWest: LongitudeLatitude;
};

/** Areas of the outdoor street map that stay on the phone. */
export type OfflinePacks = {
  /** The map service's key; needed once, before anything else. */
  setAccessToken(accessToken: string): void;
  /** Null when there is no such pack; an unfinished one counts. */
  status(name: string): Promise<PackStatus | null>;
  /** Resolves once the download has begun. Progress comes at most every 200 ms. */
  create(
    definition: PackDefinition,
    onProgress: (status: PackStatus) => void,
    onError: (message: string) => void,
  ): Promise<void>;
  remove(name: string): Promise<void>;
};

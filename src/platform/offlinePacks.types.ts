export type PackStatus = {
  /** From 0 to 100. */
  percentage: number;
  completedBytes: number;
};

export type PackDefinition = {
  name: string;
  tilesets: string[];
  minZoom: number;
  maxZoom: number;
  /** North-east corner, then south-west corner; longitude first. */
  bounds: [[number, number], [number, number]];
};

/** Areas of the outdoor map that stay on the phone. */
export type OfflinePacks = {
  has(name: string): Promise<boolean>;
  /** Null when there is no such pack. */
  status(name: string): Promise<PackStatus | null>;
  /** Starts a download of the street map; resolves once it has begun. */
  create(
    definition: PackDefinition,
    onProgress: (status: PackStatus) => void,
    onError: (message: string) => void,
  ): Promise<void>;
  remove(name: string): Promise<void>;
};

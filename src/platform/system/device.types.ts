export type Device = {
  /** The maker's name of the phone's model. */
  model: string;
  /** Android's version as people know it. */
  androidVersion: string;
  /** The Android API level, which says which permissions the system knows. */
  apiLevel: number;
};

export type Device = {
  /** The maker's name of the phone's model. */
  model: string;
  /** The Android API level, which says which permissions the system knows. */
  apiLevel: number;
};

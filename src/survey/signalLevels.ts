/** A level as people read it, with a real minus sign: "−67 dBm". */
export const signedLevel = (rssi: number) => `${Math.round(rssi)} dBm`.replace('-', '−');

/** What a level would mean in the open; walls make access points seem farther away. */
export const roughDistanceMetres = (rssi: number) => 10 ** ((-45 - rssi) / 25);

/** A level as people read it, with a real minus sign: "−67 dBm". */
export const signedLevel = (rssi: number) => `${Math.round(rssi)} dBm`.replace('-', '−');

// Browsers draw the plain ground, and their offline map is simulated.
export const IS_MAP_SERVICE_USED: boolean = true;
export const mapServiceReady: Promise<unknown> = Promise.resolve();

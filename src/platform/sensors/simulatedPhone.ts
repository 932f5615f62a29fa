import type {SimulatedPhone} from './simulatedPhone.types';

const nothingToWatch = () => () => {};

/**
 * The phone that a browser pretends to be. The web twins of the phone's services ask it what they
 * hear, feel and are allowed to do. People and journeys change it in the browser's console, where
 * it is `phone`; until a simulated world takes its place, the one here is silent.
 */
export const simulatedPhone: SimulatedPhone = {
  world: {
    scanWifi: async () => [],
    watchAcceleration: nothingToWatch,
    watchMagneticField: nothingToWatch,
    watchRotation: nothingToWatch,
    watchPosition: nothingToWatch,
  },
  isWifiOn: true,
  isLocationOn: true,
  permissionAnswers: {},
  receivePush: () => {},
  openPush: () => {},
};

if ('window' in globalThis) Object.assign(globalThis.window, {phone: simulatedPhone});

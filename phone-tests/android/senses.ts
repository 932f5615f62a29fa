import {simulatedPhone} from '../../src/platform/sensors/simulatedPhone';
import type {SimulatedWorld} from '../../src/platform/sensors/simulatedPhone.types';
import {isGranted} from './permissions';

// What the phone hears and feels of the simulated world, in the words of its libraries.

type Reading = object | null;
type Watch = (intervalMilliseconds: number, onReading: (reading: Reading) => void) => () => void;

function sensor(watch: (world: SimulatedWorld) => Watch, report = (reading: Reading) => reading) {
  let interval = 100;
  return {
    setUpdateInterval(milliseconds: number) {
      interval = milliseconds;
    },
    addListener: (listener: (reading: Reading) => void) => ({
      remove: watch(simulatedPhone.world)(interval, reading => listener(report(reading))),
    }),
  };
}

export const sensors = {
  Accelerometer: sensor(world => world.watchAcceleration as Watch),
  Magnetometer: sensor(world => world.watchMagneticField as Watch),
  DeviceMotion: sensor(
    world => world.watchRotation as Watch,
    rotation => ({rotation}),
  ),
};

type LocationOptions = {timeInterval: number; distanceInterval: number};

export const location = {
  Accuracy: {Highest: 5},
  async watchPositionAsync(
    {timeInterval, distanceInterval}: LocationOptions,
    onLocation: (location: object) => void,
    onError: (reason: string) => void,
  ) {
    if (!isGranted('ACCESS_FINE_LOCATION')) throw new Error('Not authorized');
    const remove = simulatedPhone.world.watchPosition(
      {
        intervalMilliseconds: timeInterval,
        minimumDistanceMetres: distanceInterval,
        mayAskUser: false,
      },
      ({longitude, latitude, accuracyMetres, time}) =>
        onLocation({coords: {longitude, latitude, accuracy: accuracyMetres}, timestamp: time}),
      onError,
    );
    return {remove};
  },
};

export const wifiManager = {
  isEnabled: async () => true,
  async reScanAndLoadWifiList() {
    if (!isGranted('ACCESS_FINE_LOCATION')) {
      throw Object.assign(new Error('Location'), {code: 'locationPermissionMissing'});
    }
    const heard = await simulatedPhone.world.scanWifi();
    return (
      heard?.map(({bssid, ssid, ...rest}) => ({BSSID: bssid, SSID: ssid, ...rest})) ??
      'Android allows 4 scans in 2 minutes.'
    );
  },
};

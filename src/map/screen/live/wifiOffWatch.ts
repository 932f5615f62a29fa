import {wifiScanner} from '../../../platform/sensors/wifiScanner';

const CHECK_INTERVAL = 2000;

/** Tells whether the phone's Wi-Fi is off; false while nobody watches, or where it won't say. */
export function createWifiOffWatch(onChange: (isOff: boolean) => void) {
  let timer: ReturnType<typeof setInterval> | undefined;

  async function check() {
    const asked = timer;
    const isOn = await wifiScanner.isWifiOn().catch(() => true);
    if (timer === asked) onChange(!isOn);
  }

  return {
    watch(isWatched: boolean) {
      if (isWatched === (timer !== undefined)) return;
      clearInterval(timer);
      timer = isWatched ? setInterval(check, CHECK_INTERVAL) : undefined;
      if (isWatched) check();
      else onChange(false);
    },
  };
}

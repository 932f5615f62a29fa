import type {Page} from '@playwright/test';

// For journeys of somebody who walks with the simulated phone.

/** Consent and permissions were given long ago. */
export const allowLivePosition = (page: Page) =>
  page.evaluate(() => {
    for (const [name, value] of Object.entries({
      'phone/permissions/precise-location': 'granted',
      'phone/permissions/nearby-wifi-devices': 'granted',
      'phone/brookvane/livePosition.consent': '"allowed"',
      'phone/brookvane/emergency.consentAcceptedBy': '"student@brookvane.test"',
    })) {
      localStorage.setItem(name, value);
    }
  });

/** Minutes of walking pass in seconds, for the app as for the world around its phone. */
export function hurryTime(speed: number) {
  const RealDate = Date;
  const startedAt = RealDate.now();
  const now = () => startedAt + (RealDate.now() - startedAt) * speed;
  window.Date = new Proxy(RealDate, {
    construct: (_, given) => Reflect.construct(RealDate, given.length > 0 ? given : [now()]),
    get: (date, name) => (name === 'now' ? now : Reflect.get(date, name)),
  });
  const wait = window.setTimeout.bind(window);
  const repeat = window.setInterval.bind(window);
  Object.assign(window, {
    setTimeout: (action: () => void, delay = 0, ...rest: unknown[]) =>
      wait(action, delay / speed, ...rest),
    setInterval: (action: () => void, delay = 0, ...rest: unknown[]) =>
      repeat(action, delay / speed, ...rest),
  });
}

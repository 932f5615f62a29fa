import type {Page} from '@playwright/test';

// For journeys of somebody who walks with the simulated phone.

/** The consent to alerts was given long ago. */
export const allowAlerts = (page: Page) => remember(page, ALERT_CONSENT);

/** So were the permissions, and the consent to live position. */
export const allowLivePosition = (page: Page, phoneName?: string) =>
  remember(
    page,
    {
      ...ALERT_CONSENT,
      'permissions/precise-location': 'granted',
      'permissions/nearby-wifi-devices': 'granted',
      'brookvane/livePosition.consent': '"allowed"',
    },
    phoneName,
  );

const ALERT_CONSENT = {
  'brookvane/emergency.consentAcceptedBy': '"student@brookvane.test"',
};

const remember = (page: Page, values: Record<string, string>, phoneName = 'phone') =>
  page.evaluate(
    entries => {
      for (const [name, value] of entries) localStorage.setItem(name, value);
    },
    Object.entries(values).map(([name, value]) => [`${phoneName}/${name}`, value]),
  );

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

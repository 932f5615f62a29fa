import {join} from 'node:path';
import {test as base, type Page} from '@playwright/test';
import {type BackendRole, openSession} from '../backend/accounts/accountState';
import {SAMPLE_ACCOUNTS} from '../backend/accounts/sampleAccounts';
import {addFault, type Fault, type FaultSettings} from '../backend/faults';
import {type RunningServer, startServer} from '../backend/server';
import {WEB_ROOT} from '../scripts/buildWeb';

export {expect} from '@playwright/test';

export type Backend = RunningServer & {
  /** Makes calls of a path go wrong or late; `release()` on the result ends it. */
  fault: (settings: FaultSettings) => Fault;
  lastCode: (email: string) => string;
  /** What the app sent to a path, oldest first. */
  sent: (route: string) => unknown[];
};

type Fixtures = {
  backend: Backend;
  /** Puts a session on the phone, as if the sample account of this role had signed in before. */
  signIn: (role: BackendRole | null, page?: Page) => Promise<void>;
  /** Saves what the page shows once it rests as screenshots/NAME.png, for people to look at. */
  picture: (name: string, page?: Page) => Promise<void>;
};

/** `test.use(REDUCED_MOTION)`: the phone asks for less motion. */
export const REDUCED_MOTION = {contextOptions: {reducedMotion: 'reduce'}} as const;

/** Some screens never rest: those of somebody who walks, or a download. */
const LONGEST_WAIT_FOR_REST = 2000;

/** Each test has its own backend, and so its own accounts, mail and faults. */
export const test = base.extend<Fixtures>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names in it
  backend: async ({}, use) => {
    const server = await startServer({webRoot: process.env.WEB_ROOT ?? WEB_ROOT});
    await use({
      ...server,
      fault: settings => addFault(server.state, settings),
      lastCode: email => {
        const code = server.state.mailbox.lastCodeFor(email);
        if (code === null) throw new Error(`No code was sent to ${email}.`);
        return code;
      },
      sent: route => {
        const [method, path] = route.split(' ');
        return server.state.requests
          .filter(request => request.method === method && request.path === path)
          .map(request => request.body);
      },
    });
    await server.close();
  },

  baseURL: async ({backend}, use) => use(`http://localhost:${backend.port}`),

  // The outdoor map was downloaded long ago; a test of the first start empties this.
  storageState: async ({baseURL}, use) =>
    use({
      cookies: [],
      origins: [
        {
          origin: baseURL!,
          localStorage: [{name: 'phone/offlinePacks/kvu_campus', value: '1'}],
        },
      ],
    }),

  signIn: async ({backend, page: firstPage}, use) =>
    use(async (role, page = firstPage) => {
      const sample = SAMPLE_ACCOUNTS.find(account => account.role === role)!;
      const {accounts, clock} = backend.state;
      const account = [...accounts.byId.values()].find(({email}) => email === sample.email)!;
      const {token} = openSession(accounts, clock, account.id);
      // The app finds the session and fetches the account that belongs to it.
      await page.goto('/favicon.ico');
      await page.evaluate(
        credential => localStorage.setItem('phone/credentials/brookvane-session', credential),
        JSON.stringify({username: 'session', password: token}),
      );
      await page.goto('/');
    }),

  picture: async ({page: firstPage}, use) =>
    use(async (name, page = firstPage) => {
      const take = () => page.screenshot({path: join('screenshots', `${name}.png`)});
      const giveUpAt = Date.now() + LONGEST_WAIT_FOR_REST;
      let last = await take();
      while (Date.now() < giveUpAt) {
        await page.waitForTimeout(300);
        const next = await take();
        if (next.equals(last)) return;
        last = next;
      }
    }),
});

import {buildWeb} from '../scripts/buildWeb';

/** WEB_ROOT names a folder with a build to use as it is. */
export default async function buildApp() {
  if (!process.env.WEB_ROOT) await buildWeb();
}

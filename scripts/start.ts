import {join} from 'node:path';
import {SAMPLE_ACCOUNTS, SAMPLE_PASSWORD} from '../backend/accounts/sampleAccounts';
import {startServer} from '../backend/server';
import {buildWeb, WEB_ROOT} from './buildWeb';
import {startBundler} from './devBundler';

const port = Number(process.env.PORT || 8080);
const isDev = process.argv.includes('--dev');

main().catch(error => {
  const isPortTaken = error?.code === 'EADDRINUSE';
  const command = isDev ? 'npm run dev' : 'npm start';
  console.error(
    isPortTaken ? `Port ${port} is taken. Try: PORT=${port + 1} ${command}` : error.message,
  );
  process.exit(1);
});

async function main() {
  if (!isDev) await buildWeb();
  const bundler = isDev ? startBundler() : null;
  const server = await startServer({
    port,
    webRoot: WEB_ROOT,
    serveWeb: bundler?.forward,
    hasTestControls: true,
    // Phones keep the newest radio map that they have seen, so the backend must know it again.
    archiveFolder: join('build', 'backend'),
    log: console.log,
  });
  if (bundler) server.http.on('upgrade', bundler.forwardSocket);

  const accounts = SAMPLE_ACCOUNTS.map(
    ({role, email}) =>
      `  ${email.padEnd(28)}${role ?? 'no role: the console with built-in alerts'}`,
  );
  console.log(`
Brookvane runs at http://localhost:${port}

Sample accounts, all with the password ${SAMPLE_PASSWORD}:
${accounts.join('\n')}

Codes that would go out by mail are printed here. Ctrl+C stops.
`);
}

import {spawn} from 'node:child_process';
import {type IncomingMessage, request as open, type ServerResponse} from 'node:http';
import type {Duplex} from 'node:stream';
import {copyMapWorker} from './copyMapWorker';

/**
 * Metro with fast refresh. The backend hands it everything that isn't the API's, so that the app
 * and its backend share one address here as they do in the built app.
 */
export function startBundler() {
  copyMapWorker();
  const child = spawn(
    process.execPath,
    ['node_modules/expo/bin/cli', 'start', '--port', '0'],
    // Offline, Expo looks for no newer versions of what the lock file holds.
    {stdio: ['ignore', 'pipe', 'inherit'], env: {...process.env, EXPO_OFFLINE: '1'}},
  );
  // Expo's greeting names the free port that it found, and stays hidden: nobody can sign in there.
  let port: string | undefined;
  child.stdout.setEncoding('utf8').on('data', (text: string) => {
    if (port) process.stdout.write(text);
    else port = text.match(/localhost:(\d+)/)?.[1];
  });
  process.on('exit', () => child.kill());
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit());
  child.on('exit', code => process.exit(code ?? 1));

  const passOn = (request: IncomingMessage) =>
    open({port, method: request.method, path: request.url, headers: request.headers});

  return {
    forward: (request: IncomingMessage, response: ServerResponse) => {
      if (!port) {
        response.writeHead(503, {Refresh: '1'}).end('Starting');
        return;
      }
      const passed = passOn(request);
      passed.on('response', answer => {
        response.writeHead(answer.statusCode ?? 502, answer.headers);
        answer.pipe(response);
      });
      passed.on('error', () => response.destroy());
      request.pipe(passed);
    },

    forwardSocket: (request: IncomingMessage, socket: Duplex, head: Buffer) => {
      if (!port) {
        socket.destroy();
        return;
      }
      const passed = passOn(request);
      passed.on('upgrade', (answer, upstream, firstBytes) => {
        const headers = answer.rawHeaders.map((text, i) => (i % 2 ? `${text}\r\n` : `${text}: `));
        socket.write(`HTTP/1.1 101 Switching Protocols\r\n${headers.join('')}\r\n`);
        socket.write(firstBytes);
        upstream.write(head);
        upstream.pipe(socket).pipe(upstream);
        upstream.on('error', () => socket.destroy());
        socket.on('error', () => upstream.destroy());
      });
      passed.on('error', () => socket.destroy());
      passed.end();
    },
  };
}

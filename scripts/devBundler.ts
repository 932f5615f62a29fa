import {spawn} from 'node:child_process';
import {once} from 'node:events';
import {type IncomingMessage, request as open, type ServerResponse} from 'node:http';
import {createServer} from 'node:net';
import type {Duplex} from 'node:stream';
import {copyMapWorker} from './copyMapWorker';

/**
 * Metro with fast refresh. The backend hands it everything that isn't the API's, so that the app
 * and its backend share one address here as they do in the built app.
 */
export async function startBundler(port: number) {
  // Where it can't listen, Expo only skips its work, and ends as if all were well.
  const probe = createServer().listen(port);
  await once(probe, 'listening');
  await new Promise(resolve => probe.close(resolve));

  copyMapWorker();
  const child = spawn(
    process.execPath,
    ['node_modules/expo/bin/cli', 'start', '--port', String(port)],
    {stdio: ['ignore', 'pipe', 'inherit'], env: {...process.env, EXPO_NO_TELEMETRY: '1'}},
  );
  // Metro's own address has no backend, so people get this one. Without a terminal, Expo also leaves
  // out its QR code and its keys, which are of no use here.
  child.stdout.setEncoding('utf8').on('data', (text: string) => {
    process.stdout.write(text.replaceAll(`localhost:${port}`, `localhost:${port - 1}`));
  });
  process.on('exit', () => child.kill());
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit());
  child.on('exit', code => process.exit(code ?? 1));

  const passOn = (request: IncomingMessage) =>
    open({port, method: request.method, path: request.url, headers: request.headers});

  return {
    forward: (request: IncomingMessage, response: ServerResponse) => {
      const passed = passOn(request);
      passed.on('response', answer => {
        response.writeHead(answer.statusCode ?? 502, answer.headers);
        answer.pipe(response);
      });
      passed.on('error', () => response.writeHead(503).end('Still starting. Reload in a moment.'));
      request.pipe(passed);
    },

    forwardSocket: (request: IncomingMessage, socket: Duplex, head: Buffer) => {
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

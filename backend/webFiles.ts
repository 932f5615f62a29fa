import {readFile, stat} from 'node:fs/promises';
import type {IncomingMessage, ServerResponse} from 'node:http';
import {extname, join, sep} from 'node:path';
import {promisify} from 'node:util';
import {brotliCompress, constants, gzip} from 'node:zlib';

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.mjs': 'text/javascript; charset=utf-8',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};
const COMPRESSED = new Set([
  '.css',
  '.html',
  '.js',
  '.json',
  '.map',
  '.mjs',
  '.svg',
  '.ttf',
  '.wasm',
]);

/** Serves the built web app; an address that is no file opens the app itself. */
export async function serveWebFile(
  webRoot: string,
  request: IncomingMessage,
  response: ServerResponse,
) {
  if (request.method !== 'GET' && request.method !== 'HEAD') return sendText(response, 405);
  const file = await findFile(webRoot, (request.url ?? '/').split('?')[0]);
  if (!file) return sendText(response, 404);

  const type = extname(file.path);
  const encoding = COMPRESSED.has(type) ? encodingFor(request) : 'identity';
  const headers: Record<string, string> = {
    'Content-Type': TYPES[type] ?? 'application/octet-stream',
    // The bundler names these files after their contents, so they never change.
    'Cache-Control': /[.-][0-9a-f]{32}\./.test(file.path)
      ? 'public, max-age=31536000, immutable'
      : 'no-cache',
    ETag: `"${file.version}-${encoding}"`,
    Vary: 'Accept-Encoding',
    'X-Content-Type-Options': 'nosniff',
  };
  if (request.headers['if-none-match'] === headers.ETag) {
    response.writeHead(304, headers).end();
    return;
  }
  const content = await contentOf(file.path, file.version, encoding);
  headers['Content-Length'] = String(content.length);
  if (encoding !== 'identity') headers['Content-Encoding'] = encoding;
  response.writeHead(200, headers).end(request.method === 'HEAD' ? undefined : content);
}

function sendText(response: ServerResponse, status: 404 | 405) {
  const text = status === 404 ? 'Nothing here.' : 'Only for reading.';
  response.writeHead(status, {'Content-Type': 'text/plain; charset=utf-8'}).end(text);
}

async function findFile(webRoot: string, address: string) {
  let path: string;
  try {
    path = join(webRoot, decodeURIComponent(address));
  } catch {
    return null;
  }
  if (!`${path}${sep}`.startsWith(join(webRoot, sep)) || path.includes('\0')) return null;
  return (
    (await fileAt(path)) ?? (extname(path) === '' ? fileAt(join(webRoot, 'index.html')) : null)
  );
}

async function fileAt(path: string) {
  const found = await stat(path).catch(() => null);
  if (!found?.isFile()) return null;
  return {path, version: `${found.size.toString(36)}-${Math.round(found.mtimeMs).toString(36)}`};
}

type Encoding = 'br' | 'gzip' | 'identity';

function encodingFor(request: IncomingMessage): Encoding {
  const accepted = String(request.headers['accept-encoding'] ?? '');
  if (/\bbr\b/.test(accepted)) return 'br';
  return /\bgzip\b/.test(accepted) ? 'gzip' : 'identity';
}

const brotli = promisify(brotliCompress);
const zip = promisify(gzip);

// Compressed once, for all servers of the process. Only the newest version of a file is kept.
const contents = new Map<string, {version: string; content: Promise<Buffer>}>();

function contentOf(path: string, version: string, encoding: Encoding): Promise<Buffer> {
  const key = `${encoding} ${path}`;
  const known = contents.get(key);
  if (known?.version === version) return known.content;
  const content = readFile(path).then(plain => {
    if (encoding === 'identity') return plain;
    if (encoding === 'gzip') return zip(plain);
    return brotli(plain, {params: {[constants.BROTLI_PARAM_QUALITY]: 5}});
  });
  contents.set(key, {version, content});
  content.catch(() => contents.delete(key));
  return content;
}

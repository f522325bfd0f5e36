import type { IncomingMessage, RequestListener } from 'node:http';
import { extname } from 'node:path';
import { FileStore } from './FileStore';

const types: Readonly<Record<string, string>> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.wasm': 'application/wasm',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
};
/** The build has packed what gets smaller by it. Browsers take brotli over secure connections only. */
const packings = { br: '.br', gzip: '.gz' };

/** Whatever gets into the page from outside, only the app's own code runs in it. */
const policyFor = (host: string) =>
  [
    "default-src 'self'",
    "style-src 'self' 'unsafe-inline'",
    // Browsers don't agree whether 'self' stands for sockets, too.
    `connect-src 'self' ws://${host} wss://${host}`,
    // Of the cloud, and of the manuals that it names.
    'img-src * data: blob:',
    'frame-src http: https:',
    "media-src 'self' blob:",
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'none'",
    "frame-ancestors 'none'",
  ].join('; ');

interface ServedFile {
  body: Uint8Array;
  headers: Record<string, string>;
}

/** Serves the built page from its folder. */
export function servedFiles(folder: string): RequestListener {
  const files = new FileStore(folder);

  async function find(request: IncomingMessage): Promise<ServedFile | undefined> {
    const { pathname } = new URL(request.url ?? '/', 'http://host');
    // Pages have no addresses of their own: every path without an ending opens the app.
    const path = extname(pathname) === '' ? 'index.html' : decodeURIComponent(pathname.slice(1));
    const ending = extname(path);
    const headers: Record<string, string> = {
      'Content-Type': types[ending] ?? 'application/octet-stream',
      // Names of assets change with their content.
      'Cache-Control': path.startsWith('assets/') ? 'max-age=31536000, immutable' : 'no-cache',
      ...(ending === '.html' && {
        'Content-Security-Policy': policyFor(request.headers.host ?? ''),
      }),
    };
    const accepted = request.headers['accept-encoding'] ?? '';
    for (const [encoding, suffix] of Object.entries(packings)) {
      const packed = accepted.includes(encoding) ? await files.read(path + suffix) : undefined;
      if (packed) return { body: packed, headers: { ...headers, 'Content-Encoding': encoding } };
    }
    const body = await files.read(path);
    return body && { body, headers };
  }

  return (request, response) => {
    find(request).then(
      (file) => {
        if (file) response.writeHead(200, file.headers).end(file.body);
        else response.writeHead(404).end();
      },
      () => response.writeHead(400).end(),
    );
  };
}

/*
 * Builds the gallery page into a temporary folder and serves it on the local machine until the
 * caller closes it.
 */
import { mkdtemp, rm } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'vite';
import { servedFiles } from '../host/servedFiles';

const ENTRY = 'app/common/gallery/index.html';

/** The shared components' gallery, built like the app itself. */
export async function serveGallery(): Promise<{ address: string; close(): Promise<void> }> {
  const folder = await mkdtemp(join(tmpdir(), 'lights-gallery-'));
  await build({
    logLevel: 'warn',
    build: {
      outDir: folder,
      emptyOutDir: true,
      chunkSizeWarningLimit: 5000,
      rolldownOptions: { input: ENTRY },
    },
  });
  // Port 0 lets the system pick a free one, which is known only once the server listens; the
  // address is therefore read after that event.
  const server = createServer(servedFiles(folder)).listen(0, '127.0.0.1');
  await new Promise((resolve) => server.once('listening', resolve));
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/${ENTRY}`,
    async close() {
      server.close();
      await rm(folder, { recursive: true });
    },
  };
}

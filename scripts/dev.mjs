import { createServer } from 'node:http';
import { install } from './install.mjs';
import { readOptions } from './options.mjs';

/** The app with its sources served as they are: what is changed shows at once. */
export async function run(args) {
  const options = readOptions(args);
  if (!options) return;
  await install({ forTests: true });
  const { createServer: createVite } = await import('vite');
  const server = createServer();
  const vite = await createVite({
    appType: 'spa',
    server: { middlewareMode: true, ws: { server } },
  });
  const { runHost } = await vite.ssrLoadModule('/host/runHost.ts');
  await runHost(options, { build: 'dev', page: vite.middlewares, server });
  console.log('All shared components in all their states: /gallery\n');
}

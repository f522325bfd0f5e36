import { join } from 'node:path';
import { build } from 'vite';
import { ROOT } from './project.mjs';

const folder = process.argv[2];
const common = { root: ROOT, logLevel: 'warn' };
const bundles = Promise.all([
  build({ ...common, build: { outDir: join(folder, 'page'), emptyOutDir: true } }),
  build({
    ...common,
    publicDir: false,
    build: { ssr: 'host/runHost.ts', outDir: join(folder, 'host'), emptyOutDir: true },
  }),
]);
await bundles.catch((error) => {
  console.error(error.message);
  process.exit(1);
});

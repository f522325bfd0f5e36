import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import { build } from 'vite';
import { ROOT } from './project.mjs';

const folder = process.argv[2];
const common = { root: ROOT, logLevel: 'warn' };

/** As small as it gets, which takes too long while a phone waits. */
async function compress(assets) {
  const names = (await readdir(assets)).filter((name) => /\.(css|js|svg)$/.test(name));
  await Promise.all(
    names.map(async (name) => {
      const path = join(assets, name);
      await writeFile(`${path}.br`, await promisify(brotliCompress)(await readFile(path)));
    }),
  );
}

async function buildPage() {
  const outDir = join(folder, 'page');
  await build({ ...common, build: { outDir, emptyOutDir: true } });
  await compress(join(outDir, 'assets'));
}

const bundles = Promise.all([
  buildPage(),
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

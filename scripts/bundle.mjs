/*
 * Bundles the page and the host side by side into the folder named by the first argument, then
 * packs the page's text files. It runs as a program of its own, started by build.mjs, which reads
 * its exit code and output.
 */
import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';
import { build } from 'vite';
import { forFiles, ROOT } from './project.mjs';

const folder = process.argv[2];
const common = { root: ROOT, logLevel: 'warn' };

/** By the ending of the packed file; `host/servedFiles.ts` gives it out. */
const packings = {
  br: promisify(brotliCompress),
  gz: (content) => promisify(gzip)(content, { level: 9 }),
};

/** As small as it gets, which takes too long while a phone waits. */
async function compress(page) {
  // Listed before anything is packed, so no packed file is packed again. Other kinds, such as
  // images, are served as they are.
  const names = (await readdir(page, { recursive: true })).filter((name) =>
    /\.(css|html|js|svg)$/.test(name),
  );
  const pack = async (name) => {
    const path = join(page, name);
    const content = await readFile(path);
    for (const [ending, packed] of Object.entries(packings)) {
      await writeFile(`${path}.${ending}`, await packed(content));
    }
  };
  await forFiles(names, pack);
}

async function buildPage() {
  const outDir = join(folder, 'page');
  await build({ ...common, build: { outDir, emptyOutDir: true } });
  // Only after the build, which empties the folder first.
  await compress(outDir);
}

/**
 * Both can run at once because each empties only its own subfolder.
 */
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
  // A code other than 0 makes build.mjs discard the unfinished folder.
  process.exit(1);
});

import { pathToFileURL } from 'node:url';
import { setFlagsFromString } from 'node:v8';
import { build } from './build.mjs';
import { install } from './install.mjs';
import { readOptions } from './options.mjs';

export async function run(args) {
  const options = readOptions(args);
  if (!options) return;
  await install({ forTests: false });
  const built = await build();
  // The database is WebAssembly. Node.js would compile it once more while it runs, which takes longer than it
  // saves here, and a third of the host's memory.
  setFlagsFromString('--liftoff-only');
  const { runHost } = await import(pathToFileURL(built.host));
  await runHost(options, { build: built.id, page: built.page });
}

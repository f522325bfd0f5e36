import { pathToFileURL } from 'node:url';
import { build } from './build.mjs';
import { install } from './install.mjs';
import { readOptions } from './options.mjs';

export async function run(args) {
  const options = readOptions(args);
  if (!options) return;
  await install({ forTests: false });
  const built = await build();
  const { runHost } = await import(pathToFileURL(built.host));
  await runHost(options, { build: built.id, page: built.page });
}

import { install } from './install.mjs';
import { root } from './project.mjs';

export async function run() {
  await install({ forTests: true });
  const { runnerImport } = await import('vite');
  const { module } = await runnerImport('/bench/main.ts', { root, logLevel: 'warn' });
  await module.printFigures();
}

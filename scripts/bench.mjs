/*
 * Builds the app and a separate bundle of measuring programs, then runs the measurements in a Node
 * process of their own. Names given on the command line choose what is measured; none means
 * everything.
 */
import { randomUUID } from 'node:crypto';
import { rm } from 'node:fs/promises';
import { join } from 'node:path';
import { build } from './build.mjs';
import { install } from './install.mjs';
import { ROOT, runProgram } from './project.mjs';
import { PlainError, step } from './say.mjs';
import { withSource } from './withSource.mjs';

/** Built like the app itself, so that the figures are those of the code that people run. */
async function bundle(folder) {
  // Loaded only here, after run has called install: an import at the top would be resolved before
  // that.
  const { build: bundleWith } = await import('vite');
  await bundleWith({
    root: ROOT,
    logLevel: 'warn',
    publicDir: false,
    build: {
      ssr: true,
      outDir: folder,
      rolldownOptions: {
        input: ['main', 'measureOne', 'largeHome', 'floodingPhone'].map((name) =>
          join(ROOT, 'bench', `${name}.ts`),
        ),
      },
    },
  });
}

/** What can be measured. */
const findNames = () =>
  withSource('/bench/measurements.ts', ({ measurements }) => Object.keys(measurements));

export async function run(wanted) {
  await install({ forTests: true });
  const names = (await findNames()).join(', ');
  if (wanted.includes('--help')) {
    console.log(`npm run bench                measures all that is known of, which takes some minutes
npm run bench -- size rest   measures only that, of ${names}`);
    return;
  }
  // Checked before the build, so that a mistyped name is reported without waiting for it.
  const unknown = wanted.filter((name) => !names.split(', ').includes(name));
  if (unknown.length > 0) {
    throw new PlainError(`Nothing measures ${unknown.join(', ')}. Known: ${names}`);
  }
  const built = await build();
  // The random part keeps runs at the same time from overwriting or removing each other's bundle.
  const folder = join(ROOT, '.cache', `bench-${randomUUID()}`);
  try {
    await step('Building what measures', () => bundle(folder));
    console.log('Measuring, which takes some minutes ...\n');
    const main = [join(folder, 'main.js'), built.page, ...wanted];
    const { code } = await runProgram(process.execPath, main, { shown: true });
    // Passes on the result of the measuring process; unlike process.exit, this still lets the
    // folder be removed below.
    process.exitCode = code;
  } finally {
    await rm(folder, { recursive: true, force: true });
  }
}

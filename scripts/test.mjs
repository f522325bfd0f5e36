import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from './build.mjs';
import { check } from './check.mjs';
import { install } from './install.mjs';
import { runTool } from './project.mjs';
import { countWorkers } from './workers.mjs';

/** Runs the tests, or those whose file names contain one of the texts. */
async function test(names) {
  const folder = await mkdtemp(join(tmpdir(), 'lights-result-'));
  const file = join(folder, 'result.json');
  try {
    const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${file}`];
    const args = ['run', `--maxWorkers=${await countWorkers()}`, ...reporters, ...names];
    const { code } = await runTool('vitest/vitest.mjs', args, { shown: true });
    const result = JSON.parse(await readFile(file, 'utf8').catch(() => '{}'));
    const { numPassedTests: passed = 0, numFailedTests: failed = 0 } = result;
    // A file that doesn't load, or an error that nobody caught, is no failed test but a failure.
    return { passed, failed: code === 0 ? failed : Math.max(failed, 1) };
  } finally {
    await rm(folder, { recursive: true });
  }
}

export async function run(names) {
  await install({ forTests: true });
  // Browser tests build the app before they begin. Where that fails, they say why.
  const building = names.length === 0 ? build().catch(() => undefined) : undefined;
  const checks = await check();
  await building;
  console.log('Running the tests, in a browser too ...');
  const tests = await test(names);
  const failed = checks.failed + tests.failed;
  console.log(`\n${checks.passed + tests.passed} passed, ${failed} failed`);
  if (failed > 0) process.exitCode = 1;
}

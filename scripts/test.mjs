import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { build } from './build.mjs';
import { check } from './check.mjs';
import { install } from './install.mjs';
import { ROOT, runTool } from './project.mjs';
import { countMissing } from './texts.mjs';
import { countWorkers } from './workers.mjs';

/** The names of the failed tests with what went wrong, and files that didn't even load. */
function failuresIn({ testResults = [] }) {
  return testResults.flatMap(({ name, status, message, assertionResults }) => {
    const failed = assertionResults.filter((test) => test.status === 'failed');
    const file = relative(ROOT, name);
    if (failed.length === 0) return status === 'failed' ? [`${file}\n${message}`] : [];
    return failed.map(({ fullName, failureMessages }) => {
      const lines = failureMessages.join('\n').split('\n');
      return [
        `${file}: ${fullName}`,
        ...lines.filter((line) => !line.includes('/node_modules/')),
      ].join('\n');
    });
  });
}

/** Runs the tests that vitest is told of by `args`, and shows what it says or gives it back. */
async function test(args, { workers, shown, env }) {
  const folder = await mkdtemp(join(tmpdir(), 'lights-result-'));
  const file = join(folder, 'result.json');
  try {
    const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${file}`];
    const all = ['run', `--maxWorkers=${workers}`, ...reporters, ...args];
    const { code, output } = await runTool('vitest/vitest.mjs', all, { shown, env });
    const result = JSON.parse(await readFile(file, 'utf8').catch(() => '{}'));
    const { numPassedTests: passed = 0, numFailedTests: failed = 0 } = result;
    // A file that doesn't load, or an error that nobody caught, is no failed test but a failure.
    const failures = failuresIn(result);
    return { passed, failed: code === 0 ? failed : Math.max(failed, 1), failures, output };
  } finally {
    await rm(folder, { recursive: true });
  }
}

/** Runs the checks and all tests. */
async function testAll() {
  const workers = await countWorkers();
  // These tests mostly wait, so that they take hardly any time while browsers keep the cores busy.
  const withoutBrowser = test(['--project=units'], { workers: Math.ceil(workers / 2) });
  // On a terminal, what the checks say would be lost among the tests that are shown.
  const [checks] = await Promise.all([check(), build().catch(() => undefined)]);
  console.log('Running the tests, in a browser too ...');
  // These build the app before they begin. Where that has failed, they say why.
  const inBrowser = await test(['--project=app'], { workers, shown: true });
  const others = await withoutBrowser;
  console.log(others.output);
  // Where a text doesn't even load, the tests have told so.
  const missing = await countMissing().catch(() => 0);
  if (missing > 0) console.log(`Texts to be translated: ${missing}. \`npm run texts\` has them.`);
  return [checks, inBrowser, others];
}

async function testSome(names) {
  const checks = await check();
  console.log('Running the tests ...');
  const env = { ...process.env, LIGHTS_TESTS: 'named' };
  return [checks, await test(names, { workers: await countWorkers(), shown: true, env })];
}

/** Runs the checks and the tests, or those whose file names contain one of the texts. */
export async function run(names) {
  await install({ forTests: true });
  const results = await (names.length === 0 ? testAll() : testSome(names));
  // Once more at the end, since often only the last lines of such a run are kept.
  for (const failure of results.flatMap(({ failures = [] }) => failures))
    console.log(`\n✗ ${failure}`);
  const sum = (count) => results.reduce((total, result) => total + result[count], 0);
  console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`);
  if (sum('failed') > 0) process.exitCode = 1;
}

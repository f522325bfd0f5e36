/*
 * Installs the packages that tests need, then runs the style, structure and type checks side by
 * side and counts those that fail. The install comes first because two of the checks start tools
 * from node_modules. `check` hands back the counts and messages, while `run` turns them into a
 * closing line and an exit code.
 */
import { install } from './install.mjs';
import { runProgram, runTool } from './project.mjs';
import { step } from './say.mjs';

const checks = [
  ['Checking style', () => runTool('@biomejs/biome/bin/biome', ['check', '--error-on-warnings'])],
  ['Checking structure', () => runProgram(process.execPath, ['scripts/structure.mjs'])],
  ['Checking types', () => runTool('typescript/bin/tsc', [])],
];

/** Gives how many of the checks have failed, after showing why, and what these say. */
export async function check() {
  const results = await Promise.all(
    checks.map(async ([text, run]) => ({ text, ...(await step(text, run)) })),
  );
  const failed = results.filter(({ code }) => code !== 0);
  // Printed only once every check has ended, so the outputs of two failed checks don't mix.
  for (const { output } of failed) console.log(output);
  const failures = failed.map(({ text, output }) => `${text}\n${output.trim()}`);
  return { passed: checks.length - failed.length, failed: failed.length, failures };
}

export async function run() {
  await install({ forTests: true });
  const { failed } = await check();
  console.log(failed === 0 ? 'All is well.' : 'What has to be mended stands above.');
  if (failed > 0) process.exitCode = 1;
}

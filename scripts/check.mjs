import { install } from './install.mjs';
import { runProgram, runTool } from './project.mjs';
import { step } from './say.mjs';

const checks = [
  ['Checking style', () => runTool('@biomejs/biome/bin/biome', ['check', '--error-on-warnings'])],
  ['Checking structure', () => runProgram(process.execPath, ['scripts/structure.mjs'])],
  ['Checking types', () => runTool('typescript/bin/tsc', [])],
];

/** Gives how many of the checks have failed, after showing why. */
export async function check() {
  const results = await Promise.all(checks.map(([text, run]) => step(text, run)));
  const failures = results.filter(({ code }) => code !== 0);
  for (const { output } of failures) console.log(output);
  return { passed: checks.length - failures.length, failed: failures.length };
}

export async function run() {
  await install({ forTests: true });
  const { failed } = await check();
  console.log(failed === 0 ? 'All is well.' : 'What has to be mended stands above.');
  if (failed > 0) process.exitCode = 1;
}

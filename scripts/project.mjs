import { spawn } from 'node:child_process';
import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('..', import.meta.url));

/** Runs another program in the project's folder and gives its exit code and all it said. */
export function runProgram(program, args, { shown = false, ...options } = {}) {
  return new Promise((resolve, reject) => {
    const child = spawn(program, args, {
      cwd: ROOT,
      stdio: ['ignore', shown ? 'inherit' : 'pipe', shown ? 'inherit' : 'pipe'],
      ...options,
    });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) {
      stream?.setEncoding('utf8').on('data', (text) => {
        output += text;
      });
    }
    child.on('error', reject);
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}

/** Runs a tool that a package of the project brings. */
export function runTool(path, args, options) {
  return runProgram(process.execPath, [`node_modules/${path}`, ...args], options);
}

/** Systems let a program have some hundred files open. */
const FILES_AT_ONCE = 64;

/** Does the work for each file, and gives the results in their order. */
export async function forFiles(files, work) {
  const results = [];
  for (let start = 0; start < files.length; start += FILES_AT_ONCE) {
    const some = files.slice(start, start + FILES_AT_ONCE);
    results.push(...(await Promise.all(some.map((file) => work(file)))));
  }
  return results;
}

import { type ChildProcess, fork } from 'node:child_process';
import { dirname, join } from 'node:path';

/**
 * Starts another of the programs that the benchmark is made of. It ends with this one at the latest. Its
 * WebAssembly runs as that of the host does, which `scripts/start.mjs` sees to.
 */
export const startBeside = (name: string, ...args: string[]): ChildProcess =>
  fork(join(dirname(process.argv[1] ?? ''), `${name}.js`), args, {
    execArgv: ['--liftoff-only'],
  });

import { availableParallelism, cpus } from 'node:os';
import { setTimeout as pause } from 'node:timers/promises';

const LOOK_MS = 250;

/** How many cores have nothing to do just now. */
async function idleCores() {
  const idleMs = () => cpus().reduce((sum, { times }) => sum + times.idle, 0);
  const before = idleMs();
  const startedAt = performance.now();
  await pause(LOOK_MS);
  return (idleMs() - before) / (performance.now() - startedAt);
}

/**
 * How many tests may run at once. Half of them mostly wait for something, but a browser keeps more than
 * one core busy: with more of them than cores, all take longer together than one after the other.
 */
export async function countWorkers() {
  const cores = availableParallelism();
  return 1 + Math.round((cores + Math.min(await idleCores(), cores)) / 2);
}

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
 * How many tests may run at once. They mostly wait for something, so that there can be more of them
 * than cores; where others need these as well, more would only keep each other waiting.
 */
export async function countWorkers() {
  const cores = availableParallelism();
  return 1 + Math.round(cores / 2 + Math.min(await idleCores(), cores));
}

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
 * How many tests may run at once. Most wait for something now and then, so that there is one more than cores.
 * More would take longer, since a browser keeps several cores busy.
 */
export async function countWorkers() {
  const cores = availableParallelism();
  return 1 + Math.round((cores + Math.min(await idleCores(), cores)) / 2);
}

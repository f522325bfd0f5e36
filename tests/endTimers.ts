import { afterAll } from 'vitest';

/*
 * The app ends with its page, and has no other end. In a test, its page is a file's world: what would still happen
 * later there, such as storing what a light shows, finds half of it gone.
 */
const waiting = new Set<ReturnType<typeof setTimeout>>();
const start = globalThis.setTimeout;

function startCounted(work: (...values: unknown[]) => void, ms?: number, ...values: unknown[]) {
  const timer = start(() => {
    waiting.delete(timer);
    work(...values);
  }, ms);
  waiting.add(timer);
  return timer;
}

globalThis.setTimeout = Object.assign(startCounted, start);
afterAll(() => waiting.forEach(clearTimeout));

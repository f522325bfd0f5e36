/*
 * Checks how `within` counts time in which nothing could run.
 */
import { expect, test } from 'vitest';
import { pause, within } from './waiting';

function standStill(ms: number): void {
  const startedAt = performance.now();
  while (performance.now() - startedAt < ms);
}

test('an answer that came while nothing ran still counts, and one that never comes doesn’t', async () => {
  const answered = within(
    100,
    pause(110).then(() => 'answer'),
  );
  const silent = within(100, new Promise(() => undefined));
  // Both 100 ms limits fire about 100 ms late, so each gets up to 100 ms more, in which the
  // overdue answer arrives.
  standStill(200);
  await expect(answered).resolves.toBe('answer');
  await expect(silent).rejects.toThrow('0:00:00.100000');
});

/*
 * Checks that release removes the entry before it calls the host; removing it afterwards would
 * wipe out the lockChanged event that arrives during the call.
 */
import { expect, test } from 'vitest';
import { remoteLocks } from './RemoteLocks';

test('a lock that another phone takes while it is released here is known to be theirs', async () => {
  const theirs = { note: 'theirs', isTaken: true };
  const { locks, events } = remoteLocks(
    {
      takeLock: async () => undefined,
      releaseLock: async (name) => events.lockChanged(name, theirs),
    },
    () => undefined,
  );
  await locks.take('node', 'ours');
  await locks.release('node');
  expect(locks.all.get('node')).toEqual(theirs);
});

/*
 * Lets two phones use one lock keeper over an in-memory store and checks what each of them is
 * told. The phones are plain objects whose callback records its arguments, so the expectations
 * read the news directly. The first test also builds a second keeper from the same store to play a
 * restart.
 */
import { expect, test } from 'vitest';
import { MemoryPreferences } from '../tests/testPlatform';
import { SharedLocks } from './SharedLocks';

test('what is left to do is known to all, also after a restart, until the lock is released', async () => {
  const store = new MemoryPreferences();
  const locks = new SharedLocks(store);
  const heard: unknown[] = [];
  const phone = (name: string) => ({
    lockChanged: (lock: string, state: object | undefined) => {
      heard.push([name, lock, state]);
    },
  });
  // Reading empties the list, so each expectation covers only the news since the one before.
  const news = () => heard.splice(0);
  const [anna, ben] = [phone('Anna'), phone('Ben')];
  for (const each of [anna, ben]) locks.join(each);
  await locks.take('node', { plays: 2 }, anna);
  // Ben doesn't hold the lock, so this returns early: the news below comes from Anna's take alone.
  await locks.release('node', ben);
  expect(news()).toEqual([
    ['Anna', 'node', { note: { plays: 2 }, isTaken: false }],
    ['Ben', 'node', { note: { plays: 2 }, isTaken: true }],
  ]);
  locks.leave(anna);
  expect(news()).toEqual([['Ben', 'node', { note: { plays: 2 }, isTaken: false }]]);

  // Only notes are stored, not holders, so after the restart the lock is free for both.
  const restarted = new SharedLocks(store, await store.load());
  restarted.join(anna);
  restarted.join(ben);
  expect(news()).toEqual([
    ['Anna', 'node', { note: { plays: 2 }, isTaken: false }],
    ['Ben', 'node', { note: { plays: 2 }, isTaken: false }],
  ]);
  // Without a holder, Ben may release what Anna once took. Only the others are told, so he hears
  // nothing himself.
  await restarted.release('node', ben);
  expect(news()).toEqual([['Anna', 'node', undefined]]);
  expect(await store.load()).toEqual({});
});

test('of two phones that take a lock at once, both know who has it', async () => {
  const locks = new SharedLocks(new MemoryPreferences());
  // As in `RemoteLocks`: each notes its own wish at once, and what it hears behind it.
  const taken = new Map<string, boolean | undefined>();
  const phone = (name: string) => ({
    lockChanged: (_: string, lock: { isTaken: boolean } | undefined) => {
      taken.set(name, lock?.isTaken);
    },
  });
  const [anna, ben] = [phone('Anna'), phone('Ben')];
  for (const each of [anna, ben]) locks.join(each);
  // Each take tells everyone before its first await. Anna's gives Anna false and Ben true, then
  // Ben's gives Anna true and Ben false; the last word counts.
  await Promise.all([locks.take('node', {}, anna), locks.take('node', {}, ben)]);
  expect(Object.fromEntries(taken)).toEqual({ Anna: true, Ben: false });
});

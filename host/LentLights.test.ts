/*
 * Checks what phones hear about a borrowed light as they join, leave, borrow and give back. The
 * phones merely record what they are told. What a light needs outlives a restart, but who uses it
 * does not.
 */
import { expect, test } from 'vitest';
import { MemoryPreferences } from '../tests/testPlatform';
import { LentLights } from './LentLights';

test('what a light needs is known to all, also after a restart, until it was given back', async () => {
  const store = new MemoryPreferences();
  const lights = new LentLights(store);
  const heard: unknown[] = [];
  const phone = (name: string) => ({
    lightLent: (device: string, light: object | undefined) => {
      heard.push([name, device, light]);
    },
  });
  // Empties the list, so each expectation sees only what came since the one before.
  const news = () => heard.splice(0);
  const [anna, ben] = [phone('Anna'), phone('Ben')];
  for (const each of [anna, ben]) lights.join(each);
  await lights.borrow('node', '1,2', anna);
  // Has no effect and tells nobody, because the other phone is still using the light.
  await lights.giveBack('node', ben);
  expect(news()).toEqual([
    ['Anna', 'node', { own: '1,2', isTaken: false }],
    ['Ben', 'node', { own: '1,2', isTaken: true }],
  ]);
  // Ends the use but not the need, so the remaining phone still learns what to restore.
  lights.leave(anna);
  expect(news()).toEqual([['Ben', 'node', { own: '1,2', isTaken: false }]]);

  const restarted = new LentLights(store, await store.load());
  restarted.join(anna);
  restarted.join(ben);
  expect(news()).toEqual([
    ['Anna', 'node', { own: '1,2', isTaken: false }],
    ['Ben', 'node', { own: '1,2', isTaken: false }],
  ]);
  // Nobody uses the light since the restart, so any phone may give it back. Only the others are
  // told.
  await restarted.giveBack('node', ben);
  expect(news()).toEqual([['Anna', 'node', undefined]]);
  expect(await store.load()).toEqual({});
});

test('of two phones that borrow a light at once, both know who has it', async () => {
  const lights = new LentLights(new MemoryPreferences());
  // As in `RemoteLentLights`: each notes its own wish at once, and what it hears behind it.
  const taken = new Map<string, boolean | undefined>();
  const phone = (name: string) => ({
    lightLent: (_: string, light: { isTaken: boolean } | undefined) => {
      taken.set(name, light?.isTaken);
    },
  });
  const [anna, ben] = [phone('Anna'), phone('Ben')];
  for (const each of [anna, ben]) lights.join(each);
  // Each call tells both phones before it first waits. The first phone hears false, then true; the
  // second hears true, then false, and the last word counts.
  await Promise.all([lights.borrow('node', '', anna), lights.borrow('node', '', ben)]);
  expect(Object.fromEntries(taken)).toEqual({ Anna: true, Ben: false });
});

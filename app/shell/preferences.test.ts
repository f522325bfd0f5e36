/*
 * Exercises settings over a store in memory: values of each type survive a second load, unfit or
 * absent ones give the default, and readers hear of a change before the store has answered.
 */
import { reaction } from 'mobx';
import { describe, expect, it } from 'vitest';
import { MemoryPreferences } from '../../tests/testPlatform';
import { Preferences, preference } from './preferences';

describe('preference', () => {
  it('keeps a value of each type', async () => {
    const store = new MemoryPreferences();
    const written = await Preferences.load(store);
    await preference('a', 'boolean', false, written).set(true);
    await preference('b', 'integer', 0, written).set(5);
    await preference('c', 'number', 0, written).set(0.5);
    await preference('d', 'string', '', written).set('Shelf');
    await preference('e', 'strings', [], written).set(['red', 'green']);

    // A second `Preferences` has a map of its own, so these values must have come through the
    // store.
    const read = await Preferences.load(store);
    expect(preference('a', 'boolean', false, read).get()).toBe(true);
    expect(preference('b', 'integer', 0, read).get()).toBe(5);
    expect(preference('c', 'number', 0, read).get()).toBe(0.5);
    expect(preference('d', 'string', '', read).get()).toBe('Shelf');
    expect(preference('e', 'strings', [], read).get()).toEqual(['red', 'green']);
  });

  it('gives its default for a value of another type, and when nothing is stored', () => {
    const preferences = new Preferences(new MemoryPreferences(), { speed: 'fast' });
    const speed = preference('speed', 'integer', 3, preferences);
    // 'fast' is no safe integer, so `get` passes it over and answers 3.
    expect(speed.get()).toBe(3);
    speed.set(7);
    // Setting `undefined` deletes the key, so the 7 is gone and the default holds again.
    speed.set(undefined);
    expect(speed.get()).toBe(3);
  });

  it('tells its readers of a change before it is stored', () => {
    const preferences = new Preferences({
      load: async () => ({}),
      // This promise never settles: whatever the reader sees can't have waited for the store.
      set: () => new Promise(() => {}),
    });
    const name = preference('name', 'string', 'none', preferences);
    const seen: string[] = [];
    // A reaction doesn't report the value it starts with, which is why 'none' is missing from
    // `seen`.
    const stop = reaction(
      () => name.get(),
      (value) => seen.push(value),
    );
    name.set('Desk');
    stop();
    expect(seen).toEqual(['Desk']);
  });
});

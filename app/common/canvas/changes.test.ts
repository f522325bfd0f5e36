/*
 * Checks that a change found by `changeFrom` turns the old value into the new one when
 * `withChange` applies it. The table goes through the kinds of change, and the other tests see to
 * it that no more is told than needed. All share `old`, so none may alter it.
 */
import { expect, test } from 'vitest';
import { changeFrom, withChange } from './changes';

const red = { name: 'red', pixels: Uint8Array.of(255, 0, 0, 255, 0, 0) };
const text = { name: 'text', words: 'Open', places: [1, 2, 3], blend: undefined };
const old = { title: 'Shop', layers: [red, text], size: { width: 2, height: 1 } };

/**
 * Differs from the pixels of `red` only at index 4.
 */
const inOneByte = Uint8Array.of(255, 0, 0, 255, 9, 0);
const added = { name: 'new', pixels: new Uint8Array(6) };

test.each<[what: string, next: unknown]>([
  ['a field', { ...old, title: 'Bar' }],
  ['a field more and one less', { title: 'Shop', layers: old.layers, speed: 1 }],
  ['some pixels', { ...old, layers: [{ ...red, pixels: inOneByte }, text] }],
  ['the size of a picture', { ...old, layers: [{ ...red, pixels: new Uint8Array(3) }, text] }],
  ['another order', { ...old, layers: [text, red] }],
  ['a layer in front', { ...old, layers: [added, ...old.layers] }],
  ['a layer less', { ...old, layers: [text] }],
  ['the same layer twice', { ...old, layers: [red, red, text] }],
  ['plain numbers', { ...old, layers: [red, { ...text, places: [1, 2] }] }],

  ['everything', 'gone'],
])('a document changes by what is told of it: %s', (_, next) => {
  const before = structuredClone(old);
  const change = changeFrom(old, next);
  expect(change).toBeDefined();
  // A worker gets its letters as structured clones, so a change has to work without sharing
  // objects with the sender.
  const told = structuredClone(change);
  expect(told && withChange(before, told)).toEqual(next);
  expect(before).toEqual(old);
});

test('what looks the same isn’t told', () => {
  // The clone shares no object with `old`, so equality has to be found by content, all the way
  // down.
  expect(changeFrom(old, structuredClone(old))).toBeUndefined();
});

test('of a large picture only the changed pixels are told, and all else stays the same object', () => {
  const before = structuredClone(old);
  const next = { ...old, layers: [{ ...red, pixels: inOneByte }, text] };
  const change = changeFrom(old, next);
  expect(JSON.stringify(change)).toContain('"numbers":{"0":9},"from":4');
  const after = change && (withChange(before, change) as typeof old);
  // An unchanged layer is told as its old place, here 1, and taken from there.
  expect(after?.layers[1]).toBe(before.layers[1]);
  expect(after?.size).toBe(before.size);
  expect(after?.layers[0]).not.toBe(before.layers[0]);
});

/*
 * Plays the life of commands against small records and checks what those records show. The first
 * test sends, confirms and loses changes in varying order and compares the shown level after every
 * step. The second asks whether a report contradicts a change, which depends on send times and on
 * later changes to the same field.
 */
import { observable } from 'mobx';
import { expect, it } from 'vitest';
import { type Change, edit, PendingChanges } from './PendingChanges';

type Step = ['send', number] | ['taken', number] | ['lost', number];

/** What the light shows after each step; every value is sent once. */
it.each<[string, Step[], number[]]>([
  [
    'taken',
    [
      ['send', 1],
      ['taken', 1],
    ],
    [1, 1],
  ],
  [
    'lost',
    [
      ['send', 1],
      ['lost', 1],
    ],
    [1, 0],
  ],
  [
    'a drag whose end is lost',
    [
      ['send', 1],
      ['send', 2],
      ['taken', 1],
      ['lost', 2],
    ],
    [1, 2, 2, 1],
  ],
  [
    'a drag whose middle is lost',
    [
      ['send', 1],
      ['send', 2],
      ['lost', 1],
      ['taken', 2],
    ],
    [1, 2, 2, 2],
  ],
  [
    'the newer is lost first',
    [
      ['send', 1],
      ['send', 2],
      ['lost', 2],
      ['taken', 1],
    ],
    [1, 2, 1, 1],
  ],
  [
    'the newer is taken first',
    [
      ['send', 1],
      ['send', 2],
      ['taken', 2],
      ['lost', 1],
    ],
    [1, 2, 2, 2],
  ],
  [
    'all lost',
    [
      ['send', 1],
      ['send', 2],
      ['lost', 1],
      ['lost', 2],
    ],
    [1, 2, 2, 0],
  ],
])('shows the newest change until it is known to be lost: %s', (_, steps, shown) => {
  const light = observable({ level: 0 });
  const changes = new PendingChanges();
  const sent = new Map<number, Change>();
  const levels: number[] = [];
  for (const [what, level] of steps) {
    // Sending writes the level at once; the change is kept under its level so that a later step
    // can confirm or lose exactly that one.
    if (what === 'send') sent.set(level, changes.begin([edit(light, { level })]));
    else if (what === 'taken') changes.settle(sent.get(level) as Change);
    else changes.withdraw(sent.get(level) as Change);
    // Steps that alter nothing count too: once 2 is taken, 1 is no longer waiting, so losing 1
    // still shows 2.
    levels.push(light.level);
  }
  expect(levels).toEqual(shown);
});

it('misses nothing that has been asked otherwise since, though a report may cross that', () => {
  const light = observable({ loops: false, speed: 1 });
  const changes = new PendingChanges();
  const loop = changes.begin([edit(light, { loops: true })]);
  const faster = changes.begin([edit(light, { speed: 2 })]);
  // Without a time a change counts as not yet sent, and no report could contradict it.
  for (const change of [loop, faster]) change.sentAt = 1;
  changes.begin([edit(light, { loops: false })]);
  const told = new Map([[light, { loops: false, speed: 1 }]]);
  // `loops` was asked for again, so nothing of the first change is left to compare.
  expect(changes.isContradicted(loop, told, 2)).toBe(false);
  // `speed` still reads 1, its value from before the change to 2.
  expect(changes.isContradicted(faster, told, 2)).toBe(true);
});

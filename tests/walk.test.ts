/*
 * Takes seven planned walks through the app and expects no flaws from any. The seed and the
 * choices given here settle each walk.
 */
import { expect, test } from 'vitest';
import { openApp } from './openApp';
import { type Walk, walkOf } from './walk/plan';
import { takeWalk } from './walk/walk';

/** `npm run walk` takes others, and repeats one that fails here by its seed and its first words. */
const walks = [
  walkOf(1, { kind: 'strip', company: 'both', errand: 'play', event: 'nothing' }),
  walkOf(2, { kind: 'scene', company: 'alone', errand: 'play', event: 'nothing' }),
  walkOf(3, { kind: 'matrix', company: 'phone', errand: 'play', event: 'nothing' }),
  walkOf(4, { kind: 'car', company: 'alone', errand: 'play', event: 'nothing' }),
  walkOf(5, { kind: 'channels', company: 'alone', errand: 'play', event: 'remote' }),
  walkOf(6, { kind: 'scene', company: 'group', errand: 'play', event: 'looking' }),
  walkOf(7, { kind: 'pirrel', company: 'alone', errand: 'set', event: 'nothing' }),
];

/**
 * No walk above gives `user`, so `walkOf` draws it from the seed, and the words have to tell it
 * too.
 */
const wordsOf = ({ seed, kind, company, errand, event, user }: Walk) =>
  `--seed ${seed} --kind ${kind} --company ${company} --errand ${errand} --event ${event} --user ${user}`;

test('whatever people touch, pages show what the lights do, and nothing else changes', async () => {
  // The walks run side by side. Each list of flaws stands next to its walk's words, so a failure
  // shows at once which walks went wrong.
  const outcomes = await Promise.all(
    walks.map(async (walk) => [wordsOf(walk), (await takeWalk(walk, openApp)).flaws]),
  );
  expect(outcomes).toEqual(walks.map((walk) => [wordsOf(walk), []]));
});

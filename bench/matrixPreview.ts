/*
 * Times how long a virtual matrix takes to receive its last preview after a finger has stopped on
 * a slider. The matrix joins the virtual network first, and the app is led to the settings of a
 * wave effect. Each round drags the slider to its left end, then watches the messages that the
 * matrix has recorded. The slowest round becomes the figure, so a single late preview decides it.
 */
import { setTimeout as pause } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { openPageOf } from '../tests/openPageOf';
import { touchable } from '../tests/touchable';
import { goTo } from '../tests/ways';
import { withApp } from '../tests/withApp';
import { voskerMatrix } from '../virtual/controllers/models';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import type { VirtualHome } from '../virtual/VirtualHome';
import type { Measurement } from './Figure';

/** The largest one. */
const panel = { width: 32, height: 32 };
/** A matrix on a usual Wi-Fi says that it has got a kilobyte. */
const ANSWER_MS = 5;
/** Nothing more comes by then. */
const QUIET_MS = 2500;
const LONGEST_MS = 30_000;
const DRAGS = 5;
const MOVES = 60;
const MOVE_EVERY_MS = 16;

/** Has a matrix show an effect with cycles of minutes, which take as long to draw as to send. */
export const measureMatrixPreview: Measurement = async () => {
  const matrix = voskerMatrix({ name: 'Wall', ...panel });
  matrix.delayMs = ANSWER_MS;
  const lights = async ({ lan }: VirtualHome) => {
    await lan.plugIn(matrix);
    return [matrix];
  };
  const times = await withApp(process.argv[2] ?? '', { lights }, async (app) => {
    const { page } = app;
    await openPageOf(page, matrix, 'Creative');
    await goTo(['/scene_pre_creation', 'Creative', 'All effects'], app);
    await goTo(['/scene_template', /^Animation/, 'Wave', 'Wave', 'Adjust', 'Wave width'], app);
    const all: number[] = [];
    for (let drag = 0; drag < DRAGS; drag += 1) {
      const stoppedAt = await dragToLeastWidth(page);
      const giveUpAt = stoppedAt + LONGEST_MS;
      // The pause comes before the check, so even a preview that is already there gets the quiet
      // time in which a later one can replace it.
      do await pause(QUIET_MS);
      while (lastShownAt(matrix) < stoppedAt && Date.now() < giveUpAt);
      // With a finger that stopped at 10 000 and a last preview at 10 400, this adds 400. If the
      // last preview is still older than the stop, the round counts as the full 30 000.
      all.push(lastShownAt(matrix) < stoppedAt ? LONGEST_MS : lastShownAt(matrix) - stoppedAt);
    }
    return all;
  });
  return [
    {
      what: 'from a finger that stops to the preview on a matrix, whatever is set',
      value: `at most ${Math.max(...times).toFixed(0)} ms`,
      aim: 'at most 1000 ms',
    },
  ];
};

const lastShownAt = (matrix: VirtualController) =>
  matrix.receivedOf('previewRecScene').at(-1)?.at ?? Number.NaN;

/** Gives when the finger came to its last place. */
async function dragToLeastWidth(page: Page): Promise<number> {
  const slider = page
    .getByRole('slider', { name: 'Wave width' })
    .and(touchable(page))
    .locator('..');
  // A trial click taps nothing, but waits until the slider is visible, at rest and reachable, so
  // that the box is measured in its final place.
  await slider.click({ trial: true });
  const box = await slider.boundingBox();
  if (!box) throw new Error('There is no slider for the width of the wave');
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', share = 0) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints:
        type === 'touchEnd' ? [] : [{ x: box.x + share * box.width, y: box.y + box.height / 2 }],
    });
  await touch('touchStart', 0.8);
  let stoppedAt = 0;
  for (let move = 1; move <= MOVES; move += 1) {
    await pause(MOVE_EVERY_MS);
    // Taken before the move is sent, so its delivery is part of the measured time. After the loop
    // it holds the time of the last move, not that of the lift.
    stoppedAt = Date.now();
    // From 0.8 of the width down to its left edge: move 30 is at 0.4, move 60 at 0.
    await touch('touchMove', 0.8 * (1 - move / MOVES));
  }
  await touch('touchEnd');
  return stoppedAt;
}

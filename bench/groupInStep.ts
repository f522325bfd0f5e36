/*
 * Puts five strips into a group, draws a spiral on the group's color wheel and measures how far
 * apart the strips hear of the same color. Each strip's `setSolidColor` commands become a map from
 * color to arrival time. Colors found in all five maps are compared, and the largest and the
 * middle spread are reported, with the share of colors that got that far.
 */
import type { Page } from 'playwright-core';
import { makeGroup, row } from '../tests/makeGroup';
import { press } from '../tests/openLight';
import { touchable } from '../tests/touchable';
import { withApp } from '../tests/withApp';
import { tarnelStrip } from '../virtual/controllers/models';
import type { VirtualHome } from '../virtual/VirtualHome';
import type { Measurement } from './Figure';

const MOVES = 200;
/** Until the page has come and stands still. */
const SETTLED_MS = 1000;

/** From the first to the last member of a group that hears of the same color, while a finger moves. */
export const measureGroupInStep: Measurement = async () => {
  const strips = ['One', 'Two', 'Three', 'Four', 'Five'].map((name) => tarnelStrip({ name }));
  const lights = async ({ lan }: VirtualHome) => {
    for (const strip of strips) await lan.plugIn(strip);
    return strips;
  };
  return withApp(process.argv[2] ?? '', { lights }, async ({ page }) => {
    await page.getByRole('button', { name: 'Five: power' }).waitFor();
    await makeGroup(
      page,
      'Room',
      strips.map(({ name }) => name),
    );
    await row(page, 'Room').click();
    await press(page, 'Solid');
    await roamTheWheel(page);

    // The arguments are joined into text because a map compares arrays by identity: two arrays of
    // 255 and 0 would be two keys, while "255,0" is one. A color that comes twice to the same
    // strip keeps its later time.
    const heard = strips.map(
      (strip) =>
        new Map(strip.receivedOf('setSolidColor').map(({ args, at }) => [args.join(), at])),
    );
    const colors = new Set(heard.flatMap((times) => [...times.keys()]));
    // A light that is busy leaves colors out, and shows the next one.
    const common = [...colors].filter((color) => heard.every((times) => times.has(color)));
    // The spread is the latest arrival minus the earliest: 100, 104, 103, 110 and 101 give 10 ms.
    // The cast holds because `common` contains only colors that each map has.
    const delays = common
      .map((color) => heard.map((times) => times.get(color) as number))
      .map((times) => Math.max(...times) - Math.min(...times))
      .sort((one, other) => one - other);
    // `colors` also holds those that only one strip has heard, so 150 common ones among 200 give
    // 75 %.
    const share = Math.round((100 * common.length) / colors.size);
    return [
      {
        what: 'a color under a finger from the first to the last of 5 lights in a group',
        value: `${delays.at(-1)} ms (half within ${delays[delays.length >> 1]} ms; ${share} % reach all)`,
        aim: 'at most 30 ms',
      },
    ];
  });
};

/** Outwards in a spiral, so that no color comes twice. */
async function roamTheWheel(page: Page): Promise<void> {
  const wheel = page
    .getByRole('group', { name: 'Color', exact: true })
    .and(touchable(page))
    .first();
  await wheel.waitFor();
  // The box below is read once for the whole spiral, so the wheel must have stopped moving by
  // then.
  await page.waitForTimeout(SETTLED_MS);
  const box = await wheel.boundingBox();
  if (!box) throw new Error('There is no color wheel');
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove', share: number) => {
    // The radius grows from 20 % to 90 % of half the width, and the angle makes three full turns.
    // Halfway, at a share of 0.5, the finger is at 55 % and 3π, which is straight to the left of
    // the center.
    const radius = (box.width / 2) * (0.2 + 0.7 * share);
    const angle = share * 6 * Math.PI;
    const x = box.x + box.width / 2 + radius * Math.cos(angle);
    const y = box.y + box.height / 2 + radius * Math.sin(angle);
    return session.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] });
  };
  await touch('touchStart', 0);
  // Begins at 1 because the touch has already started at share 0. Each movement waits until the
  // browser has answered the one before.
  for (let move = 1; move <= MOVES; move += 1) await touch('touchMove', move / MOVES);
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

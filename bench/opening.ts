/*
 * Two measurements of the time between a tap and the painted page it opens, one for a light's card
 * and one for an effect. Each brings the app to the place where the tap happens and hands
 * `openingTimes` the element to tap, a sign that the page is there, and a way back. That way back
 * has to end where the first tap began, as the tap is repeated.
 */
import { goBack } from '../tests/goBack';
import { touchable } from '../tests/touchable';
import { goTo } from '../tests/ways';
import { withApp } from '../tests/withApp';
import { tarnelStrip } from '../virtual/controllers/models';
import type { VirtualHome } from '../virtual/VirtualHome';
import type { Measurement } from './Figure';
import { openingTimes, SLOWER } from './openingTimes';
import { withPanel } from './withPanel';

/** The card of a light, until the first picture of its page with its name. */
export const measureOpening: Measurement = () =>
  withApp(process.argv[2] ?? '', { lights }, async ({ page }) => {
    await page.getByRole('button', { name: 'Strip: power' }).waitFor();
    // A name given as text also matches longer ones such as "Strip: power", hence the first button
    // of the list.
    const value = await openingTimes({
      page,
      tapped: page.getByRole('list').getByRole('button', { name: 'Strip' }).first(),
      sign: { element: 'h1', text: 'Strip' },
      goBack: async () => {
        await goBack(page);
        await page.getByRole('button', { name: 'OK' }).click();
      },
    });
    return [
      {
        what: `tap on a card until its page is painted, ${SLOWER} times slower`,
        value,
        aim: 'at most 250 ms',
      },
    ];
  });

/** An effect of the gallery, until it can be edited. */
export const measureOpeningDocument: Measurement = () =>
  withPanel(async (app) => {
    const { page } = app;
    await goTo(['/scene_pre_creation/effects', /^Animation/], app);
    const value = await openingTimes({
      page,
      tapped: page.getByRole('button', { name: 'Grid', exact: true }).and(touchable(page)),
      sign: { element: 'button', text: 'REC' },
      // Runs after each opening, the last one included, and repeats the steps from above after
      // "Back".
      goBack: () => goTo(['/scene_pre_creation/effects', 'Back', /^Animation/], app),
    });
    return [
      {
        what: `tap on an effect until it can be edited, ${SLOWER} times slower`,
        value,
        aim: 'at most 500 ms',
      },
    ];
  });

async function lights({ lan }: VirtualHome) {
  const strip = tarnelStrip({ name: 'Strip' });
  await lan.plugIn(strip);
  return [strip];
}

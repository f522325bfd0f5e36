/*
 * Stops and starts the host under an open page and checks what the user still sees and can touch.
 * While the host is away, a message shows and taps are blocked; once it is back, the page
 * recovers, by loading again where code is missing or the version is new, and returns to the light
 * or group that was open. The last test has two pages compete for one host.
 */
import { expect, test } from 'vitest';
import { messages } from '../app/l10n/messages';
import { tarnelStrip } from '../virtual/controllers/models';
import { lightHeading } from './addingLights';
import { row } from './makeGroup';
import { openApp } from './openApp';
import { openTab, press } from './openLight';
import { openPageOf } from './openPageOf';
import { touchable } from './touchable';

test('an open page survives a restart of its host', async () => {
  const { page, stopHost, startHost } = await openApp({ lights: ({ lan }) => lan.controllers });
  const lost = page.getByText(messages.hostLost);
  const light = page.getByRole('listitem').getByRole('button').first();
  await light.waitFor();
  expect(await lost.isVisible()).toBe(false);
  await stopHost();
  await lost.waitFor();
  const usable = light.and(touchable(page));
  // The light is still in the document here, but nothing on it can be touched while the message
  // shows.
  expect(await usable.count(), 'A tap would be lost').toBe(0);
  await startHost();
  await lost.waitFor({ state: 'hidden' });
  await usable.waitFor();
});

test.each(['light', 'group'])(
  'what the page of a %s lost with its host is there when the host is back',
  async (kind) => {
    const shelf = tarnelStrip({ name: 'Shelf' });
    const { page, home, stopHost, startHost, reload } = await openApp({
      lights: () => [shelf],
      ...(kind === 'group' && { groups: { Room: [shelf] } }),
    });
    await home.lan.plugIn(shelf);
    const name = kind === 'group' ? 'Room' : 'Shelf';
    let lose: () => void = () => undefined;
    const isLost = new Promise<void>((resolve) => {
      lose = resolve;
    });
    const late = '**/assets/MusicView*.js';
    // Holds the request for the Music code open until the test calls lose, then aborts it. The
    // route has to be in place before the reload that makes the page ask for this code.
    await page.route(late, (route) => isLost.then(() => route.abort()));
    await reload();
    if (kind === 'group') {
      await press(page, 'Groups');
      await row(page, 'Room').click();
    } else {
      await openPageOf(page, shelf);
    }
    await lightHeading(page, name).waitFor();
    // Listens before lose is called, or the failure could pass unnoticed. The host is stopped
    // first, so the code is lost while nobody can deliver it again.
    const failed = page.waitForEvent('requestfailed', (request) => request.url().includes('Music'));
    await stopHost();
    lose();
    await failed;
    await page.getByText(messages.hostLost).waitFor();
    expect(await lightHeading(page, name).isVisible()).toBe(true);
    // Without this, the request would be aborted again after the restart and Music could not open.
    await page.unroute(late);
    await startHost();
    await page.waitForEvent('load');
    await lightHeading(page, name).waitFor();
    await openTab(page, 'Music');
    await page.getByRole('button', { name: 'In-built microphone' }).waitFor();
  },
);

test('who is on the page of a group finds it again after a new version has come', async () => {
  const shelf = tarnelStrip({ name: 'Shelf' });
  const { page, stopHost, startHost } = await openApp({
    lights: async ({ lan }) => {
      await lan.plugIn(shelf);
      return [shelf];
    },
    groups: { Room: [shelf] },
  });
  await press(page, 'Groups');
  await row(page, 'Room').click();
  await lightHeading(page, 'Room').waitFor();
  // Awaited only after the restart but registered before it, so a quick load is not missed. The
  // test itself never reloads.
  const isNew = page.waitForEvent('load');
  await stopHost();
  await startHost('newer');
  await isNew;
  await lightHeading(page, 'Room').waitFor();
});

test('a second page takes over, and the first can take back', async () => {
  const { page: first, openSecondPage } = await openApp();
  const second = await openSecondPage();
  const takeBack = { name: messages.useHere };
  await first.getByRole('button', takeBack).click();
  // The button shows on the page that has lost the host, so it has to appear here and vanish from
  // the first page.
  await second.getByRole('button', takeBack).waitFor();
  await first.getByRole('button', takeBack).waitFor({ state: 'hidden' });
});

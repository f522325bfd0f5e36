// @vitest-environment happy-dom
import { runInAction } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import { homeWith } from '../../tests/homeWith';
import { tarnelStrip, voskerMatrix } from '../../virtual/controllers/models';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { pause } from '../base/waiting';
import type { AdvertisedStatus } from '../device/records/AdvertisedStatus';
import { lastConnectedDevice } from '../light/connect/rememberTarget';
import { placeOf } from '../light/placeOf';
import { homePage } from '../shell/pages/page';
import { connectLastLight } from './connectLastLight';
import { openFirstPage } from './openFirstPage';
import { introShown } from './startModule';

/**
 * Sets up a home with this light and remembers it as the one connected last. The home ends with
 * the test, also when that fails.
 */
async function startWith(light: VirtualController) {
  const home = await homeWith(light);
  onTestFinished(() => home.lifetime.end());
  await lastConnectedDevice.set(light.code);
  return home;
}

test('the app begins with the light of last time, which nobody sees coming', async () => {
  const { pages } = await startWith(tarnelStrip());
  await introShown.set(true);
  // A slow phone takes longer than people wait for the home page's lights.
  const readLists = vi.fn();
  // The lists take 500 ms to come. That `readLists` has run by the next line shows that
  // `openFirstPage` waited for them.
  await openFirstPage(pages, pause(500).then(readLists));
  expect(readLists).toHaveBeenCalled();
  expect(pages.pages.map(({ path, entrance }) => [path, entrance])).toEqual([
    [homePage.path, 'fade'],
    ['/tarnel', 'behind'],
  ]);
});

test('a light that doesn’t answer leaves people at home, also when it is back later', async () => {
  const strip = tarnelStrip();
  const { pages, lan, parts } = await startWith(strip);
  await lan.unplug(strip);
  const device = parts.manager.find(strip.code) ?? expect.fail();
  // The search ends at once for a light that still counts as online, so the start has to wait
  // until the loss is noticed.
  await vi.waitFor(() => expect(device.isOnline).toBe(false), { timeout: 20_000 });
  await introShown.set(true);
  await openFirstPage(pages, Promise.resolve());
  expect(pages.currentPath).toBe(homePage.path);
  // The search was given up with the first page, so a light that comes back now has nothing left
  // that would open its page.
  await lan.plugIn(strip);
  await expect.poll(() => device.isOnline).toBe(true);
  expect(pages.currentPath).toBe(homePage.path);
});

test('who taps on the launch screen is at home at once', async () => {
  await startWith(tarnelStrip());
  // Not awaited on purpose: with no work kept from before, the call runs without a break until it
  // listens for `pointerdown`. The event on the next line thus finds its listener and aborts the
  // waiting.
  const connected = connectLastLight();
  dispatchEvent(new Event('pointerdown'));
  expect(await connected).toBeUndefined();
});

test('nobody is taken to a light who has left it, nor to one that isn’t meant to', async () => {
  const { pages } = await startWith(tarnelStrip());
  // An empty place still counts as a place: people were somewhere, and it wasn't the page of this
  // light. Only `undefined` means that nothing is known.
  expect(await connectLastLight('')).toBeUndefined();
  // They were with a group of such strips.
  expect(await connectLastLight(placeOf({ path: '/tarnel', properties: {} }))).toBeUndefined();
  // With no place given, the light's page may open. Its place then serves as the one people come
  // from, and as it matches the light, the next call gives a function again.
  (await connectLastLight())?.();
  expect(await connectLastLight(placeOf(pages.top ?? expect.fail()))).toBeDefined();
  // No place is known here either, so it depends on the model's `supportAutoConnect` feature
  // whether the light opens by itself.
  await startWith(voskerMatrix());
  expect(await connectLastLight()).toBeUndefined();
});

// The light is there and can be connected, but its page would go on with the update at once. That
// is looked at only when the page is about to open, so the test calls the function it got and then
// checks that no page came.
test('the start doesn’t go on with an update that was left halfway', async () => {
  const strip = tarnelStrip();
  const { pages, parts } = await startWith(strip);
  const device = parts.manager.find(strip.code) ?? expect.fail();
  runInAction(() => {
    device.status = { bootMode: true } as AdvertisedStatus;
  });
  (await connectLastLight())?.();
  // Leaves time for a page that would open a moment later; without it, the check could pass too
  // early.
  await pause(100);
  expect(pages.pages).toEqual([]);
});

/*
 * Plays firmware updates through the app in a browser page, with virtual lights placed near a
 * virtual phone and a virtual cloud that holds the releases. The two opening helpers build that
 * home, one with a single light and the other with a car whose leader knows a door lamp. A light's
 * `waitsForFirmware` is the state the tests turn on: an update sets it, or a test sets it to stand
 * for a light left in its loader. The pace of an update is steered with `writeMs`, and its result
 * is checked by comparing the light's memory with the released image.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { carLamp, sceneStrip } from '../virtual/controllers/models';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { openApp } from './openApp';
import { press, slider } from './openLight';
import { openPageOf } from './openPageOf';
import { says } from './says';

/** The home page with a light near the phone, for which there is new firmware. */
async function openHomeOf(light: VirtualController, ...others: VirtualController[]) {
  const app = await openApp({ lights: () => [light, ...others] });
  for (const other of others) app.home.radio.place(other);
  const peripheral = app.home.radio.place(light);
  // Version 130 is what the page shows as V1.3.0.
  const release = app.home.cloud.firmware.release(light, { version: 130, length: 12_000 });
  return { ...app, peripheral, release };
}

/** Gives whether the page keeps the phone from going to sleep. */
async function watchScreen(page: Page) {
  // The set lives in the page and is reached through a handle, so a later call reads the same set
  // that the locks change.
  const locks = await page.evaluateHandle(() => {
    const held = new Set<object>();
    // Only requests from here on are counted, so this has to be called before the update is
    // started.
    navigator.wakeLock.request = async () => {
      const lock = { release: async () => void held.delete(lock) } as WakeLockSentinel;
      held.add(lock);
      return lock;
    };
    return held;
  });
  return () => locks.evaluate((held) => held.size > 0);
}

// The cloud's answer is held back until the finger is down on the ring. The offer then has to wait
// for the finger to go, and after it was closed it comes again only on demand.
test('new firmware is offered once, and not under anyone’s finger', async () => {
  const strip = sceneStrip({ name: 'Bedroom' });
  const { page, home } = await openHomeOf(strip);
  const offer = page.getByRole('heading', { name: 'New version V1.3.0' });
  // On a slow phone, the finger would be later than the offer.
  const answer = home.cloud.holdBack('/corvalo/device/check-update');
  await openPageOf(page, strip);
  const ring = await slider(page, 'Effect').boundingBox();
  if (!ring) throw new Error('No ring');
  await page.mouse.move(ring.x + ring.width / 2, ring.y + 10);
  await page.mouse.down();
  answer();
  // The button gets this name once the answer has arrived. Without waiting for it, the absence of
  // the offer below could simply mean that nothing is known yet.
  await page.getByRole('button', { name: 'Settings: New version' }).waitFor();
  await page.waitForTimeout(2000);
  expect(await offer.isVisible()).toBe(false);
  await page.mouse.up();
  await offer.waitFor();
  await press(page, 'Close');

  await press(page, 'Back');
  await openPageOf(page, strip);
  await press(page, 'Settings: New version');
  // That something doesn't appear can't be waited for, so the page gets a fixed time in which it
  // could.
  await page.waitForTimeout(2500);
  expect(await offer.isVisible()).toBe(false);
  await page.getByRole('button', { name: 'Firmware version' }).click();
  await offer.waitFor();
});

test('a light gets the rest of its firmware while the app is closed, which then tells of it', async () => {
  const strip = sceneStrip({ name: 'Bedroom' });
  const { page, peripheral, reload, release } = await openHomeOf(strip);
  // Slow enough that the page can be left in the middle of the update.
  peripheral.writeMs = 80;
  await openPageOf(page, strip);
  await press(page, 'Update');
  await expect.poll(() => strip.waitsForFirmware).toBe(true);
  // The text is matched as a part, so 5 %, 15 % or 50 % would all do: some of the image is
  // written, and not yet all of it.
  await page.getByRole('progressbar').filter({ hasText: '5' }).waitFor();
  await says(page, 'please do not exit', () => press(page, 'Back'));
  // However long it takes until the page is back, the light hasn't got everything before.
  peripheral.writeMs = 3000;
  await reload();
  await page.getByRole('heading', { name: 'Updating...' }).waitFor();
  peripheral.writeMs = 0;
  await page.getByText('Bedroom is back').waitFor();
  // The whole image is compared, so a part that was skipped or written twice around the reload
  // would show.
  expect(strip.memory.firmware).toEqual(release.image);
  await press(page, 'Back to Home');
  await page.getByRole('button', { name: 'Bedroom: power' }).waitFor();
});

test('a light that was left in its loader is found, and finished', async () => {
  const strip = sceneStrip({ name: 'Bedroom' });
  // Set before the app opens, so the app finds the light in this state and has seen no update
  // begin.
  strip.waitsForFirmware = true;
  const { page, release } = await openHomeOf(strip);
  await page.getByRole('heading', { name: 'Finish the update of Bedroom?' }).waitFor();
  await press(page, 'Finish');
  await page.getByText('Bedroom is back').waitFor();
  expect(strip.memory.firmware).toEqual(release.image);
});

test('an update that has been seen to its end is not shown once more', async () => {
  const strip = sceneStrip({ name: 'Bedroom' });
  const other = sceneStrip({ name: 'Kitchen' });
  const { page, peripheral } = await openHomeOf(strip, other);
  peripheral.writeMs = 80;
  // What looks for unfinished updates comes with the first one: on a slow phone, in the middle of it.
  await page.route(/finishUpdates/, async (route) => {
    // Holds the script back until the update has really begun. The search for unfinished updates
    // thus starts while this light waits for firmware, and must not take it for one that was left.
    await expect.poll(() => strip.waitsForFirmware).toBe(true);
    await route.continue();
  });
  await openPageOf(page, strip);
  // Listens before the button is pressed, as a response that came earlier would be missed.
  const code = page.waitForResponse(/finishUpdates/);
  const isKeptAwake = await watchScreen(page);
  await press(page, 'Update');
  await code;
  expect(await isKeptAwake()).toBe(true);
  const halfway = page.getByRole('progressbar').filter({ hasText: '5' });
  const end = page.getByText('Bedroom is back');
  // On a fast machine the update may be over before its middle is seen. Either text will do, and
  // `first()` keeps it from failing when both are there.
  await halfway.or(end).first().waitFor();
  peripheral.writeMs = 0;
  await end.waitFor();
  // The lock is given back some time after the end is shown, hence the polling.
  await expect.poll(isKeptAwake).toBe(false);
  // It has its turn after the first one, whose page would cover the question.
  other.waitsForFirmware = true;
  await press(page, 'Back to Home');
  await page.getByRole('heading', { name: 'Finish the update of Kitchen?' }).waitFor();
});

/** A car with a lamp at its left front door. */
async function openHomeOfCar() {
  const [leader, door] = [carLamp({ name: 'Van' }), carLamp({ name: 'BRANTEL' })];
  const groupId = [1, 2, 3, 4];
  // Both lamps are bound with the same group id, but only the leader stores a configuration that
  // names the other one, by its `mac`.
  await leader.execute('bindGroup', [...groupId, 0, 5, 2]);
  await door.execute('bindGroup', [...groupId, 0, 1, 1]);
  const member = [...Buffer.from(door.mac, 'hex'), 1, 1, 0, 1];
  await leader.execute('saveGroupConfig', [1, ...member, 1, 0, 224, 1, 0, 1]);
  // The app is given the leader alone. It can know of the door lamp only through the leader,
  // though both are within reach of the radio.
  const app = await openApp({ lights: () => [leader] });
  for (const lamp of [leader, door]) app.home.radio.place(lamp);
  return { ...app, leader, door };
}

test('a car asks for firmware that it can’t do without, and tells what is new for those that it leads', async () => {
  const { page, home, leader, door } = await openHomeOfCar();
  const news = { version: 130, length: 12_000, isForced: true };
  // Released for the leader, but the door lamp is of the same model and ends up with the same
  // image, as the last line checks.
  const { image } = home.cloud.firmware.release(leader, news);
  await openPageOf(page, leader);
  await press(page, 'Update');
  await page.getByText('Van is back').waitFor();
  await press(page, 'Back to Home');

  await openPageOf(page, leader);
  await press(page, 'Settings');
  await page.getByRole('button', { name: /^Controllers/ }).click();
  const place = page.getByRole('button', { name: 'Left front door' });
  // Measured before the row with the news appears, to show that the row doesn't push the place
  // away from under a finger.
  const before = await place.boundingBox();
  await place.click();
  const row = page.getByRole('button', { name: /^Firmware version New version/ });
  await row.waitFor();
  expect(await place.boundingBox()).toEqual(before);
  await row.click();
  await press(page, 'Update');
  await page.getByText('BRANTEL is back').waitFor();
  expect([leader, door].map(({ memory }) => memory.firmware)).toEqual([image, image]);
});

test('the rest of a lamp’s firmware is offered at home and on the page of its car, which goes on shining', async () => {
  const { page, home, leader, door } = await openHomeOfCar();
  const question = page.getByRole('heading', { name: 'Finish the update of BRANTEL?' });
  await openPageOf(page, leader);
  home.cloud.firmware.release(door, { version: 130, length: 12_000 });
  await press(page, 'Back');
  await page.getByRole('button', { name: 'Van: power' }).waitFor();
  // Set only when the home page is shown, so the question has to come up while people are looking
  // at it.
  door.waitsForFirmware = true;
  await question.waitFor();
  await press(page, 'Later');
  await press(page, 'Van: power');
  // After "Later" the car still obeys its power button, although one of its lamps waits for
  // firmware.
  await expect.poll(() => leader.isOn).toBe(false);

  // The name is matched as a part, so "Van: power" fits as well; the first match is taken.
  await page.getByRole('list').getByRole('button', { name: 'Van' }).first().click();
  await question.waitFor();
  await press(page, 'Finish');
  await page.getByText('BRANTEL is back').waitFor();
});

// Nothing is released in this test, so the cloud has no firmware to finish the update with. The
// question may come back on each page, but it must not bar the way to removing the lamp.
test('a lamp for which there is no firmware can be left alone, and taken out of its car', async () => {
  const { page, leader, door } = await openHomeOfCar();
  const question = page.getByRole('heading', { name: 'Finish the update of BRANTEL?' });
  const place = page.getByRole('button', { name: 'Left front door' });
  const openPlaces = async () => {
    await press(page, 'Settings');
    await page.getByRole('button', { name: /^Controllers/ }).click();
  };
  await openPageOf(page, leader);
  await openPlaces();
  door.waitsForFirmware = true;
  await place.click();
  await page.getByRole('button', { name: /^Firmware Update/ }).click();
  await page.getByText('No firmware updates available.').waitFor();
  await press(page, 'Back');
  await question.waitFor();
  await press(page, 'Later');
  await openPageOf(page, leader);
  await question.waitFor();
  await press(page, 'Later');
  await openPlaces();
  await place.click();
  await press(page, 'Remove from the car');
  await press(page, 'Remove');
  await place.waitFor({ state: 'detached' });
});

test('a lamp that waits for firmware gets that before it joins a car', async () => {
  const { page, home, leader } = await openHomeOfCar();
  // It has the same name as the lamp that is already in the car, so below it is picked by the last
  // six digits of its `mac`.
  const fresh = carLamp({ name: 'BRANTEL' });
  home.radio.place(fresh);
  fresh.waitsForFirmware = true;
  home.cloud.firmware.release(fresh, { version: 130, length: 12_000 });
  await openPageOf(page, leader);
  await press(page, 'Settings');
  await page.getByRole('button', { name: /^Controllers/ }).click();
  await press(page, 'Add a controller');
  await page
    .getByRole('button', { name: `ID: ${fresh.mac.slice(-6)}` })
    .first()
    .click();
  // Nobody has pressed "Update" or "Finish": choosing the lamp is enough to start it.
  await page.getByText('BRANTEL is back').waitFor();
  await press(page, 'Back to Home');
  await page.getByRole('button', { name: 'BRANTEL: power' }).waitFor();
});

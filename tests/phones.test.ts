/*
 * Opens the app as several phones around the same virtual home, mostly Anna's and Ben's, and
 * checks on one what was done on the other. A test acts on one page and then waits on the other
 * page, on the light or in the cloud. Where a state in between has to be met, such as an update
 * that is still going on, the virtual radio is slowed by writeMs and later let loose again. The
 * order of the waits matters: each makes sure that a phone has reached its place before the other
 * one changes something.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { sceneStrip, tarnelStrip } from '../virtual/controllers/models';
import { addFirst, leaveLight, lightHeading } from './addingLights';
import { makeGroup, row } from './makeGroup';
import { openApp } from './openApp';
import { press, slider } from './openLight';
import { openPageOf } from './openPageOf';
import { EMAIL, PASSWORD, signIn } from './signIn';
import { touchable } from './touchable';

/**
 * Playwright heeds exact only for a string, not for a pattern. The first match is taken because a
 * click on several would throw.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).and(touchable(page)).first();
/**
 * Looked for inside the dialog, since the page behind it can have a button of the same name, as
 * with Delete.
 */
const confirm = (page: Page, name: string) =>
  page.getByRole('alertdialog').getByRole('button', { name, exact: true }).click();

test('two phones control one light, and each sees what the other does', async () => {
  const shelf = tarnelStrip({ name: 'Shelf' });
  const app = await openApp({ lights: () => [shelf] });
  const { page: anna, home, stopHost, startHost } = app;
  await home.lan.plugIn(shelf);
  await openPageOf(anna, shelf);
  const ben = await app.openOtherPhone();
  await addFirst(ben, /^Shelf/);

  const [ofAnna, ofBen] = [slider(anna, 'Brightness'), slider(ben, 'Brightness')];
  await ofBen.waitFor();
  // Two decimals are enough to tell the steps apart, and small differences in rounding between the
  // phones don't count.
  const level = async (of: typeof ofBen) => Number(await of.inputValue()).toFixed(2);
  for (const [from, to] of [
    [ofAnna, ofBen],
    [ofBen, ofAnna],
  ] as const) {
    await from.press('PageDown');
    // Read from the phone that was used, so the test needn't know how far one PageDown goes.
    const set = await level(from);
    await expect.poll(() => level(to)).toBe(set);
  }

  // A tab that is killed in the middle of a drag.
  await ofAnna.focus();
  // The keys follow each other without a wait for the light, and the page closes right after the
  // last one. Ben's slider must still work then.
  for (let step = 0; step < 5; step += 1) await anna.keyboard.press('ArrowDown');
  await anna.close();
  const before = await level(ofBen);
  await ofBen.press('PageDown');
  await expect.poll(() => level(ofBen)).not.toBe(before);

  const later = await app.openSecondPage();
  await later
    .getByRole('button', { name: /^Shelf/ })
    .first()
    .waitFor();
  // Both pages stay open while the host is away. They have to find their way back without a
  // reload.
  await stopHost();
  await startHost();
  await ofBen.waitFor();
  await button(later, /^Shelf/).waitFor();
  // isVisible answers at once and doesn't wait, so this makes sense only after the list has come
  // back above.
  expect(await later.getByText('Corvalo was opened').isVisible()).toBe(false);
});

test('who wants a light that another phone has by radio reads so, and then gets it', async () => {
  const bed = sceneStrip({ name: 'Nook' });
  const { page: anna, home, openOtherPhone } = await openApp({ lights: () => [bed] });
  home.radio.place(bed);
  await openPageOf(anna, bed);
  const ben = await openOtherPhone();
  await addFirst(ben, /^Nook/);
  const notice = ben.getByRole('alertdialog', { name: 'Nook is in use' });
  await notice.getByText('Linux').waitFor();
  await leaveLight(anna, 'Nook');
  // Ben presses nothing more: once Anna has left, his phone goes on to the light.
  await lightHeading(ben, 'Nook').waitFor();

  // Anna can't hear the light now, and sees all the same what Ben does with it.
  const card = anna.getByRole('button', { name: 'Nook: power' });
  const isLit = () => card.getAttribute('aria-pressed');
  // The attribute is text, hence 'true' and not true. Seeing it lit first makes sure that the
  // change to 'false' comes from what Ben does next.
  await expect.poll(isLit).toBe('true');
  await press(ben, 'Turn off');
  await expect.poll(isLit).toBe('false');
});

test('a light that gets its firmware is busy for other phones, also when the first one has gone', async () => {
  const bed = sceneStrip({ name: 'Nook' });
  const app = await openApp({ lights: () => [bed] });
  const { page: anna, home, openOtherPhone } = app;
  const peripheral = home.radio.place(bed);
  const ben = await openOtherPhone();
  // Ben adds the light and leaves it again, so that it is in his list later and free for Anna now.
  await addFirst(ben, /^Nook/);
  await leaveLight(ben, 'Nook');
  home.cloud.firmware.release(bed, { version: 130, length: 12_000 });
  // Slow writes keep the update going long enough for Anna to leave in the middle of it.
  peripheral.writeMs = 80;
  await openPageOf(anna, bed);
  await press(anna, 'Update');
  await expect.poll(() => bed.waitsForFirmware).toBe(true);
  // Any text with a 5 in it matches, such as 5 or 15, so a fast step past one number doesn't
  // matter.
  await anna.getByRole('progressbar').filter({ hasText: '5' }).waitFor();
  await anna.close();
  // However long it takes until the other sees it.
  peripheral.writeMs = 3000;
  await ben.getByRole('list').getByRole('button', { name: 'Nook' }).first().click();
  await ben.getByRole('alertdialog', { name: 'Nook is updating firmware' }).waitFor();
  peripheral.writeMs = 0;
  // Anna's page has been closed since the middle of the update, so reaching 130 shows that the
  // update doesn't depend on the page that began it.
  await expect.poll(() => bed.config.version).toBe(130);
  // Not the page of an update: it has had its own.
  await lightHeading(ben, 'Nook').waitFor();
});

test('two phones that finish an update at once both see that it has succeeded', async () => {
  const bed = sceneStrip({ name: 'Nook' });
  // Set before the app opens, so both phones meet a light that is already in the middle of an
  // update.
  bed.waitsForFirmware = true;
  const { page: anna, home, openOtherPhone } = await openApp({ lights: () => [bed] });
  home.cloud.firmware.release(bed, { version: 130, length: 12_000 });
  home.radio.place(bed);
  const phones = [anna, await openOtherPhone('lights')];
  const question = (page: Page) =>
    page.getByRole('heading', { name: 'Finish the update of Nook?' });
  // Both must show the question before either answers. Otherwise the first could finish the update
  // before the second has been asked.
  await Promise.all(phones.map((page) => question(page).waitFor()));
  await Promise.all(phones.map((page) => press(page, 'Finish')));
  await Promise.all(phones.map((page) => page.getByText('Nook is back').waitFor()));
});

test('an update has succeeded also when another phone has the light first', async () => {
  const bed = sceneStrip({ name: 'Nook' });
  const { page: anna, home, openOtherPhone } = await openApp({ lights: () => [bed] });
  home.cloud.firmware.release(bed, { version: 130, length: 12_000 });
  const peripheral = home.radio.place(bed);
  const ben = await openOtherPhone('lights');
  peripheral.writeMs = 80;
  await openPageOf(anna, bed);
  await press(anna, 'Update');
  await expect.poll(() => bed.waitsForFirmware).toBe(true);
  await ben.getByRole('list').getByRole('button', { name: 'Nook' }).first().click();
  await ben.getByRole('alertdialog', { name: 'Nook is updating firmware' }).waitFor();
  // The rest of the update now goes fast, while Ben's phone is already waiting for the light. Anna
  // must learn of the success although he may get the link before her.
  peripheral.writeMs = 0;
  await lightHeading(ben, 'Nook').waitFor();
  await anna.getByText('Nook is back').waitFor();
});

test('who signs in on one phone has their home there, and nobody else sees it', async () => {
  const app = await openApp({ preferences: { 'home:splashPageShown': true } });
  const { page: anna, home, openOtherPhone } = app;
  const shelf = home.lan.controllers[0];
  if (!shelf) throw new Error('No lights');
  const { code, model } = shelf;
  // The account knows the same light by another name, so 'Of Anna' can only come from the cloud
  // and not from the network.
  home.cloud.addAccount(EMAIL, PASSWORD).devices[code] = {
    deviceCode: code,
    name: 'Of Anna',
    model,
  };
  const ben = await openOtherPhone();
  // The preference that skips the introduction was given for Anna's phone; Ben's goes through it,
  // with two pages that both have a Next.
  for (const name of ['Next', 'Next', 'Get started', 'Continue without an account']) {
    await button(ben, name).click();
  }
  await signIn(anna);
  await anna.getByText('Of Anna').first().waitFor();
  await ben.reload();
  // count() doesn't wait. Without this line it could find nothing merely because the page was
  // still empty.
  await button(ben, 'Add Device').waitFor();
  expect(await ben.getByText('Of Anna').count()).toBe(0);
});

test('phones of one account hear at once what another deletes, and a group comes back only on purpose', async () => {
  const strips = ['Shelf', 'Desk', 'Window'].map((name) => tarnelStrip({ name }));
  const preferences = { 'home:splashPageShown': true };
  const { page: anna, home, openOtherPhone } = await openApp({ preferences, lights: () => strips });
  for (const strip of strips) await home.lan.plugIn(strip);
  const { groups } = home.cloud.addAccount(EMAIL, PASSWORD);
  await signIn(anna);
  // Window stays out of the group: Anna picks it later as a new member, and after that it is the
  // light that Ben removes.
  await makeGroup(anna, 'Room', ['Shelf', 'Desk']);
  const ben = await openOtherPhone();
  for (const name of ['Next', 'Next', 'Get started']) await button(ben, name).click();
  await signIn(ben);
  await press(ben, 'Groups');
  await row(ben, 'Room').waitFor();

  // Both have the group open for editing before Ben deletes it, so Anna's page holds something
  // that is gone by the time she presses OK.
  for (const page of [anna, ben]) {
    await press(page, 'Edit');
    await row(page, 'Room').click();
  }
  await press(anna, 'Edit');
  await row(anna, 'Window').click();
  await press(ben, 'Delete');
  await confirm(ben, 'Delete');
  await expect.poll(() => Object.keys(groups)).toEqual([]);
  // Behind the list from which Anna chooses, the group goes.
  await anna.getByText('No groups').waitFor({ state: 'attached' });
  // Saving doesn't bring the group back by itself. Only 'Create again' does, and then Ben sees it
  // too.
  await press(anna, 'OK');
  await anna.getByText('This group was deleted on another phone.').waitFor();
  await press(anna, 'Create again');
  await row(ben, 'Room').waitFor();

  await press(anna, 'Devices');
  await row(anna, 'Window').click();
  // Anna has to be on the light's page before Ben removes it, since the notice is for somebody who
  // is looking at it.
  await lightHeading(anna, 'Window').waitFor();
  await press(ben, 'Devices');
  await press(ben, 'Edit');
  await row(ben, 'Window').click();
  await press(ben, 'Remove');
  await confirm(ben, 'Remove');
  await anna.getByText('Window was removed').waitFor();
  await press(anna, 'Got it');

  for (const name of ['Me', 'Settings', 'Account', 'Delete Account']) await press(anna, name);
  await confirm(anna, 'Delete');
  // With the account gone, Ben's phone asks for a password again, though he has done nothing.
  await ben.getByLabel('Password', { exact: true }).waitFor();
});

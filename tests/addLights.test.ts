/*
 * Plays a person adding lights, with the page worked by button names while the simulated lights
 * are made to refuse, fall silent or ask for a password. Each test opens an app of its own, goes
 * to the add page and taps a light found there or a model. Most checks wait for a text or poll,
 * because pages slide in and out and lights answer in their own time. Counts and the search for a
 * leaked password look at one moment, so they come after a wait that settles the page.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { sceneStrip, tarnelStrip } from '../virtual/controllers/models';
import { comeHomeFrom, leaveLight, openAddPage } from './addingLights';
import { goBack } from './goBack';
import { type OpenedApp, openApp } from './openApp';
import { LONG_STEP_MS } from './patience';
import { storedTexts } from './storedTexts';

const cards = (page: Page) => page.getByRole('list').getByRole('listitem');
/**
 * The exact name keeps 'Done' or 'Add Balcony' from matching longer names, and first() avoids the
 * error a click raises when several buttons match.
 */
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).first().click();
/**
 * Matches names that begin with the light's name, so 'Balcony' finds the entry 'Balcony …' but not
 * the button 'Add Balcony'. The name goes into the pattern unescaped and must hold no special
 * characters.
 */
const found = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name}`) });
const question = (page: Page, text: string) =>
  page.getByRole('alertdialog').filter({ hasText: text });

/**
 * Compares the first line of each card with the names, in order and with none left over, so a
 * light added by mistake fails it too. It polls because cards may appear after the heading.
 */
async function beHomeWith(page: Page, ...names: string[]): Promise<void> {
  await page.getByRole('heading', { name: 'Devices' }).waitFor();
  const shown = async () =>
    (await cards(page).allInnerTexts()).map((text) => text.split('\n')[0] ?? '');
  await expect.poll(shown).toEqual(names);
}

/**
 * Looks among the lights on the local network and throws on an unknown name, so a typing error
 * shows here and not as a later timeout.
 */
const lightsOf = ({ home }: OpenedApp, ...names: string[]) =>
  names.map((name) => {
    const light = home.lan.controllers.find((each) => each.name === name);
    if (!light) throw new Error(`No light is called ${name}`);
    return light;
  });

test('a newcomer has a light open after three taps, adds more, and all stay', async () => {
  // Empty preferences bring up the introduction that a first start shows; tests that leave them
  // out can go to the add page at once.
  const { page, reload } = await openApp({ preferences: {} });
  await press(page, 'Next');
  await press(page, 'Next');
  await press(page, 'Get started');

  await press(page, 'Continue without an account');
  await openAddPage(page);
  await found(page, 'Kitchen counter').click();
  await leaveLight(page, 'Kitchen counter');
  await beHomeWith(page, 'Kitchen counter');

  await openAddPage(page);
  for (const name of ['Balcony', 'Study wall']) {
    await press(page, `Add ${name}`);
    await page.getByRole('status').getByText(`${name} is added`).waitFor();
  }
  // count() does not wait, which is fine here: two lights have been added from this list by now,
  // so it has long been filled.
  expect(await found(page, 'Kitchen counter').count()).toBe(0);
  await press(page, 'Done');

  const added = ['Kitchen counter', 'Balcony', 'Study wall'];
  await beHomeWith(page, ...added);
  // After a reload the names can come only from what the app has stored, and the pressed power
  // buttons show that the lights are reached again without a tap.
  await reload();
  await beHomeWith(page, ...added);
  for (const name of added) {
    await page.getByRole('button', { name: `${name}: power`, pressed: true }).waitFor();
  }
});

test('a light that refuses or goes away says so, and can be tried again', async () => {
  const app = await openApp();
  const { page } = app;
  const [counter, balcony] = lightsOf(app, 'Kitchen counter', 'Balcony');
  await openAddPage(page);

  // The light is found but turns this one command down until refuses is cleared, which has to
  // happen before Retry or the question would return.
  counter?.refuses.set('getCompositionData', 3);
  await found(page, 'Kitchen counter').click();
  await question(page, 'Kitchen counter refuses to connect').waitFor();
  counter?.refuses.clear();
  await press(page, 'Retry');
  await leaveLight(page, 'Kitchen counter');

  await openAddPage(page);
  await found(page, 'Balcony').waitFor();
  // Silenced only once it is listed, so that connecting fails and not the search.
  if (balcony) balcony.silent = true;
  await found(page, 'Balcony').click();
  await page.getByText('Connecting to Balcony').waitFor();
  await goBack(page);
  // The first attempt, given up by going back, must be off the screen before the second starts
  // through the other button.
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await press(page, 'Add Balcony');
  await question(page, 'Balcony doesn’t answer').waitFor({ timeout: LONG_STEP_MS });
  await press(page, 'Cancel');
  await question(page, 'Balcony doesn’t answer').waitFor({ state: 'detached' });
  await goBack(page);
  await beHomeWith(page, 'Kitchen counter');
});

test('a protected light opens with its password, which is kept nowhere', async () => {
  // Letters and a digit mixed, since a plain number could turn up in the page or the stored data
  // by chance and fail the checks below.
  const password = 'Kx7q';
  const { page, home, dataFolder } = await openApp();
  const shed = sceneStrip({ name: 'Garden shed', mac: 'A0B0C0110042' });
  shed.memory.password = password;
  home.radio.place(shed);

  await openAddPage(page);
  await found(page, 'Garden shed').click();
  // Nothing is pressed after filling in: four characters are enough to start the check, for the
  // wrong password as for the right one.
  await page.getByLabel('Enter password').fill('0000');
  await page.getByText('Password is incorrect').waitFor();
  await page.getByLabel('Enter password').fill(password);
  await page.getByRole('heading', { name: 'Verify Password' }).waitFor({ state: 'detached' });
  await page.getByRole('heading', { name: 'Add Device' }).waitFor({ state: 'detached' });

  // The address and the history state are searched as well, because a value handed from page to
  // page there would not show in the HTML.
  const inPage = await page.evaluate(() => location.href + JSON.stringify(history.state));
  expect(inPage + (await page.content())).not.toContain(password);
  await comeHomeFrom(page, 'Garden shed');
  await beHomeWith(page, 'Garden shed');
  expect(await storedTexts(dataFolder)).not.toContain(password);
});

test('whoever can press the button of a light may take its forgotten password away', async () => {
  const { page, home } = await openApp();
  const shed = sceneStrip({ name: 'Garden shed', mac: 'A0B0C0110042' });
  shed.memory.password = '4711';
  home.radio.place(shed);

  await openAddPage(page);
  await found(page, 'Garden shed').click();
  await press(page, 'Forgot password?');
  // The button answers the request for a code, so it is pressed once that request has reached the
  // light.
  await expect.poll(() => shed.receivedOf('getVerificationCode').length).toBe(1);
  shed.pressButton();
  await page.getByLabel('Enter new password', { exact: true }).fill('1234');
  // The old password is gone before a new one is chosen; fill() has waited for the field that
  // appears after the button was pressed.
  expect(shed.memory.password).toBe('');
  await page.getByLabel('Enter new password again').fill('1243');
  await page.getByText("Passwords don't match").waitFor();
  await page.getByLabel('Enter new password', { exact: true }).fill('1234');
  await page.getByLabel('Enter new password again').fill('1234');
  await page.getByRole('heading', { name: 'Verify Password' }).waitFor({ state: 'detached' });
  await page.getByRole('heading', { name: 'Add Device' }).waitFor({ state: 'detached' });
  await expect.poll(() => shed.memory.password).toBe('1234');
});

test('who has taken a password away at the light itself is led on like its new owner', async () => {
  const shelf = tarnelStrip({ name: 'Shelf' });
  const { page } = await openApp({
    lights: ({ radio }) => {
      radio.place(shelf);
      return [shelf];
    },
  });
  await page.getByRole('button', { name: 'Shelf: power' }).waitFor();
  // Set after the home page shows the light, so the app knows it from a time when it had no
  // password.
  shelf.memory.password = '4711';
  await page.getByRole('list').getByRole('button', { name: 'Shelf' }).first().click();
  await press(page, 'Forgot password?');
  await expect.poll(() => shelf.receivedOf('getVerificationCode').length).toBe(1);
  shelf.pressButton();
  await press(page, 'Skip');
  // It has no network yet.
  await page.getByText('Configure to the current network:').waitFor();
});

test('those who know the model of their light find it by its name', async () => {
  const { page } = await openApp();
  await openAddPage(page);
  await press(page, 'Manually');
  // The maker's picture tells it from the others, and takes the place of a drawing.
  await page.getByRole('button', { name: 'QM002K', exact: true }).locator('img').waitFor();
  await press(page, 'Search by model name');
  await page.getByRole('searchbox').fill(' vosk');
  await press(page, 'Cancel');
  await page.getByRole('searchbox').waitFor({ state: 'detached' });
  // Whoever only wanted to look at the others goes on from there.
  await press(page, 'Search by model name');
  // The page of all models is still on its way out.
  await page.getByRole('button', { name: 'VOSKER' }).last().click();
  await page.getByText('Searching VOSKER').waitFor();
  // Waiting for a light of this model first gives the count below its meaning, since an empty list
  // would pass it as well.
  await found(page, 'Study wall').waitFor();
  expect(await found(page, 'Kitchen counter').count()).toBe(0);
});

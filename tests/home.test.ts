/*
 * Runs the home page against virtual lights, a simulated network and an account in a simulated
 * cloud. The tests act through the cards and then read the virtual lights or the account, so a
 * pass means that the change got there and not just onto the screen. Commands and saves arrive
 * some time after a tap, which is why most checks poll. All but the menu test start from the same
 * four lights, whose order in homeNames is the expected order of the cards.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { leaveLight } from './addingLights';
import { openApp } from './openApp';
import { EMAIL, PASSWORD, signIn } from './signIn';

const homeNames = ['Living room shelf', 'Kitchen counter', 'Study wall', 'Balcony'];

const cards = (page: Page) => page.getByRole('list').getByRole('listitem');
const card = (page: Page, name: string) => cards(page).filter({ hasText: name });
const power = (page: Page, name: string) => page.getByRole('button', { name: `${name}: power` });
const open = (page: Page, name: string) => card(page, name).getByRole('button').first();
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

async function namesOf(page: Page): Promise<string[]> {
  // The name is the first line of a card's text; status and other details follow below it.
  return (await cards(page).allInnerTexts()).map((text) => text.split('\n')[0] ?? '');
}

async function widthsOfPictures(page: Page): Promise<(number | undefined)[]> {
  const pictures = homeNames.map((name) => open(page, name).locator('svg, img').first());
  const boxes = await Promise.all(pictures.map((picture) => picture.boundingBox()));
  // The set folds equal widths, so four pictures of one width give a single entry. A picture
  // without a box counts as undefined.
  return [...new Set(boxes.map((box) => box?.width))];
}

/** The virtual home may have more lights: here are always these. */
const openHome = () =>
  openApp({ lights: ({ lan }) => homeNames.map((name) => named(lan.controllers, name)) });

/**
 * The cast hides a miss: a name that no controller has gives undefined, and the test fails where
 * it first uses it.
 */
function named(controllers: readonly VirtualController[], name: string): VirtualController {
  return controllers.find((each) => each.name === name) as VirtualController;
}

test('lights are there after a reload, in their order, each as it is now', async () => {
  const { page, home, reload } = await openHome();
  await expect.poll(() => namesOf(page)).toEqual(homeNames);
  // Longer names take nothing from the pictures above them.
  await expect.poll(() => widthsOfPictures(page)).toHaveLength(1);

  const kitchen = named(home.lan.controllers, 'Kitchen counter');
  await power(page, 'Kitchen counter').click();
  await expect.poll(() => kitchen.isOn).toBe(false);

  await reload();
  await expect.poll(() => namesOf(page)).toEqual(homeNames);
  await page.getByRole('button', { name: 'Balcony: power', pressed: true }).waitFor();
  await page.getByRole('button', { name: 'Kitchen counter: power', pressed: false }).waitFor();
});

test('a light that loses its power shows as offline, and opens once it is back when it was tapped', async () => {
  const { page, home } = await openHome();
  const shelf = named(home.lan.controllers, 'Living room shelf');
  // Switched off before it is unplugged, so that the card last knew it as off. The pressed state
  // at the end can then only come from fresh news of the light.
  await power(page, shelf.name).click();
  await expect.poll(() => shelf.isOn).toBe(false);
  await home.lan.unplug(shelf);
  await card(page, shelf.name).getByText('Offline').waitFor();
  // Among lights of one model, it tells which one to look for.
  await card(page, shelf.name).getByText('110001').waitFor();
  expect(await power(page, shelf.name).isVisible()).toBe(false);
  // This tap on the offline card is remembered: the light's page opens by itself once the light is
  // back, and leaveLight below has to leave it.
  await open(page, shelf.name).click();
  await page.getByText('Check that it has power').waitFor();

  // Sets each port to on before the light returns, the opposite of what the card last showed.
  for (const port of shelf.config.ports.values()) port.isLightOn = true;
  await home.lan.plugIn(shelf);
  await leaveLight(page, shelf.name);
  await page.getByRole('button', { name: `${shelf.name}: power`, pressed: true }).waitFor();
});

test('a card switches its light also by radio, and when a command gets lost', async () => {
  const { page, home } = await openHome();
  const shelf = named(home.lan.controllers, 'Living room shelf');
  const kitchen = named(home.lan.controllers, 'Kitchen counter');
  // A tap switches to the other state, so the card has to know the light as on before the tap can
  // mean off.
  await page.getByRole('button', { name: 'Living room shelf: power', pressed: true }).waitFor();
  let isLost = false;
  shelf.loses = () => {
    // True on the first call and false on each later one, so one loss is reported and the light
    // must still go off.
    const loses = !isLost;
    isLost = true;
    return loses;
  };
  await power(page, shelf.name).click();
  await expect.poll(() => shelf.isOn).toBe(false);

  // Off the network, this light can be reached only another way, so the poll below fails if the
  // card knows no second path.
  await home.lan.unplug(kitchen);
  await power(page, kitchen.name).click();
  await expect.poll(() => kitchen.isOn).toBe(false);
});

test('order, names and removals reach the light, the phone and the account', async () => {
  const { page, home, reload } = await openHome();
  home.cloud.addAccount(EMAIL, PASSWORD);
  await press(page, 'Tap to sign in');
  await signIn(page);
  const known = () => Object.values(home.cloud.accounts.get(EMAIL)?.devices ?? {});
  // An account without devices counts as 0, so this waits until signing in has brought all four
  // lights there.
  await expect.poll(() => known().length).toBe(4);

  await open(page, 'Balcony').press('Shift+ArrowUp');
  await expect.poll(() => known().find(({ name }) => name === 'Balcony')?.sorted).toBe(2);

  const kitchen = named(home.lan.controllers, 'Kitchen counter');
  await press(page, 'Edit');
  await open(page, 'Kitchen counter').click();
  await press(page, 'Rename');
  await page.getByRole('textbox').fill('Kitchen');
  await press(page, 'OK');
  // The light and the account each hold a name of their own, so both are polled.
  await expect.poll(() => kitchen.name).toBe('Kitchen');
  await expect.poll(() => known().map(({ name }) => name)).toContain('Kitchen');

  await press(page, 'Edit');
  // While editing, a tap selects instead of opening. Two of four are chosen, so two have to remain
  // in the account.
  await open(page, 'Study wall').click();
  await open(page, 'Living room shelf').click();
  await press(page, 'Remove');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Remove' }).click();
  await expect.poll(() => known().length).toBe(2);
  // Balcony began fourth and Kitchen counter second. Balcony now comes first of the two, so the
  // one key press carried it past more than its direct neighbour.
  await expect.poll(() => namesOf(page)).toEqual(['Balcony', 'Kitchen']);
  await reload();
  await expect.poll(() => namesOf(page)).toEqual(['Balcony', 'Kitchen']);
});

test('a card that is held at the bottom leaves the others in sight', async () => {
  const { page } = await openHome();
  await open(page, 'Living room shelf').hover();
  await page.mouse.down();
  // The mouse moves only after the hold has turned into a drag.
  await page.locator('[data-dragged]').waitFor();
  await page.mouse.move(90, 660);
  const wait = async (frames: number) => {
    for (let frame = 0; frame < frames; frame++) await new Promise(requestAnimationFrame);
  };
  // The function runs inside the page, where requestAnimationFrame exists, and can use nothing
  // from the test but its argument. Sixty frames, about a second at 60 Hz, give the list time to
  // scroll under the held card.
  await page.evaluate(wait, 60);
  // Measured before the mouse is released, while the card is still held. The box is relative to
  // the viewport, so a y above 100 means that the last card has not scrolled out at the top.
  const last = await card(page, 'Balcony').boundingBox();
  await page.mouse.up();
  expect(last?.y).toBeGreaterThan(100);
});

test('a menu that is closed while it still opens is gone, and takes no more taps', async () => {
  const { page } = await openApp({ hasMotion: true });
  const add = page.getByRole('button', { name: 'Add', exact: true }).first();
  await add.click();
  const menu = page.locator('[role=menu]');
  await menu.waitFor();
  await page.keyboard.press('Escape');
  await menu.waitFor({ state: 'detached' });
  // Click, one frame and Escape run in a single call, so the key arrives while the menu is still
  // opening. Separate calls from the test could let the opening finish first.
  await add.evaluate(async (button: HTMLElement) => {
    button.click();
    await new Promise(requestAnimationFrame);
    window.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
  });
  // Detached is stricter than hidden: an invisible menu left in the document could still catch
  // taps.
  await menu.waitFor({ state: 'detached' });
});

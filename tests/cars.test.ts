/*
 * Follows cars whose lamps are separate controllers bound into one group: building one, leaving
 * halfway, and removing it from a second phone. The page is worked like a person would, and the
 * outcome is read from the memory and configuration of the simulated controllers or from the cloud
 * account. Controllers are told apart by the last digits of their address. A lamp flashes to
 * identify itself while the app asks about it, so several checks follow that flag on and off
 * again.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { goBack } from './goBack';
import { openApp } from './openApp';
import { EMAIL, PASSWORD, signIn } from './signIn';
import { touchable } from './touchable';

/**
 * Narrowed by touchable before first() is taken; the other way round, first() could settle on a
 * match that touchable then rules out.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).and(touchable(page)).first();

const carName = (page: Page) =>
  page.getByRole('textbox', { name: 'Please enter the car name' }).and(touchable(page));

test('a car is made out of the box, lit lamp by lamp, taught its signals, renamed and removed', async () => {
  const { page, home, reload } = await openApp({ lights: () => [] });
  const press = (name: string | RegExp) => button(page, name).click();
  // Fails at once when no controller has these digits, so the rest of the test can use the lamps
  // without checking for undefined.
  const lampOf = (digits: string) =>
    home.radio.controllers.find(({ mac }) => mac.endsWith(digits)) ?? expect.fail(digits);
  const [middle, door, below] = ['110101', '110102', '110105'].map(lampOf) as [
    ReturnType<typeof lampOf>,
    ReturnType<typeof lampOf>,
    ReturnType<typeof lampOf>,
  ];

  await press('Add');
  await page.getByRole('menuitem', { name: 'Add Device' }).click();
  await press(/110101/);
  const name = carName(page);
  await name.waitFor();
  await expect.poll(() => middle.memory.isIdentifying).toBe(true);
  await name.fill('Van');
  await press('Confirm');
  await press('Central console');
  await press('Confirm');
  await page.getByText('Central console: ready').waitFor();
  await expect.poll(() => middle.memory.isIdentifying).toBe(false);

  await press('Continue to add');
  await press(/110102/);
  await expect.poll(() => door.memory.isIdentifying).toBe(true);
  // People put their phones away in the middle of it.
  await reload();
  await press(/^BRANTEL/);
  // The home page has a card of that name, too.
  await page.getByRole('heading', { name: 'Which car is it in?' }).waitFor();
  await press(/^Van/);
  await press('Left front door');
  await press('Confirm');
  await press('Continue to add');
  await press(/110105/);
  // There is only one place for it.
  await press('Confirm');
  await press('Done');

  await page.getByRole('heading', { name: 'Van' }).waitFor();
  await page.getByRole('radio', { name: 'Door' }).press('Space');
  await press('Solid');
  await press(/^Pink/);
  // Reads the colour from the first port of the lamp. With Door chosen, pink must reach the door
  // lamp and leave the one below as it was, which is checked after the door has changed.
  const colorOf = (lamp: typeof door) => lamp.config.ports.get(1)?.lfx.solidColor;
  await expect.poll(() => colorOf(door)).toBe(0xffff00ff);
  expect(colorOf(below)).not.toBe(0xffff00ff);

  await press('Settings');
  await press(/^Lights at signals/);
  await press(/^Brake/);
  await page.getByRole('radio', { name: 'Flashing' }).press('Space');
  await press('OK');
  // The signal was set up for the car as a whole, and is looked up here in a lamp other than the
  // leading one.
  const brake = () => below.config.triggers.find(({ signal }) => signal === 'brake')?.action;
  await expect.poll(brake).toBe('flash');
  await goBack(page);
  await press(/^Name/);
  await page.getByRole('textbox').fill('Bus');
  await press('OK');
  // The name of the car is kept as the name of its central console controller.
  await expect.poll(() => middle.name).toBe('Bus');

  await press(/^Controllers/);
  await press('Remove from the car');
  await press('Remove');
  await page.getByText('No devices').waitFor();
  // Removing the car has to release each of its three controllers, or they would still count as
  // belonging to a group.
  expect([middle, door, below].map(({ memory }) => memory.group)).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});

test('whoever leaves in the middle of adding finds the car whole at home, and no lamp flashes on', async () => {
  const own = '110104';
  const { page, home } = await openApp({
    // The app starts with one lamp already at home, which is later bound to another car.
    lights: ({ radio }) => radio.controllers.filter(({ mac }) => mac.endsWith(own)),
  });
  const press = (name: string | RegExp) => button(page, name).click();
  const [below, middle, microphone] = ['110105', '110101', '110106'].map((digits) =>
    home.radio.controllers.find(({ mac }) => mac.endsWith(digits)),
  );
  const isFlashing = () => middle?.memory.isIdentifying;
  const ofOtherCars = ['110103', own];
  for (const digits of ofOtherCars) {
    const lamp = home.radio.controllers.find(({ mac }) => mac.endsWith(digits));
    // Both lamps get the same group before the app sees them, which makes them part of a car that
    // is not Van.
    await lamp?.execute('bindGroup', [9, 9, 9, 9, 0, 2, 1]);
  }

  await press('Add');
  await page.getByRole('menuitem', { name: 'Add Device' }).click();
  await press(/110101/);
  const name = carName(page);
  await name.waitFor();
  await expect.poll(isFlashing).toBe(true);
  // Leaving the naming page must stop the flashing; the same controller can then be picked again
  // from the list.
  await goBack(page);
  await expect.poll(isFlashing).toBe(false);

  await press(/110101/);
  await name.fill('Van');
  await press('Confirm');
  await press('Central console');
  await press('Confirm');
  await press('Continue to add');
  await press(/110105/);
  await press('Confirm');
  // Lamps of other cars stay where they are, and the way goes on.
  for (const digits of ofOtherCars) {
    await press('Continue to add');
    await press(new RegExp(digits));
    // A lamp of another car brings up a question, and Cancel leaves it bound where it is.
    await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
  }
  await press('Continue to add');
  await press(/110102/);
  await page.getByText('Which lamp flashes white?').waitFor();
  // Leaves while 110102 still waits for its place, so that lamp must not become part of the car.
  await goBack(page);
  await press('Exit');
  await button(page, /^Van/).waitFor();
  const areHome = ofOtherCars.map((digits) => page.getByText(digits).count());
  // In the order of ofOtherCars: 110103 was never added and is absent, while 110104 was at home
  // from the start and stays. The wait for Van comes first because count() looks just once.
  expect(await Promise.all(areHome)).toEqual([0, 1]);
  await press(/^Van/);
  // An array here must match in length too, so there is exactly one entry: 17 for 110105, and none
  // for the abandoned 110102.
  expect(middle?.config.compoundDevice?.entries).toMatchObject([{ address: 17 }]);

  // It has one place and no lamp: there is nothing to ask.
  await press('Settings');
  await press(/^Controllers/);
  await press('Add a controller');
  await press(/110106/);
  await page.getByText('Wireless MIC: ready').waitFor();
  // The microphone gets 18, the address right after 17, so the abandoned lamp has used up none.
  expect([below, microphone].map((each) => each?.memory.group?.address)).toEqual([17, 18]);
  expect(home.radio.controllers.filter(({ memory }) => memory.isIdentifying)).toEqual([]);
});

test('a car stays removed while the phone that has found it still shows its page', async () => {
  const preferences = { 'home:splashPageShown': true };
  const app = await openApp({
    preferences,
    // Of the car, only the controller that leads it was ever added.
    lights: ({ radio }) => radio.controllers.filter(({ name }) => name === 'Roadster'),
  });
  const { page: anna, home, openOtherPhone } = app;
  const { devices, groups } = home.cloud.addAccount(EMAIL, PASSWORD);
  await signIn(anna);
  await button(anna, /^Roadster/).click();
  // One controller was added, yet four must be in the account before the other phone signs in;
  // otherwise it could remove a car that is still incomplete.
  await expect.poll(() => Object.keys(devices)).toHaveLength(4);
  const ben = await openOtherPhone('settings');
  await signIn(ben);
  await button(ben, 'Edit').click();
  await button(ben, /^Roadster/).click();
  await button(ben, 'Remove').click();
  await ben.getByRole('alertdialog').getByRole('button', { name: 'Remove' }).click();
  await anna.getByText('Roadster was removed').waitFor();
  // Checked after Anna's phone has told of the removal while showing the car's page, so it would
  // catch devices or groups that this phone had written back.
  expect([devices, groups]).toEqual([{}, {}]);
});

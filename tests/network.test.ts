/*
 * Brings virtual lights into a Wi-Fi network in the ways the app offers: by radio, over the
 * light's own hotspot, from the settings of a light in use, and right after a strip is set up or
 * added. Wrong passwords, a radio that is off and reloads come in between, since what was typed
 * and the step reached have to survive them. Success is often checked on the light or the home's
 * network as well as on the page.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { quilletNode, tarnelStrip, unpackedStrip } from '../virtual/controllers/models';
import { leaveLight, openAddPage } from './addingLights';
import { openApp } from './openApp';
import { press } from './openLight';
import { openPageOf } from './openPageOf';
import { says } from './says';
import { touchable } from './touchable';

/**
 * Without exact, a label would also match longer names that contain it.
 */
const field = (page: Page, label: string) =>
  page.getByRole('textbox', { name: label, exact: true }).and(touchable(page));
const type = (page: Page, label: string, text: string) => field(page, label).fill(text);

async function openWizard(page: Page): Promise<void> {
  await press(page, 'Add');
  await page.getByRole('menuitem', { name: 'Set up QUILLET' }).click();
}

test('a node comes from its box into the Wi-Fi, by radio, and the second try knows what was typed', async () => {
  const { page, home, reload } = await openApp();
  await openWizard(page);
  // Nobody types this name: the app fills it in by itself, perhaps a moment after the page is
  // shown.
  await expect.poll(() => field(page, 'Wi-Fi network').inputValue()).toBe('Virtual home');
  await type(page, 'Enter Wi-Fi password', 'wrong');
  // Ends while the setup is still at work, so that the caller can either interrupt it or wait for
  // its outcome.
  const chooseLight = async () => {
    await press(page, 'Next');
    await page.getByText('Set up over Bluetooth').waitFor();
    await press(page, 'Next');
    await page.getByRole('button', { name: /^QUILLET/ }).click();
    await page.getByText('Verify the device').waitFor();
  };
  await chooseLight();
  // Somebody closes the app while it is at work.
  await reload();
  await openWizard(page);
  // The first try never came to an end, so the password must have been kept before its outcome was
  // known.
  await expect.poll(() => field(page, 'Enter Wi-Fi password').inputValue()).toBe('wrong');
  await chooseLight();
  await page.getByText('Configuration failed!').waitFor();
  await press(page, 'Retry');
  expect(await field(page, 'Enter Wi-Fi password').inputValue()).toBe('wrong');
  await type(page, 'Enter Wi-Fi password', home.wifiPassword);
  await press(page, 'Next');
  await page.getByText('Wi-Fi connected').waitFor();
  await press(page, 'Done');
  await page.getByRole('button', { name: 'QUILLET: power' }).waitFor();

  await reload();
  await openWizard(page);
  // The password that worked has taken the place of the wrong one.
  await expect.poll(() => field(page, 'Enter Wi-Fi password').inputValue()).toBe(home.wifiPassword);
});

test('a setup that fails says what is in the way, and the button below does something about it', async () => {
  const { page, home } = await openApp();
  await home.unpack(quilletNode({ name: 'Terrace' }), 'QUILLET');
  await openWizard(page);
  await expect.poll(() => field(page, 'Wi-Fi network').inputValue()).toBe('Virtual home');
  await press(page, 'Next');
  await press(page, 'Next');
  const light = page.getByRole('button', { name: /^Terrace/ });
  await light.waitFor();
  // The radio goes off only once the light is listed. Any earlier, there would be nothing to tap,
  // and it is the connection that has to fail here.
  home.radio.setPower(false);
  await light.click();
  await page.getByText('Connection failed!').waitFor();
  await page.getByRole('heading', { name: 'Bluetooth is off' }).waitFor();
  await says(page, 'settings of the computer that runs Corvalo', () => press(page, 'Turn on'));
});

test('it comes there over its own hotspot, too, once the computer has joined that', async () => {
  const { page, home } = await openApp();
  const light = quilletNode({ name: 'Terrace' });
  const own = await home.unpack(light, 'QUILLET');
  await openWizard(page);
  await expect.poll(() => field(page, 'Wi-Fi network').inputValue()).toBe('Virtual home');
  await type(page, 'Enter Wi-Fi password', home.wifiPassword);
  await press(page, 'Next');
  await press(page, 'Use hotspot');
  await press(page, 'Next');
  await page.getByText('"QUILLET_xxx" (the password is 59081736)').waitFor();
  // The computer is still in its old network, so this tap must lead to a hint and not to a setup.
  await says(page, "Please connect to the device's hotspot first.", () => press(page, 'Next'));
  // No tap follows: the app has to notice by itself that the hotspot has been joined, and go on.
  home.phone.join(own.network, '192.168.4.2');
  await page.getByText('Wi-Fi connected').waitFor();
  await press(page, 'Done');
  await page.getByRole('button', { name: 'Terrace: power' }).waitFor();
  await expect.poll(() => home.lan.controllers.includes(light)).toBe(true);
});

test('a light that is in use goes into another network; what was wrong can be mended', async () => {
  const shelf = tarnelStrip({ name: 'Shelf' });
  const { page, home } = await openApp({ lights: () => [shelf] });
  await home.lan.plugIn(shelf);
  await openPageOf(page, shelf);
  await press(page, 'Settings');
  await page.getByRole('button', { name: 'Wi-Fi configuration Virtual home' }).click();
  await page.getByRole('button', { name: 'Wi-Fi (Virtual home) Connected' }).waitFor();
  await page.getByRole('button', { name: 'Cloud connection' }).click();
  await press(page, 'Got it');
  await press(page, 'Reconfigure');
  await type(page, 'Wi-Fi network', 'Gäste  2');
  await type(page, 'Enter Wi-Fi password', ' no ');
  // The light ignores the name and judges by the password alone, so the first try fails, and the
  // second succeeds with the same network.
  shelf.joinsWifi = async (_, password) => password === '';
  await press(page, 'Set Wi-Fi');
  await page.getByText('Configuration failed!').waitFor();
  await press(page, 'Retry');
  await type(page, 'Enter Wi-Fi password', '');
  await press(page, 'Set Wi-Fi');
  await page.getByText('Successfully connected to Wi-Fi: Gäste  2').waitFor();
  // The light must have got the name exactly as typed, with both spaces and the umlaut.
  await expect.poll(() => shelf.config.networkInfo?.ssid).toBe('Gäste  2');
  await press(page, 'Done');
  // Playwright collapses white space in the names of buttons, hence the single space here.
  await page.getByRole('button', { name: 'Wi-Fi configuration Gäste 2' }).waitFor();
});

test('who sets up or adds a strip can bring it into the Wi-Fi at once', async () => {
  const strip = unpackedStrip({ name: 'Parcel' });
  const { page, home, reload } = await openApp({ lights: () => [strip] });
  await home.unpack(strip, 'WEMBREL');
  await page.getByRole('button', { name: 'Parcel: power' }).waitFor();
  // “Parcel” is also part of the name “Parcel: power”, so several buttons can match, and a click
  // on more than one would throw.
  await page.getByRole('list').getByRole('button', { name: 'Parcel' }).first().click();
  await press(page, 'Start');
  await press(page, 'Next');
  await page.getByText('Your light shows one color after another').waitFor();
  // A phone puts the app away while its user looks for something else.
  await reload();
  // The setup is still at the question about the colors, without another “Start”.
  await press(page, 'Skip');
  await field(page, 'Enter Wi-Fi password').waitFor();
  await reload();
  // The second reload must come back to the Wi-Fi page too, as nothing is tapped before typing.
  await type(page, 'Enter Wi-Fi password', home.wifiPassword);
  await press(page, 'Set Wi-Fi');
  await page.getByText('Wi-Fi connected').waitFor();
  await press(page, 'Done');
  await page.getByRole('slider', { name: 'Effect', exact: true }).first().waitFor();
  await expect.poll(() => home.lan.controllers.includes(strip)).toBe(true);
  await leaveLight(page, 'Parcel');

  // A light that is merely added gets the same offer. Declining it leads to the light's page, just
  // as accepting did above.
  await home.unpack(tarnelStrip({ name: 'Shelf' }), 'WEMBREL');
  await openAddPage(page);
  await page.getByRole('button', { name: /^Shelf/ }).click();
  await page.getByText('Configure to the current network:').waitFor();
  await press(page, 'Later');
  await page.getByRole('slider', { name: 'Effect', exact: true }).first().waitFor();
});

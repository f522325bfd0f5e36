/*
 * Walks a virtual remote control through binding zones to one light and to a group, pressing them,
 * and unbinding. Clicks on the page are checked against the controllers' own state, which changes
 * later than the page and is therefore polled. The zone bound first is the one unbound last, after
 * a reload.
 */
import { expect, test } from 'vitest';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { makeGroup, row } from './makeGroup';
import { openApp } from './openApp';
import { press } from './openLight';
import { openPageOf } from './openPageOf';

test('a remote control is taught what its zones switch, and remembers it itself', async () => {
  // Keeps the order of the names, which the destructuring below relies on.
  const near = ({ radio }: Pick<Awaited<ReturnType<typeof openApp>>['home'], 'radio'>) =>
    ['Terrace', 'Mesh RC', 'Hedge'].map((name) =>
      radio.controllers.find((each) => each.name === name),
    ) as [VirtualController, VirtualController, VirtualController];
  const { page, home, reload } = await openApp({ lights: near });
  const [terrace, remote, hedge] = near(home);
  for (const light of [terrace, hedge]) {
    await openPageOf(page, light);
    await press(page, 'Back');
  }
  await makeGroup(page, 'Outside', ['Terrace', 'Hedge'], 'QM177K');
  await press(page, 'Devices');

  await row(page, 'Mesh RC', 'Mesh RC').click();
  await press(page, 'Zone 2: Free');
  await row(page, 'Terrace', 'QM177K').click();
  await page.getByRole('button', { name: 'Zone 2: Terrace' }).waitFor();
  // The page shows it before the remote control has heard of it.
  await expect.poll(() => remote.memory.zones.length).toBe(1);
  // Whatever state the light was in, at least one of these two presses has to change it.
  for (const isOn of [false, true]) {
    await home.mesh.nodeOf(remote)?.pressZone(2, isOn);
    await expect.poll(() => terrace.isOn).toBe(isOn);
  }
  await press(page, 'Zone 3: Free');
  await row(page, 'Outside', 'QM177K 2 devices').click();
  await expect.poll(() => remote.memory.zones.length).toBe(2);
  await home.mesh.nodeOf(remote)?.pressZone(3, false);
  await expect.poll(() => [terrace.isOn, hedge.isOn]).toEqual([false, false]);
  const peripheral = home.radio.peripheralOf(remote);
  // Out of reach before the reload, so that the new page has to ask for a button press.
  peripheral?.carryAway();
  await reload();
  await row(page, 'Mesh RC', 'Mesh RC').click();
  await page.getByRole('status').getByText('Press any button').waitFor();
  peripheral?.bringBack();
  await press(page, 'Zone 2: Terrace');
  await press(page, 'Unbind');
  await page.getByRole('button', { name: 'Zone 2: Free' }).waitFor();
  // Each entry starts with its zone number: zones 2 and 3 become 3 alone.
  await expect.poll(() => remote.memory.zones.map(([zone]) => zone)).toEqual([3]);
});

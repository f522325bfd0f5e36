import { expect, test } from 'vitest';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { row } from './makeGroup';
import { openApp } from './openApp';
import { press } from './openLight';
import { openPageOf } from './openPageOf';

test('a remote control is taught what its zones switch, and remembers it itself', async () => {
  const near = ({ radio }: Pick<Awaited<ReturnType<typeof openApp>>['home'], 'radio'>) =>
    ['Terrace', 'Mesh RC'].map((name) => radio.controllers.find((each) => each.name === name)) as [
      VirtualController,
      VirtualController,
    ];
  const { page, home, reload } = await openApp({ lights: near });
  const [terrace, remote] = near(home);
  await openPageOf(page, terrace);
  await press(page, 'Back');

  await row(page, 'Mesh RC', 'Mesh RC').click();
  await press(page, 'Zone 2: Free');
  await row(page, 'Terrace', 'QM177K').click();
  await page.getByRole('button', { name: 'Zone 2: Terrace' }).waitFor();
  // The page shows it before the remote control has heard of it.
  await expect.poll(() => remote.memory.zones.length).toBe(1);
  for (const isOn of [false, true]) {
    await home.mesh.nodeOf(remote)?.pressZone(2, isOn);
    await expect.poll(() => terrace.isOn).toBe(isOn);
  }
  await reload();
  await row(page, 'Mesh RC', 'Mesh RC').click();
  await press(page, 'Zone 2: Terrace');
  await press(page, 'Unbind');
  await page.getByRole('button', { name: 'Zone 2: Free' }).waitFor();
  await expect.poll(() => remote.memory.zones).toEqual([]);
});

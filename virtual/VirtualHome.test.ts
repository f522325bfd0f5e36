/*
 * Checks that what one VirtualHome leaves in its folder is what the next one opened there finds.
 * Each test opens a home in a temporary folder, closes it and opens another on the same files,
 * sometimes after rewriting them by hand in between. The order matters: a home is closed before
 * its files are read or changed, because while open it saves its lights on a timer.
 */
import { mkdtemp, readdir, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { VirtualHome } from './VirtualHome';

test('a home is the next time as it was left', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'lights-home-'));
  onTestFinished(() => rm(folder, { recursive: true }));
  const shelfOf = ({ lan }: VirtualHome) => {
    const shelf = lan.controllers.find(({ mac }) => mac === 'A0B0C0110001');
    if (!shelf) throw new Error('There is no shelf');
    return shelf;
  };

  const home = await VirtualHome.open(folder);
  const shelf = shelfOf(home);
  await shelf.execute('rename', [...new TextEncoder().encode('Den')]);
  await shelf.execute('turnOnOff', [0]);
  await shelf.execute('setSolidColor', [0, 128, 255, 51]);
  home.cloud.addAccount('ada@example.com', 'lamp-42!');
  // Closing saves the lights a last time, so the test needn't wait for the timer.
  await home.close();

  const later = await VirtualHome.open(folder);
  expect(shelfOf(later).name).toBe('Den');
  expect(shelfOf(later).isOn).toBe(false);
  expect(shelfOf(later).config.ports.get(1)?.lfx).toEqual(shelf.config.ports.get(1)?.lfx);
  await later.close();

  // The first text isn't JSON at all; the others parse but have the wrong shape. The third even
  // names the shelf "Den", so a reader that took over half a record would show.
  for (const broken of ['[{"half', '[1]', '{"A0B0C0110001":{"name":"Den"}}', 'null']) {
    for (const file of ['lights.json', 'accounts.json'])
      await writeFile(join(folder, file), broken);
    const anew = await VirtualHome.open(folder);
    expect(shelfOf(anew).name).not.toBe('Den');
    await anew.close();
    const aside = (await readdir(folder)).filter((name) => name.includes('.broken-'));
    expect(aside, broken).toHaveLength(2);
    // Without this, the next round would count four files instead of two.
    for (const name of aside) await rm(join(folder, name));
  }
});

test('a home that was kept earlier still has its car', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'lights-home-'));
  onTestFinished(() => rm(folder, { recursive: true }));
  const leaderIn = ({ radio }: VirtualHome) =>
    radio.controllers.find(({ members }) => members.size > 0) ?? expect.fail('There is no car');
  const home = await VirtualHome.open(folder);
  const { memory, config } = leaderIn(home);
  await home.close();
  const file = join(folder, 'lights.json');
  const kept = await readFile(file, 'utf8');
  await writeFile(
    file,
    kept.replaceAll('leaderAddress', 'hostAddress').replaceAll('leader', 'host'),
  );

  const later = await VirtualHome.open(folder);
  // Runs even if an expectation fails; otherwise the home's timers and its server would go on.
  onTestFinished(() => later.close());
  expect(leaderIn(later).memory.group).toEqual(memory.group);
  expect(leaderIn(later).config.compoundDevice).toEqual(config.compoundDevice);
});

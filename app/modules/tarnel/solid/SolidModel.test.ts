/*
 * Tests the model of solid colors and whites by the commands that a virtual white strip receives.
 * One test sends colors all at once, as a drag does, the other waits for each choice, so the first
 * shows what is dropped in between and the second that nothing is.
 */
import { expect, onTestFinished, test } from 'vitest';
import { MemoryDatabases } from '../../../../tests/testPlatform';
import { whiteStrip } from '../../../../virtual/controllers/models';
import { home } from '../../../device/session/sessionFixture';
import { Lifetime } from '../../../shell/Lifetime';
import { CustomColours } from '../../../store/CustomColours';
import { DeviceRepository } from '../../../store/DeviceRepository';
import { LocalStore } from '../../../store/LocalStore';
import { StoredLists } from '../../../store/StoredLists';
import { TarnelHomeModel } from '../home/TarnelHomeModel';
import { SolidModel } from './SolidModel';

/**
 * Builds the model on an in-memory store and a started controller. The lifetime ends with the
 * test.
 */
async function openColours() {
  const strip = whiteStrip();
  const controller = await home().find(strip);
  await controller.start().result;
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const target = { kind: 'single', controller } as const;
  const page = new TarnelHomeModel(target, ['regular', 'solidColor'], lifetime);
  const colours = page.pages.find(({ kind }) => kind === 'solidColor') ?? expect.fail();
  const store = new LocalStore(new MemoryDatabases());
  const devices = new DeviceRepository(store, new StoredLists((family) => family));
  const model = new SolidModel(page, colours, new CustomColours(store, devices));
  // Starting the controller sends commands too. Their number is noted here, so that only later
  // ones are compared.
  const { length } = strip.received;
  const sent = () => strip.received.slice(length).map(({ command, args }) => [command, ...args]);
  return { model, page, colours, sent };
}

test('the first colours of a drag end the effect, and the last of them stays', async () => {
  const { model, sent } = await openColours();
  // None of the three waits for another. Red and yellow are never sent: the mode is switched once,
  // then green, the last, follows.
  await Promise.all([0xffff0000, 0xffffff00, 0xff00ff00].map((colour) => model.setColour(colour)));
  expect(sent()).toEqual([
    ['setLfxMode', 1, 1],
    ['setSolidColor', 0, 255, 0, 255],
  ]);
  expect(model.colour).toBe(0xff00ff00);
});

test('the cells of whites go from cool to warm', async () => {
  const { model, page, colours, sent } = await openColours();
  await page.play(colours, 'white');
  // Cool and warm add up to 255. Cell 3 lies halfway between 0 and 6, where 127.5 becomes 128 cool
  // and 127 warm.
  for (const cell of [0, 3, 6]) await model.chooseCell(cell);
  expect(sent()).toEqual([
    ['setLfxMode', 2, 1],
    ['setSolidColorTemp', 255, 0],
    ['setSolidColorTemp', 128, 127],
    ['setSolidColorTemp', 0, 255],
  ]);
});

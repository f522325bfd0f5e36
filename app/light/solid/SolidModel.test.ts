/*
 * Tests SolidModel on virtual lights: which commands a picked color or white sends, and what is
 * kept in the places for own colors. Most tests start with openColors, which connects one light,
 * puts the solid tab on it and loads the model; the sent function it returns gives the commands
 * for comparison. The group test takes its tabs from openGroup and reads the kept colors back
 * through the CustomColors that the model was given.
 */
import { expect, onTestFinished, test } from 'vitest';
import { listenTo } from '../../../tests/listenTo';
import { MemoryDatabases } from '../../../tests/testPlatform';
import { firstPort } from '../../../virtual/controllers/commands/ports';
import {
  pirrelLight,
  sennikLight,
  tarnelStrip,
  whiteStrip,
} from '../../../virtual/controllers/models';
import { WHITE } from '../../base/color';
import { home } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { CustomColors } from '../../store/CustomColors';
import { LightRows } from '../../store/LightRows';
import { LocalStore } from '../../store/LocalStore';
import { StoredLists } from '../../store/StoredLists';
import { TabsModel } from '../frame/TabsModel';
import { openGroup } from '../groupFixture';
import { lightOf } from '../lightOf';
import { setValue } from '../parameters/valueParameters';
import { SolidModel } from './SolidModel';
import { solidTab } from './solidTab';

/**
 * Gives a loaded model for one connected light. The listener is attached last, after connecting
 * and loading, so a test compares only the commands that it causes itself.
 */
async function openColors(strip = whiteStrip(), over: 'lan' | 'bluetooth' = 'lan') {
  const controller = await home().find(strip, { over: [over] });
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  const tabs = new TabsModel(light, [solidTab], lifetime);
  const model = new SolidModel(tabs, solidTab, newColors());
  await model.load();
  return { model, tabs, sent: listenTo(strip) };
}

/**
 * Each call builds a new store in memory, so colors kept through one result are unknown to the
 * next.
 */
function newColors(): CustomColors {
  const store = new LocalStore(new MemoryDatabases());
  return new CustomColors(new LightRows(store, new StoredLists(store, (family) => family)));
}

test('the first colors of a drag end the effect, and the last of them stays', async () => {
  const { model, sent } = await openColors();
  // Red, yellow and green are set without waiting in between, as in a drag.
  await Promise.all([0xffff0000, 0xffffff00, 0xff00ff00].map((color) => model.setColor(color)));
  // On a busy machine, the light is ready for the first of them before the others come.
  const inTime = sent().filter(([command, red]) => command !== 'setSolidColor' || red === 0);
  // The filter drops color commands whose red isn't 0, so red and yellow don't count if they were
  // sent in time. Green has to remain, after the command that ends the effect.
  expect(inTime).toEqual([
    ['setLfxMode', 1, 1],
    ['setSolidColor', 0, 255, 0, 255],
  ]);
  expect(model.color).toBe(0xff00ff00);
});

test('a picked color is there before the effect makes way for it', async () => {
  const { model, tabs, sent } = await openColors();
  // Puts an effect on the light first, so that the color has one to replace.
  await tabs.light.change((device) => device.setLfxMode('regular', 3));
  await model.setColor(0xff0000ff);
  // The last two commands leave out the one that set the effect above. Their order is the point:
  // the color first, then the mode.
  expect(sent().slice(-2)).toEqual([
    ['setSolidColor', 0, 0, 255, 255],
    ['setLfxMode', 1, 1],
  ]);
});

test('a white that a lamp has no channel for is shown as a color, and becomes one once it is changed', async () => {
  const lamp = pirrelLight({ model: 9 });
  // Changed before the lamp is connected, so the model meets this white from the start.
  Object.assign(firstPort(lamp).lfx, { modeType: 'solidColorW', whiteLightBrightness: 0.2 });
  const { model, sent } = await openColors(lamp, 'bluetooth');
  expect(model).toMatchObject({ side: 'color', color: WHITE, brightness: 0.2, isPlayed: true });
  // Showing the white as a color must not send anything by itself.
  expect(sent()).toEqual([]);
  await setValue(model.light, 'brightness', 0.4);
  // The brightness of 0.4 becomes 102 of 255, and the color stays white.
  expect(sent()).toEqual([
    ['setSolidColor', 255, 255, 255, 102],
    ['setLfxMode', 99],
  ]);
});

test('the cells of whites go from cool to warm', async () => {
  const { model, tabs, sent } = await openColors();
  // The second list on the tab is the one with whites; a missing one fails the test here.
  const [, white = expect.fail()] = tabs.listsOn(solidTab);
  await tabs.play(tabs.effectOn(solidTab, white) ?? expect.fail());
  for (const cell of [0, 3, 6]) await model.chooseCell(cell);
  // From cell 0 to cell 6 the first value falls as the second rises, and each pair adds up to 255:
  // the middle cell gives 128 and 127.
  expect(sent()).toEqual([
    ['setLfxMode', 2, 1],
    ['setSolidColorTemp', 255, 0],
    ['setSolidColorTemp', 128, 127],
    ['setSolidColorTemp', 0, 255],
  ]);
});

test('own colors of older lights come back as bright as they were, unless that was dark', async () => {
  const { model, sent } = await openColors(sennikLight(), 'bluetooth');
  const lastColor = () => sent().findLast(([command]) => command === 'setSolidColor');
  model.showCustom(true);
  await model.chooseCell(1);
  // A brightness of 0.2 is 51 of 255, which has to come back when place 1 is chosen again.
  await model.setColor(0xff0000ff, 0.2);
  // Red at brightness 0 must leave no trace in the place: chosen again below, it gives blue at 51.
  await model.setColor(0xffff0000, 0);
  model.letGoOfCell();
  // Changes the light while no place is held, so the next choice has to bring back both color and
  // brightness.
  await model.setColor(0xffffff00, 1);
  await model.chooseCell(1);
  expect(lastColor()).toEqual(['setSolidColor', 0, 0, 255, 51]);
  // Place 2 is still free and takes what the light shows, so the last color command is the same as
  // before.
  await model.chooseCell(2);
  expect(lastColor()).toEqual(['setSolidColor', 0, 0, 255, 51]);
  await model.setColor(0xff0000ff, 1);

  // An effect is dimmed on another tab.
  await model.light.change((device) => device.setLfxMode('regular', 1));
  await model.light.change((device) => device.setLightsBrightness(0.2));
  // Place 2 is still held here, but the 0.2 was set during an effect and must not become its
  // brightness: it comes back at 255 below.
  await model.keepBrightness();
  model.letGoOfCell();
  await model.chooseCell(2);
  expect(lastColor()).toEqual(['setSolidColor', 0, 0, 255, 255]);
});

test('a free place takes what the light shows, and a second tap lets go of it', async () => {
  const { model, sent } = await openColors();
  await model.setColor(0xffff00ff);
  model.showCustom(true);
  await model.chooseCell(1);
  // The place has taken the color, no longer counts as free, and is held for editing.
  expect([model.cells[1], model.isFree(1), model.editedCell]).toEqual([0xffff00ff, false, 1]);
  await model.chooseCell(1);
  expect(model.editedCell).toBeUndefined();
  const colors = sent().filter(([command]) => command === 'setSolidColor');
  // The slice leaves out the command's name and the brightness. Each color command carries the
  // same color, so neither tap changes what the light shows.
  expect(colors.map((color) => color.slice(1, 4).join())).toEqual(Array(3).fill('255,0,255'));
});

test('a place that may hold a color takes none before that is read', async () => {
  // Only the tabs are used, since this test needs a model that hasn't loaded yet.
  const { tabs } = await openColors();
  const [code] = tabs.light.devices.map((device) => device.code);
  const colors = newColors();
  // Already in the store, but the new model can't know of it until load runs below.
  await colors.save(code ?? expect.fail(), 1, 0xff112233);
  const late = new SolidModel(tabs, solidTab, colors);
  late.showCustom(true);
  await late.chooseCell(1);
  await late.setColor(0xff0000ff);
  await late.keepCell();
  await late.load();
  // Had place 1 been taken for a free one, blue would now stand in it.
  expect(late.cells[1]).toBe(0xff112233);
});

test('what one light of a group keeps in a place stays there, whatever others keep', async () => {
  const { tabs, light } = await openGroup([
    tarnelStrip({ name: 'Shelf' }),
    tarnelStrip({ name: 'Desk' }),
  ]);
  const codes = light.devices.map(({ code }) => code);
  const [shelf, desk] = codes as [string, string];
  const colors = newColors();
  // Sets up three cases: place 0 is kept by Desk alone, place 1 by both with different colors, and
  // place 2 by neither.
  await colors.save(desk, 0, 0xff112233);
  await colors.save(shelf, 1, 0xff445566);
  await colors.save(desk, 1, 0xff778899);
  const model = new SolidModel(tabs, solidTab, colors);
  await model.load();
  model.showCustom(true);
  const owners = () => model.owners.map(({ name }) => name);
  expect([0, 1, 2].map((cell) => model.isFree(cell))).toEqual([false, false, true]);
  // The lights differ in places 0 and 1. While no place is chosen, both lights are named as
  // owners.
  expect([model.doOwnDiffer, owners()]).toEqual([true, ['Shelf', 'Desk']]);

  // In place 1 both keep a color, but the one shown is that of Shelf, the first light, so Shelf
  // alone owns it. A free place belongs to both.
  for (const [cell, owner] of [
    [0, ['Desk']],
    [1, ['Shelf']],
    [2, ['Shelf', 'Desk']],
  ] as const) {
    await model.chooseCell(cell);
    expect(owners()).toEqual(owner);
    await model.setColor(0xff0000ff);
    await model.keepCell();
  }
  // Reads from the store, not from the model. The sort compares the entries as text, which puts
  // them in order of their places here.
  const kept = await Promise.all(codes.map(async (code) => [...(await colors.load(code))].sort()));
  // Shelf still has nothing in place 0, and Desk keeps its own color in place 1: each edit reached
  // only the owners of that place.
  expect(kept).toEqual([
    [
      [1, 0xff0000ff],
      [2, 0xff0000ff],
    ],
    [
      [0, 0xff0000ff],
      [1, 0xff778899],
      [2, 0xff0000ff],
    ],
  ]);
});

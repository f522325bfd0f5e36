/*
 * Checks how favorites are added, removed and put in order, on single lights and on a group, while
 * other phones change the same lists. The tests act through the model and compare the result with
 * `favLfxModeIds` on the virtual lights, which stand for what the light itself keeps. Changes by
 * another phone are made by writing to that record directly. Where edits overlap or go to several
 * lights, the controllers must settle before the record is compared.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { firstPort } from '../../../../virtual/controllers/commands/ports';
import { sennikLight, tarnelStrip } from '../../../../virtual/controllers/models';
import type { VirtualController } from '../../../../virtual/controllers/VirtualController';
import { showErrorToast } from '../../../common/notice/toasts';
import { effect } from '../../../device/families/effect';
import { home } from '../../../device/session/sessionFixture';
import { messages } from '../../../l10n/messages';
import { Lifetime } from '../../../shell/Lifetime';
import { TabsModel } from '../../frame/TabsModel';
import { openGroup } from '../../groupFixture';
import { lightOf } from '../../lightOf';
import { effectsTab } from '../effectsTab';
import { FavoriteEffectsModel } from './FavoriteEffectsModel';

// Vitest lifts these mocks above the imports, so the model gets them too, and `showErrorToast` can
// be asked for its last text.
vi.mock('../../../common/notice/toasts', () => ({
  showErrorToast: vi.fn(),
  showBriefToast: vi.fn(),
  showToast: vi.fn(),
}));
vi.mock('../../tellNotReceived', () => ({ tellNotReceived: vi.fn() }));

/**
 * Gives each test its own controller, light and lifetime. The lifetime is ended with the test, so
 * that what the tabs registered there doesn't run on into the next one.
 */
async function open(virtual: VirtualController, way: 'lan' | 'bluetooth' = 'bluetooth') {
  const controller = await home().find(virtual, { over: [way] });
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  return {
    controller,
    model: new FavoriteEffectsModel(new TabsModel(light, [effectsTab], lifetime)),
  };
}

test.each([
  ['a strip', tarnelStrip, 10, messages.upTo10FavoriteEffects],
  ['a light of the first generation', sennikLight, 9, messages.upTo9FavoriteEffects],
])('%s keeps its favorites and no more', async (_, make, most, text) => {
  const virtual = make();
  const { model } = await open(virtual);
  // Uses the numbers from 1 to `most`, each once. The one tried afterwards, 11 or 10, is therefore
  // new to the list and can only be refused because the list is full.
  for (let number = 1; number <= most; number += 1) {
    const added = effect('regular', number, 'Rainbow');
    expect(model.mayAdd(added)).toBe(true);
    await model.add(added);
  }
  expect(virtual.config.ports.get(1)?.favLfxModeIds).toHaveLength(most);
  expect(model.mayAdd(effect('regular', most + 1, 'Rainbow'))).toBe(false);
  // `mayAdd` itself shows the reason when it refuses; no add was attempted after the list was
  // full.
  expect(showErrorToast).toHaveBeenLastCalledWith(text);
});

test('what another phone does while the favorites are put in order stays', async () => {
  const virtual = tarnelStrip();
  const { controller, model } = await open(virtual);
  const lights = virtual.config.ports.get(1) ?? expect.fail();
  const numbers = () => lights.favLfxModeIds.map(({ lfxMode }) => lfxMode.modeId);
  const keep = async (...kept: readonly number[]) => {
    lights.favLfxModeIds = kept.map((modeId, favId) => ({
      favId,
      lfxMode: { modeType: 'regular', modeId },
    }));
    // Has the app read the list again, so that the model knows what was just written to the light.
    await controller.readConfiguration();
  };
  await keep(1, 2, 3, 4);
  const before = model.favorites;
  const withoutSecond = before.filter(({ modeId }) => modeId !== 2);
  // The other phone replaces 4 by 5 after `before` was taken, so the order that the user edits is
  // out of date.
  await keep(1, 2, 3, 5);
  await model.arrange(before, withoutSecond.toReversed());
  // The user went from 1, 2, 3, 4 to 4, 3, 1. On the light's 1, 2, 3, 5 this removes 2 and puts 3
  // before 1, doesn't bring back 4, and keeps 5 at the end.
  await expect.poll(numbers).toEqual([3, 1, 5]);
});

test('a favorite that another phone has added is not lost with the next one', async () => {
  const virtual = tarnelStrip();
  const { controller, model } = await open(virtual, 'lan');
  const lights = virtual.config.ports.get(1) ?? expect.fail();
  // Written without reading the configuration again, unlike in the test before, so the test gives
  // the app no hint of 7 before it adds 8.
  lights.favLfxModeIds = [{ favId: 0, lfxMode: { modeType: 'regular', modeId: 7 } }];
  await model.add(effect('regular', 8, 'Rainbow'));
  await controller.settle();
  expect(lights.favLfxModeIds.map(({ lfxMode }) => lfxMode.modeId)).toEqual([7, 8]);
});

test('an effect that is tapped twice, or added by two phones, is there once', async () => {
  const virtual = tarnelStrip();
  const { controller, model } = await open(virtual, 'lan');
  const lights = virtual.config.ports.get(1) ?? expect.fail();
  lights.favLfxModeIds = [{ favId: 0, lfxMode: { modeType: 'regular', modeId: 7 } }];
  const rainbow = effect('regular', 8, 'Rainbow');
  // Started together, so that the adds overlap. Effect 7 is already on the light and 8 comes
  // twice, yet each may be there only once.
  await Promise.all([
    model.add(effect('regular', 7, 'Chase')),
    model.add(rainbow),
    model.add(rainbow),
  ]);
  await controller.settle();
  expect(lights.favLfxModeIds.map(({ lfxMode }) => lfxMode.modeId)).toEqual([7, 8]);
});

test('the heart follows the finger, also while the light’s answer is lost', async () => {
  const virtual = tarnelStrip();
  const { controller, model } = await open(virtual, 'lan');
  const rainbow = effect('regular', 8, 'Rainbow');
  const chase = effect('regular', 7, 'Chase');
  const hearts = () => [model.isFavorite(rainbow), model.isFavorite(chase)];
  virtual.silent = true;
  // Not awaited: while the light is silent, the edits are still open when the hearts are read.
  const edits = [model.add(rainbow), model.add(chase), model.remove(rainbow)];
  // The last edit of each effect counts: rainbow was added and removed again, chase only added.
  expect(hearts()).toEqual([false, true]);
  virtual.silent = false;
  await Promise.all(edits);
  await controller.settle();
  expect(hearts()).toEqual([false, true]);
  expect(firstPort(virtual).favLfxModeIds.map(({ lfxMode }) => lfxMode.modeId)).toEqual([7]);

  const adding = model.add(rainbow);
  // Cuts the connection while the add is under way. Its promise must still resolve, and the heart
  // must fall back to what held before.
  await controller.disconnect();
  await adding;
  expect(hearts()).toEqual([false, true]);
});

test('what people do to the favorites of a group is done to each light’s own', async () => {
  const strips = [tarnelStrip(), tarnelStrip()] as const;
  const ports = strips.map(firstPort);
  for (const [index, numbers] of [
    [5, 6],
    [7, 6, 5, 8],
  ].entries()) {
    const kept = numbers.map((modeId, favId) => ({
      favId,
      lfxMode: { modeType: 'regular' as const, modeId },
    }));
    Object.assign(ports[index] ?? expect.fail(), { favLfxModeIds: kept });
  }
  // The lists must be on the ports before the group is opened, since the model is expected to know
  // them right away.
  const { favorites: model, members } = await openGroup(strips);
  const numbersOf = (list: readonly { modeId: number }[]) => list.map(({ modeId }) => modeId);
  const kept = () =>
    ports.map(({ favLfxModeIds }) => numbersOf(favLfxModeIds.map(({ lfxMode }) => lfxMode)));
  const settle = () => Promise.all(members.map((member) => member.settle()));
  // The first light's 5, 6 come first, followed by what only the second has, in its order: 7, 8.
  expect([numbersOf(model.favorites), model.doListsDiffer]).toEqual([[5, 6, 7, 8], true]);

  const seventh = effect('regular', 7, 'Chase');
  // One of the two lights has 7, which isn't enough: an effect is a favorite of the group when
  // both have it.
  expect(model.isFavorite(seventh)).toBe(false);
  await model.add(seventh);
  await settle();
  // Only the first light gets 7, at its end. The second had it already and keeps its order.
  expect(kept()).toEqual([
    [5, 6, 7],
    [7, 6, 5, 8],
  ]);
  expect(model.isFavorite(seventh)).toBe(true);

  const before = model.favorites;
  const withoutSixth = before.filter(({ modeId }) => modeId !== 6);
  await model.arrange(before, withoutSixth);
  await settle();
  // Leaving out 6 removes it from both lists, but doesn't make them alike: 8 isn't copied to the
  // first light.
  expect(kept()).toEqual([
    [5, 7],
    [7, 5, 8],
  ]);
  // The wanted order is now 8, 7, 5. Each light takes over as much of it as it has, so the first
  // ends with 7, 5.
  await model.arrange(withoutSixth, withoutSixth.toReversed());
  await settle();
  expect(kept()).toEqual([
    [7, 5],
    [8, 7, 5],
  ]);
  await model.remove(seventh);
  await settle();
  expect(kept()).toEqual([[5], [8, 5]]);
  // The first light holds nothing but 5 by now, so removing it would leave that list empty, and
  // the user is told that one must stay.
  await model.remove(effect('regular', 5, 'Fade'));
  expect(showErrorToast).toHaveBeenLastCalledWith(messages.atLeastOneFavoriteEffect);
});

import { expect, onTestFinished, test, vi } from 'vitest';
import { sennikLight, tarnelStrip } from '../../../../virtual/controllers/models';
import type { VirtualController } from '../../../../virtual/controllers/VirtualController';
import { showErrorToast } from '../../../common/notice/toasts';
import { effect } from '../../../device/families/effect';
import { home } from '../../../device/session/sessionFixture';
import { messages } from '../../../l10n/messages';
import { Lifetime } from '../../../shell/Lifetime';
import { TabsModel } from '../../frame/TabsModel';
import { lightOf } from '../../lightOf';
import { effectsTab } from '../effectsTab';
import { FavoriteEffectsModel } from './FavoriteEffectsModel';

vi.mock('../../../common/notice/toasts', () => ({
  showErrorToast: vi.fn(),
  showBriefToast: vi.fn(),
}));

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
  for (let number = 1; number <= most; number += 1) {
    expect(model.mayAdd()).toBe(true);
    await model.add(effect('regular', number, 'Rainbow'));
  }
  expect(virtual.config.ports.get(1)?.favLfxModeIds).toHaveLength(most);
  expect(model.mayAdd()).toBe(false);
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
    await controller.readConfiguration();
  };
  await keep(1, 2, 3, 4);
  const before = model.favorites;
  const withoutSecond = before.filter(({ modeId }) => modeId !== 2);
  await keep(1, 2, 3, 5);
  await model.arrange(before, withoutSecond.toReversed());
  await expect.poll(numbers).toEqual([3, 1, 5]);
});

test('a favorite that another phone has added is not lost with the next one', async () => {
  const virtual = tarnelStrip();
  const { controller, model } = await open(virtual, 'lan');
  const lights = virtual.config.ports.get(1) ?? expect.fail();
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
  await Promise.all([
    model.add(effect('regular', 7, 'Chase')),
    model.add(rainbow),
    model.add(rainbow),
  ]);
  await controller.settle();
  expect(lights.favLfxModeIds.map(({ lfxMode }) => lfxMode.modeId)).toEqual([7, 8]);
});

/*
 * Fills a virtual light with favorites through the model, one by one, and checks that it takes
 * exactly its limit. Each row gives the maker of the light, that limit and the text that must be
 * shown once it is reached.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { sennikLight, tarnelStrip } from '../../../virtual/controllers/models';
import { showErrorToast } from '../../common/notice/toasts';
import { effect } from '../../device/families/effect';
import { home } from '../../device/session/sessionFixture';
import { messages } from '../../l10n/messages';
import { Lifetime } from '../../shell/Lifetime';
import { effectsTab } from '../effects/effectsTab';
import { TabsModel } from '../frame/TabsModel';
import { lightOf } from '../lightOf';
import { FavoritesModel } from './FavoritesModel';

vi.mock('../../common/notice/toasts', () => ({ showErrorToast: vi.fn(), showToast: vi.fn() }));

test.each([
  ['a strip', tarnelStrip, 10, messages.upTo10FavoriteEffects],
  ['a light of the first generation', sennikLight, 9, messages.upTo9FavoriteEffects],
])('%s keeps its favorites and no more', async (_, make, most, text) => {
  const virtual = make();
  const controller = await home().find(virtual, { over: ['bluetooth'] });
  await controller.connect();
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const light = lightOf({ kind: 'single', controller });
  const model = new FavoritesModel(new TabsModel(light, [effectsTab], lifetime));
  // `mayAdd` is asked before each `add`, so the last free slot is tested, too: with a limit of 9,
  // the ninth question still gets true, and the tenth, after the loop, gets false.
  for (let number = 1; number <= most; number += 1) {
    expect(model.mayAdd()).toBe(true);
    await model.add(effect('regular', number, 'Rainbow'));
  }
  expect(virtual.config.ports.get(1)?.favLfxModeIds).toHaveLength(most);
  expect(model.mayAdd()).toBe(false);
  expect(showErrorToast).toHaveBeenLastCalledWith(text);
});

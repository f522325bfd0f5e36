/*
 * Plays the saving of a light type against a virtual strip, and checks which commands reach it. It
 * covers a refused type, an accepted one, and the rule for when the playing effect is replaced.
 */
import { expect, test, vi } from 'vitest';
import { listenTo } from '../../../../tests/listenTo';
import { testPlatform } from '../../../../tests/testPlatform';
import { tarnelStrip } from '../../../../virtual/controllers/models';
import { REPLY_STATUS } from '../../../../virtual/wire/numbers';
import {
  findLightDriverTypeParam,
  noLightDriver,
} from '../../../device/records/LightDriverTypeParam';
import { home } from '../../../device/session/sessionFixture';
import { lightOf } from '../../../light/lightOf';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { saveLightType } from './saveLightType';

vi.mock('../../../common/notice/toasts', () => ({ showErrorToast: vi.fn() }));
// Runs the work at once and reports it as done, with no busy display in between.
vi.mock('../../../common/waiting/withBusy', () => ({
  withBusy: async (work: () => Promise<unknown>) => ({ done: true, value: await work() }),
}));

test('a strip that refuses another type keeps its effect and the order of its colors', async () => {
  services.register(PlatformService, () => testPlatform());
  const strip = tarnelStrip();
  const controller = await home().find(strip, { over: ['bluetooth'] });
  await controller.connect();
  const light = lightOf({ kind: 'single', controller });
  const told = listenTo(strip);
  const white = findLightDriverTypeParam(2, noLightDriver);

  // The refused command has to be the only one: a new color order or effect would not suit the
  // type that the strip keeps.
  strip.refuses.set('setLightsDriverType', REPLY_STATUS.internalError);
  expect(await saveLightType(light, white)).toBe(false);
  expect(told()).toEqual([['setLightsDriverType', 0, 2]]);

  strip.refuses.clear();
  expect(await saveLightType(light, white)).toBe(true);
  expect(told().map(([command]) => command)).toEqual(
    expect.arrayContaining(['setLedColorChannelOrder', 'setLfxMode']),
  );

  // Of white pixels with two channels, none can show a color.
  const twoWhites = findLightDriverTypeParam(13, noLightDriver);
  const modes = () => strip.receivedOf('setLfxMode').map(({ args }) => args);
  // Type 13 keeps the playing effect if it is a white one. The step before started 'regularW' 1,
  // so no further mode is sent, and 4, 1 stays the only entry.
  expect(await saveLightType(light, twoWhites)).toBe(true);
  expect(modes()).toEqual([[4, 1]]);
  // A color effect, which arrives as 3, 5. Saving the same type again must now replace it with the
  // first white one, 4, 1.
  await light.change((device) => device.setLfxMode('regular', 5));
  expect(await saveLightType(light, twoWhites)).toBe(true);
  expect(modes().slice(1)).toEqual([
    [3, 5],
    [4, 1],
  ]);
});

import { expect, it, vi } from 'vitest';
import { sceneStrip } from '../../../virtual/controllers/models';
import { NavigatorService } from '../../shell/Navigator';
import { PageStackModel } from '../../shell/pages/PageStackModel';
import { homePage } from '../../shell/pages/page';
import { emptyRoutes } from '../../shell/pages/pagesFixture';
import { services } from '../../shell/services';
import { firmware } from '../pages';
import { finishUpdates } from './finishUpdates';
import { appWithLight } from './firmwareFixture';
import { unfinishedUpdates } from './unfinishedUpdates';

vi.mock('./followTouches', () => ({ followTouches: () => ({ untilQuiet: async () => {} }) }));

it('an update that the host goes on with is shown on the phone that has begun it, on no other', async () => {
  const { platform, controller } = await appWithLight(sceneStrip(), 'bluetooth');
  const { code: device } = controller.device;
  const stack = new PageStackModel(emptyRoutes(homePage, firmware));
  services.register(NavigatorService, () => stack);
  stack.open(homePage);
  platform.firmware.states = async () => [{ device, isAway: false, written: 0.4 }];
  void finishUpdates();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(stack.currentPath).toBe(homePage.path);

  const mcu = {
    versionCode: 130,
    versionName: 'V1.3.0',
    url: '',
    md5: '',
    size: 1,
    encryptedKey: 0,
  };
  await unfinishedUpdates.keep({ device, mcuType: 1, firmware: mcu });
  await expect.poll(() => stack.currentPath).toBe(firmware.path);
});

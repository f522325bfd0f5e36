/*
 * Runs the real finishUpdates loop against a simulated app with one light on the home page, and
 * checks whom it asks, when it gives up asking and when it opens the update page by itself. Each
 * test prepares the light and the kept updates, starts the loop without awaiting it, since it
 * never returns, and then polls the dialog mock, the page stack or unfinishedUpdates for what the
 * loop has done.
 */
import { runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import { sceneStrip } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { NavigatorService } from '../../shell/Navigator';
import { PageStackModel } from '../../shell/pages/PageStackModel';
import { homePage } from '../../shell/pages/page';
import { emptyRoutes } from '../../shell/pages/pagesFixture';
import { services } from '../../shell/services';
import { firmware } from '../pages';
import { finishUpdates } from './finishUpdates';
import { appWithLight } from './firmwareFixture';
import { unfinishedUpdates } from './unfinishedUpdates';

// The real one can hold the loop back until the screen has been quiet for 1500 ms, longer than
// expect.poll waits by default.
vi.mock('./followTouches', () => ({ followTouches: () => ({ untilQuiet: async () => {} }) }));

vi.mock('../../common/dialog/showConfirmDialog', () => ({ showConfirmDialog: vi.fn() }));

const news = {
  versionCode: 130,
  versionName: 'V1.3.0',
  url: '',
  md5: '',
  size: 1,
  encryptedKey: 0,
};

async function openHomeOf(light: VirtualController) {
  const app = await appWithLight(light, 'bluetooth');
  const stack = new PageStackModel(emptyRoutes(homePage, firmware));
  services.register(NavigatorService, () => stack);
  stack.open(homePage);
  return { ...app, stack, device: app.controller.device };
}

it('nobody is asked any longer about a light that another phone is giving its firmware', async () => {
  const light = sceneStrip();
  light.waitsForFirmware = true;
  const { stack, device } = await openHomeOf(light);
  const close = vi.fn();
  // Closing resolves the answer with undefined, as opposed to the false of a refusal. The loop
  // then takes the light off its asked list, and so a second dialog can follow below.
  vi.mocked(showConfirmDialog).mockImplementation(() => {
    const answer = new Promise<undefined>((resolve) => close.mockImplementationOnce(resolve));
    return Object.assign(answer, { close });
  });
  const tell = (bootMode: boolean) =>
    runInAction(() => {
      if (device.status) device.status = { ...device.status, bootMode };
    });
  void finishUpdates();
  await expect.poll(() => vi.mocked(showConfirmDialog).mock.calls.length).toBe(1);
  tell(false);
  await expect.poll(() => close.mock.calls.length).toBe(1);
  expect(stack.currentPath).toBe(homePage.path);
  // It has been left in the middle after all.
  tell(true);
  await expect.poll(() => vi.mocked(showConfirmDialog).mock.calls.length).toBe(2);
});

it('who puts off the update of a light that works is asked once', async () => {
  const { controller, device } = await openHomeOf(sceneStrip());
  // A light that works is asked about only once its configuration is known, which takes a
  // connection. It is given up again before the loop starts.
  await controller.connect();
  await controller.disconnect();
  const answer = Object.assign(Promise.resolve(false), { close: () => undefined });
  vi.mocked(showConfirmDialog).mockReset().mockReturnValue(answer);
  // The light tells less than 130, so this update counts as unfinished and the dialog comes. The
  // refusal makes the loop forget it.
  await unfinishedUpdates.keep({ device: device.code, mcuType: 1, firmware: news });
  void finishUpdates();
  await expect.poll(() => vi.mocked(showConfirmDialog).mock.calls.length).toBe(1);
  await expect.poll(() => unfinishedUpdates.all()).toEqual([]);

  // Another phone has given the light what is newer than that.
  await unfinishedUpdates.keep({
    device: device.code,
    mcuType: 1,
    firmware: { ...news, versionCode: 115 },
  });
  // A new loop has an empty asked list, so only the version check can keep the dialog away: the
  // light's version is at least 115, and the entry is forgotten without a question. The count
  // below covers both loops.
  void finishUpdates();
  await expect.poll(() => unfinishedUpdates.all()).toEqual([]);
  expect(showConfirmDialog).toHaveBeenCalledTimes(1);
});

it('an update that the host goes on with is shown on the phone that has begun it, on no other', async () => {
  const { platform, stack, device: light } = await openHomeOf(sceneStrip());
  const device = light.code;
  // Has to be replaced before the loop starts, which reads the states once. A state without an end
  // counts as running.
  platform.firmware.states = async () => [{ device, isAway: false, written: 0.4 }];
  void finishUpdates();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(stack.currentPath).toBe(homePage.path);

  await unfinishedUpdates.keep({ device, mcuType: 1, firmware: news });
  await expect.poll(() => stack.currentPath).toBe(firmware.path);
});

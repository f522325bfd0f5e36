/*
 * Tests the firmware offer from the question to the page that installs it, with the prompt, the
 * toast and the cloud's answer mocked. Each test starts from a page stack with the light's page on
 * top of home and a virtual light that is connected. The first two queue the user's answers and
 * let offerFirmware take them one by one. The last goes through promptFirmware and looks at the
 * offer that is kept per light code.
 */
import { expect, test, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { showUpdatePrompt, type UpdateAnswer } from '../../common/dialog/showUpdatePrompt';
import { showErrorToast } from '../../common/notice/toasts';
import { home } from '../../device/session/sessionFixture';
import { NavigatorService } from '../../shell/Navigator';
import { PageStackModel } from '../../shell/pages/PageStackModel';
import { homePage, page } from '../../shell/pages/page';
import { emptyRoutes } from '../../shell/pages/pagesFixture';
import { services } from '../../shell/services';
import { firmware } from '../pages';
import { checkFirmware } from './checkFirmware';
import type { followTouches } from './followTouches';
import { keepOffer } from './keepOffer';
import { offerFirmware } from './offerFirmware';
import { offerFor } from './offers';
import { promptFirmware } from './promptFirmware';

vi.mock('../../common/notice/toasts', () => ({ showErrorToast: vi.fn() }));
vi.mock('../../common/dialog/showUpdatePrompt', () => ({ showUpdatePrompt: vi.fn() }));
vi.mock('./checkFirmware', () => ({ checkFirmware: vi.fn() }));
vi.mock('./firmwareUpdateOf', () => ({ firmwareApi: vi.fn() }));

const mcu = {
  versionCode: 105,
  versionName: 'V1.0.5',
  url: 'https://files.example/strip.hex',
  md5: '0cc175b9c0f1b6a831c399e269772661',
  size: 48_200,
  encryptedKey: 7,
};
const lightHome = page('/tarnel');

async function openStrip() {
  // Clears the recorded calls, as the count of prompts below would otherwise include those of
  // earlier tests.
  vi.clearAllMocks();
  const stack = new PageStackModel(emptyRoutes(homePage, lightHome, firmware));
  services.register(NavigatorService, () => stack);
  stack.open(homePage);
  stack.open(lightHome);
  const controller = await home().find(tarnelStrip({ name: 'Shelf' }));
  await controller.connect();
  return { stack, controller };
}

/**
 * Queues one answer for each turn of the loop in offerFirmware. With the queue used up, the mock
 * gives undefined, which isn't 'update' and so ends the loop.
 */
function answerWith(...answers: (UpdateAnswer | undefined)[]) {
  for (const answer of answers) {
    const asked = Object.assign(Promise.resolve(answer), { close: () => undefined });
    vi.mocked(showUpdatePrompt).mockReturnValueOnce(asked);
  }
}

test('the page that installs it gets the offer', async () => {
  const { stack, controller } = await openStrip();
  answerWith('update');
  await offerFirmware(controller, { mcu, releaseNotes: 'Faster' });
  const shown = { version: 'V1.0.5', releaseNotes: 'Faster', isForced: false, isUnasked: false };
  expect(showUpdatePrompt).toHaveBeenCalledWith(shown);
  // The light's page is gone because installFirmware pops to home before it opens the firmware
  // page.
  expect(stack.pages.map(({ path }) => path)).toEqual([homePage.path, firmware.path]);
  expect(stack.top?.properties).toEqual({ controller, updates: { mcu, releaseNotes: 'Faster' } });
});

test('a forced update leaves only the way home, which lets the light go', async () => {
  const { stack, controller } = await openStrip();
  answerWith('disconnect');
  await offerFirmware(controller, { mcu }, { isForced: true });
  expect(controller.device.isConnected).toBe(false);
  expect(stack.currentPath).toBe(homePage.path);

  // The light is disconnected by now, so 'update' ends in the toast and installFirmware returns
  // false. Being forced, the loop asks again and takes 'disconnect'. One prompt before and two
  // here make the three that are expected.
  answerWith('update', 'disconnect');
  await offerFirmware(controller, { mcu }, { isForced: true });
  expect(showErrorToast).toHaveBeenCalledWith('Shelf doesn’t answer');
  expect(showUpdatePrompt).toHaveBeenCalledTimes(3);
});

test('an offer stays until the cloud says that the light has the newest', async () => {
  const { controller } = await openStrip();
  const { code } = controller.device;
  const touches = { untilQuiet: async () => undefined } as ReturnType<typeof followTouches>;
  const look = () =>
    promptFirmware(controller, { onTop: true }, touches, new AbortController().signal);
  keepOffer(controller.device, { mcu });
  // A failed check returns before keepOffer is reached, so the offer from before stands. The
  // second look resolves to undefined, which does reach keepOffer and clears the entry.
  vi.mocked(checkFirmware).mockRejectedValueOnce(new Error('no answer'));
  await look();
  expect(offerFor(code)).toEqual({ mcu });
  vi.mocked(checkFirmware).mockResolvedValueOnce(undefined);
  await look();
  expect(offerFor(code)).toBeUndefined();
});

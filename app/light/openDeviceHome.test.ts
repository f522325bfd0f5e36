/*
 * Checks which pages `openDeviceHome` leaves open, using a real page stack and a light from the
 * session fixture. The helper `open` registers the services and opens the home page with another
 * page above it, so each test begins with something that has to be cleared away.
 */
import { expect, test, vi } from 'vitest';
import { tarnelStrip } from '../../virtual/controllers/models';
import { showInfoToast } from '../common/notice/toasts';
import { home } from '../device/session/sessionFixture';
import { NavigatorService } from '../shell/Navigator';
import { PageStackModel } from '../shell/pages/PageStackModel';
import { homePage, page } from '../shell/pages/page';
import { emptyRoutes } from '../shell/pages/pagesFixture';
import { services } from '../shell/services';
import type { DevicePageProps } from './DevicePageProps';
import { LightHomeService } from './lightHome';
import { lightOf } from './lightOf';
import { openDeviceHome } from './openDeviceHome';
import { firmware } from './pages';

vi.mock('../common/notice/toasts', () => ({ showInfoToast: vi.fn() }));

const other = page('/add');
const lightHome = page<DevicePageProps>('/tarnel');

async function open({ pages = [homePage, other, lightHome, firmware] } = {}) {
  const stack = new PageStackModel(emptyRoutes(...pages));
  services.register(NavigatorService, () => stack);
  // The light's page is found only if it is among the `pages` given to the stack. Leaving it out
  // is how a test gets a light without a page.
  services.register(LightHomeService, () => () => (stack.has(lightHome) ? lightHome : undefined));
  const controller = await home().find(tarnelStrip({ name: 'Shelf' }));
  void stack.open(homePage);
  void stack.open(other);
  const paths = () => stack.pages.map(({ path }) => path);
  return { stack, paths, controller, target: { kind: 'single', controller } as const };
}

const inFirmwareLoader = {
  bootMode: true,
  mcuType: 0,
  role: undefined,
  groupIndex: 0,
  powerKnown: false,
  powerOn: false,
  level: 0,
};

test('the page of a light has the home page below it and nothing else', async () => {
  const { stack, paths, controller, target } = await open();
  openDeviceHome(target, { isNew: true });
  expect(paths()).toEqual([homePage.path, lightHome.path]);
  expect(stack.top?.properties).toEqual({ light: lightOf(target), isNew: true });

  // The light's own page is open by now. It has to go as well, so the firmware page takes its
  // place instead of lying on top of it.
  controller.device.status = inFirmwareLoader;
  openDeviceHome(target);
  expect(paths()).toEqual([homePage.path, firmware.path]);
});

test('where there is no page yet, people hear what they can do with the light', async () => {
  const { paths, target } = await open({ pages: [homePage, other] });
  openDeviceHome(target, { isNew: true });
  // The other page is gone although none was opened in its place, since the stack is cleared
  // before a page is chosen.
  expect(paths()).toEqual([homePage.path]);
  expect(showInfoToast).toHaveBeenLastCalledWith(expect.stringMatching(/^Shelf is added\. .*here/));
});

// @vitest-environment happy-dom
import { runInAction } from 'mobx';
import { useEffect } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, onTestFinished, test, vi } from 'vitest';
import { testPlatform } from '../../../tests/testPlatform';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { driverOf, notSetUp } from '../../../virtual/wire/drivers';
import { pause } from '../../base/waiting';
import { type AccountStore, AccountStoreService } from '../../cloud/AccountStore';
import { type HomeAccount, HomeAccountService } from '../../cloud/HomeAccount';
import { layers } from '../../common/overlay/layers';
import { type DeviceScanner, DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { home } from '../../device/session/sessionFixture';
import { lightOf } from '../../light/lightOf';
import { PageStack } from '../../shell/pages/PageStack';
import { PageStackModel } from '../../shell/pages/PageStackModel';
import { homePage, page } from '../../shell/pages/page';
import { route } from '../../shell/pages/route';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { TarnelHomePage } from './TarnelHomePage';

/**
 * Calls of vi.mock are hoisted above ordinary declarations, so the flag that the mocked page
 * writes has to be hoisted with them.
 */
const lightPage = vi.hoisted(() => ({ isUsed: false }));
vi.mock('../../light/frame/LightPage', () => ({
  LightPage() {
    // An effect runs after the page is committed, so the flag says that the light page is mounted,
    // not merely loaded.
    useEffect(() => {
      lightPage.isUsed = true;
    });
    return <p>Effects</p>;
  },
}));
services.register(PlatformService, () => testPlatform());
services.register(AccountStoreService, () => ({}) as AccountStore);
const account = { wasRemovedElsewhere: () => false };
services.register(HomeAccountService, () => account as unknown as HomeAccount);
const startScan = () => ({ stop: () => undefined });
services.register(DeviceScannerService, () => ({ startScan }) as unknown as DeviceScanner);

test('a strip that is reset while its page is open is set up anew, once nobody is in the midst of something', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  await controller.connect();
  const light = lightOf({ kind: 'single', controller });
  const settings = page('/settings');
  const stack = new PageStackModel([
    route(homePage, { load: async () => () => <TarnelHomePage light={light} /> }),
    route(settings, { load: async () => () => <p>Settings</p> }),
  ]);
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  onTestFinished(() => root.unmount());
  void stack.open(homePage);
  root.render(<PageStack model={stack} problemPage={({ problem }) => <h1>{problem}</h1>} />);
  const shown = () => document.body.textContent;
  // From then on the page follows the light.
  await expect.poll(() => lightPage.isUsed).toBe(true);
  // The type is changed on the strip's own ports, behind the controller's back. The light sees it
  // once the configuration has been read again.
  const report = async (type = notSetUp) => {
    for (const port of strip.config.ports.values()) port.lightsDriverType = type;
    await controller.readConfiguration();
  };
  /** In a while in which the page could have changed. */
  const staysAsItIs = async () => {
    // Longer than the 100 ms for which TarnelHomePage lets things settle, so a guide that was due
    // would have shown by now.
    await pause(150);
    expect(shown()).toContain('Effects');
  };

  // The finger goes down before the reset is reported, so the page is in use from the first moment
  // that the guide could be due.
  dispatchEvent(new Event('pointerdown'));
  await report();
  await staysAsItIs();
  // Each hindrance begins before the one before it ends: the modal layer opens under the pressed
  // finger, and the settings page opens before the layer goes. A gap between them that outlasts
  // the delay would let the guide appear early.
  runInAction(() => layers.push({ id: 1, level: 'modal', content: () => null }));
  dispatchEvent(new Event('pointerup'));
  await staysAsItIs();
  void stack.open(settings);
  runInAction(() => layers.clear());
  await staysAsItIs();
  // With the finger up, no layer left and the home page on top again, nothing holds the guide back
  // any longer.
  stack.back();
  await expect.poll(shown).toContain('Let’s set up your light');
  // On another phone.
  await report(driverOf(6));
  // TarnelHomePage leaves the guide only through its onDone, so this also shows that the guide
  // ends itself once the light reports a type. The exact match proves that nothing of the guide
  // remains.
  await expect.poll(shown).toBe('Effects');
});

/*
 * Starts the app's modules against a virtual home and checks that a light's own name replaces the
 * stored one without any page being opened.
 */
import { expect, test } from 'vitest';
import { testPlatform } from '../../tests/testPlatform';
import { tarnelStrip } from '../../virtual/controllers/models';
import { VirtualHome } from '../../virtual/VirtualHome';
import { DeviceManagerService } from '../device/discovery/DeviceManager';
import { DeviceScannerService } from '../device/discovery/DeviceScanner';
import { services } from '../shell/services';
import { modules } from '../start/modules';
import { startUp } from '../start/startUp';
import { DeviceRepositoryService } from '../store/DeviceRepository';

test('a light that was renamed elsewhere is called so here, though nobody has opened the home page', async ({
  onTestFinished,
}) => {
  const home = await VirtualHome.open();
  // Registered right after opening, so the home is closed even when a later step fails.
  onTestFinished(() => home.close());
  const strip = tarnelStrip({ name: 'Balcony' });
  await home.lan.plugIn(strip);
  await startUp(testPlatform({ network: home.network }), modules, services);
  const { code } = strip;
  // The app remembers the light as 'Shelf', while the light calls itself 'Balcony'.
  await services.get(DeviceRepositoryService).save({ code, name: 'Shelf', model: 157, sorted: 1 });
  const scan = services.get(DeviceScannerService).startScan('test', ['wifi']);
  onTestFinished(() => scan.stop());
  // Looked up afresh at each poll, since the manager may not know the light until the scan has
  // found it.
  const device = () => services.get(DeviceManagerService).find(code);
  await expect.poll(() => device()?.name).toBe('Balcony');
});

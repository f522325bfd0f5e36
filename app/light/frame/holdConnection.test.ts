import { observable, runInAction } from 'mobx';
import { expect, test } from 'vitest';
import { sceneStrip } from '../../../virtual/controllers/models';
import { type DeviceScanner, DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { home } from '../../device/session/sessionFixture';
import type { OpenPage } from '../../shell/pages/OpenPage';
import { services } from '../../shell/services';
import { lightOf } from '../lightOf';
import { followWhileShown } from './holdConnection';

test('a light on the radio shows what others did to it while nobody looked', async () => {
  const startScan = () => ({ stop: () => undefined });
  services.register(DeviceScannerService, () => ({ startScan }) as unknown as DeviceScanner);
  const strip = sceneStrip();
  const controller = await home().find(strip, { over: ['bluetooth'] });
  await controller.connect();
  const light = lightOf({ kind: 'single', controller });
  const page = observable({ onTop: true });
  const stop = followWhileShown(light, page as OpenPage);
  const show = (onTop: boolean) =>
    runInAction(() => {
      page.onTop = onTop;
    });
  show(false);
  for (const port of strip.config.ports.values()) port.isLightOn = false;
  show(true);
  await expect.poll(() => light.isOn).toBe(false);
  stop();
});

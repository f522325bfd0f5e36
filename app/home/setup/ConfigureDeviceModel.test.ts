/*
 * Checks that repeated taps start the setup once, both when a light is chosen and when the Wi-Fi
 * is submitted again after a failure.
 */
import { expect, test, vi } from 'vitest';
import type { DeviceController } from '../../device/session/DeviceController';
import type { NetworkSetup } from '../../light/network/NetworkSetup';
import type { WifiForm } from '../../light/network/WifiForm';
import { ConfigureDeviceModel } from './ConfigureDeviceModel';

test('a light is set up once, however often its user taps while the app is slow', async () => {
  const form = { submit: () => ({ ssid: 'Home' }) } as WifiForm;
  const run = vi.fn(async () => false);
  const setup = { run, stage: 'config' } as unknown as NetworkSetup;
  const wizard = new ConfigureDeviceModel(form, setup);
  const light = {} as DeviceController;
  await wizard.submitWifi();
  wizard.goTo('light');
  wizard.chooseLight(light);
  wizard.chooseLight(light);
  expect(run).toHaveBeenCalledTimes(1);

  // At the stage "config" this leads back to "wifi" and keeps the light. The first submit moves on
  // to "progress" before it waits, so the second returns early.
  wizard.retry();
  await Promise.all([wizard.submitWifi(), wizard.submitWifi()]);
  expect(run).toHaveBeenCalledTimes(2);
});

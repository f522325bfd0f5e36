/*
 * Checks that the driver type stored for a strip shapes its assumed configuration, and that the
 * stored number changes only once the configuration counts as known.
 */
import { runInAction } from 'mobx';
import { expect, it } from 'vitest';
import { createDevice } from '../families/reports';
import { findLightDriverTypeParam, noLightDriver } from '../records/LightDriverTypeParam';
import { DeviceControllers } from './DeviceControllers';
import { storedDrivers } from './DeviceNumbers';
import { lanModel, registerPreferences } from './sessionFixture';

it('a strip that can’t be asked yet counts as driven as it was last', () => {
  registerPreferences();
  const code = '514D004EA0B1C2D3E4F5';
  storedDrivers.keep(code, 11);
  const device = createDevice({ code, name: 'Shelf', model: lanModel(78) });
  new DeviceControllers({}).of(device);
  const driver = () => device.config.ports.get(1)?.lightsDriverType.lightDriverType;
  expect(driver()).toBe(11);

  runInAction(() => {
    const port = device.config.ports.get(1);
    if (port) port.lightsDriverType = findLightDriverTypeParam(6, noLightDriver);
  });
  // The reaction in `rememberDriver` yields false while the configuration isn't known, so the 6
  // set above isn't stored and 11 stays.
  expect(storedDrivers.find(code)).toBe(11);
  runInAction(() => {
    device.isConfigKnown = true;
  });
  expect(storedDrivers.find(code)).toBe(6);
});

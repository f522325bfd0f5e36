import { runInAction } from 'mobx';
import { expect, it } from 'vitest';
import { createDevice } from '../families/reports';
import { findLightDriverTypeParam, noLightDriver } from '../records/LightDriverTypeParam';
import { DeviceControllers } from './DeviceControllers';
import { lanModel } from './sessionFixture';

it('a strip that can’t be asked yet counts as driven as it was last', () => {
  const kept = new Map([['514D004EA0B1C2D3E4F5', 11]]);
  const lastDrivers = {
    find: (code: string) => kept.get(code),
    keep: (code: string, driver: number) => void kept.set(code, driver),
  };
  const device = createDevice({ code: '514D004EA0B1C2D3E4F5', name: 'Shelf', model: lanModel(78) });
  new DeviceControllers({}, { lastDrivers }).of(device);
  const driver = () => device.config.ports.get(1)?.lightsDriverType.lightDriverType;
  expect(driver()).toBe(11);

  runInAction(() => {
    const port = device.config.ports.get(1);
    if (port) port.lightsDriverType = findLightDriverTypeParam(6, noLightDriver);
  });
  expect([...kept.values()]).toEqual([11]);
  runInAction(() => {
    device.isConfigKnown = true;
  });
  expect([...kept.values()]).toEqual([6]);
});

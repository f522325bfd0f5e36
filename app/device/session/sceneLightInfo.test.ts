import { observable, runInAction } from 'mobx';
import { expect, test } from 'vitest';
import { MemoryPreferences } from '../../../tests/testPlatform';
import { Preferences, PreferencesService } from '../../shell/preferences';
import { services } from '../../shell/services';
import { createDevice } from '../families/reports';
import type { Device } from '../records/Device';
import { defaultLightDriver } from '../records/LightDriverTypeParam';
import {
  driverExtras,
  findSceneLightInfo,
  followSceneLight,
  saveSceneLightInfo,
  sceneImageOf,
} from './sceneLightInfo';
import { lanModel } from './sessionFixture';

const KEY = 'scene_ui:scene_light_info';

async function storeWith(stored?: object | string) {
  const text = typeof stored === 'string' ? stored : JSON.stringify(stored);
  const memory = new MemoryPreferences(text === undefined ? {} : { [KEY]: text });
  const preferences = await Preferences.load(memory);
  services.register(PreferencesService, () => preferences);
  return () => JSON.parse(String(memory.stored.get(KEY)));
}

test('a controller is remembered beside all others, with its other ports', async () => {
  const desk = { sceneImageId: 1, portDriverType: { 1: 3, 2: 9 } };
  const written = await storeWith({ desk, sill: 'unreadable' });
  expect(findSceneLightInfo('shelf')).toEqual({ sceneImageId: 0, portDriverType: {} });
  expect(findSceneLightInfo('sill')).toEqual({ sceneImageId: 0, portDriverType: {} });

  await saveSceneLightInfo('shelf', 181, 4);
  await saveSceneLightInfo('desk', 2, 5);
  expect(findSceneLightInfo('desk')).toEqual({ sceneImageId: 2, portDriverType: { 1: 5, 2: 9 } });
  expect(written()).toEqual({
    desk: { sceneImageId: 2, portDriverType: { 1: 5, 2: 9 } },
    shelf: { sceneImageId: 181, portDriverType: { 1: 4 } },
    sill: 'unreadable',
  });
});

test('a text that can’t be read makes way for the next report', async () => {
  const written = await storeWith('{"shelf"');
  await saveSceneLightInfo('shelf', 2, 4);
  expect(written()).toEqual({ shelf: { sceneImageId: 2, portDriverType: { 1: 4 } } });
});

test('a light that can’t be asked yet is shown as it was last', async () => {
  const identity = { code: '514D007EA0B1C2D3E4F5', name: 'Shelf', model: lanModel(126) };
  await storeWith({
    [identity.code]: { sceneImageId: 2, portDriverType: { 1: 8 } },
  });
  const device = createDevice(identity);
  followSceneLight(device, () => undefined);
  const port = device.config.ports.get(1) ?? expect.fail();
  expect([sceneImageOf(device), port.lightsDriverType.lightDriverType]).toEqual([2, 8]);

  runInAction(() => {
    port.lightsDriverType = defaultLightDriver;
    device.isConfigKnown = true;
  });
  expect(findSceneLightInfo(identity.code)).toEqual({ sceneImageId: 0, portDriverType: { 1: 6 } });
});

test('another phone of the account knows from its record which lights have white', async () => {
  const identity = { code: '514D00B1A0B1C2D3E4F5', name: 'Hedge', model: lanModel(177) };
  const first = createDevice(identity);
  expect(driverExtras(first)).toBeUndefined();
  const driverOf = ({ config }: Device) => config.ports.get(1)?.lightsDriverType;
  runInAction(() => {
    Object.assign(driverOf(first) ?? expect.fail(), { lightDriverType: 14 });
    first.isConfigKnown = true;
  });

  // The light is heard there before its user signs in.
  const record = observable.box<Record<string, unknown>>({ lightDriverType: 'white' });
  await storeWith({});
  const second = createDevice(identity);
  followSceneLight(second, () => record.get());
  expect(second.isDriverKnown).toBe(false);
  runInAction(() => record.set(driverExtras(first) ?? {}));
  expect([second.isDriverKnown, driverOf(second)?.lightDriverType]).toEqual([true, 14]);
});

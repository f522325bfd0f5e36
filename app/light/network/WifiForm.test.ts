/*
 * Checks that the form works while its sources are still silent, and that its question stays the
 * same once they answer. Each test registers preferences that are backed by memory before it makes
 * a form.
 */
import { expect, test } from 'vitest';
import { MemoryPreferences } from '../../../tests/testPlatform';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { Preferences, PreferencesService } from '../../shell/preferences';
import { services } from '../../shell/services';
import { WifiForm } from './WifiForm';

test('nobody waits until a network is remembered: the page would show the last try meanwhile', () => {
  services.register(PreferencesService, () => new Preferences(new MemoryPreferences()));
  // These promises never settle, so awaiting `setSsid` here would hang the test. The name is set
  // before that method's first await, which is why `submit` finds it.
  const never = () => new Promise<never>(() => undefined);
  const form = new WifiForm({ network: { wifiName: never }, wifi: { find: never, save: never } });
  void form.setSsid('Home');
  form.setPassword('secret');
  expect(form.submit()).toEqual({ ssid: 'Home', password: 'secret' });
});

test('the page asks the same before and after the phone has told its network', async () => {
  services.register(PreferencesService, () => new Preferences(new MemoryPreferences()));
  const wifi = { find: async () => undefined, save: async () => undefined };
  const form = new WifiForm({ network: { wifiName: async () => 'Home' }, wifi });
  expect(form.isForCurrent).toBe(true);
  // The name is all that `load` needs of the model: 'Home' doesn't start with it, so it counts as
  // the phone's network.
  await form.load({ name: 'QUILLET' } as DeviceModel);
  expect([form.ssid, form.isForCurrent]).toEqual(['Home', true]);
  await form.setSsid('Garden');
  expect(form.isForCurrent).toBe(false);
});

import { expect, test } from 'vitest';
import { MemoryPreferences } from '../../../tests/testPlatform';
import { Preferences, PreferencesService } from '../../shell/preferences';
import { services } from '../../shell/services';
import { WifiForm } from './WifiForm';

test('nobody waits until a network is remembered: the page would show the last try meanwhile', () => {
  services.register(PreferencesService, () => new Preferences(new MemoryPreferences()));
  const never = () => new Promise<never>(() => undefined);
  const form = new WifiForm({ network: { wifiName: never }, wifi: { find: never, save: never } });
  void form.setSsid('Home');
  form.setPassword('secret');
  expect(form.submit()).toEqual({ ssid: 'Home', password: 'secret' });
});

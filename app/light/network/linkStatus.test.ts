/*
 * Runs `cloudStatus` over combinations of the account that the light names, the account on the
 * phone and what that account says of the light. In each row the light is in a network and calls
 * itself reachable from afar, so the accounts alone decide the outcome.
 */
import { expect, test } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { home } from '../../device/session/sessionFixture';
import { messages } from '../../l10n/lightMessages';
import { cloudStatus } from './linkStatus';

// An `isBound` of undefined isn't a no: the second row is connected, while the third, with false,
// has to wait for the account.
test.each<[string | undefined, string | undefined, boolean | undefined, keyof typeof messages]>([
  // Of the light, of the phone, and whether the account has it.
  ['ada', 'ada', true, 'deviceConnectedToCloud'],
  ['ada', 'ada', undefined, 'deviceConnectedToCloud'],
  ['ada', 'ada', false, 'accountHearsLater'],
  [undefined, 'ada', false, 'controllerNotBoundToAccount'],
  ['grace', 'ada', false, 'controllerNotBoundToAccount'],
  ['ada', undefined, undefined, 'notSignedInCloudControlUnavailable'],
])(
  'a light of %s is reached from afar by %s as their account says: %s',
  async (owner, uid, isBound, text) => {
    const { device } = await home().find(tarnelStrip());
    const wifi = { connectType: 1, wifiState: 'sta', ssid: 'Home', ipAddr: undefined } as const;
    device.config.networkInfo = { ...wifi, isRemoteAvailable: true, boundUid: owner };
    const status = cloudStatus(device, { uid, isBound });
    expect(status.text).toBe(messages[text]);
    expect(status.isConnected).toBe(text === 'deviceConnectedToCloud');
  },
);

/*
 * Puts together a host's platform for tests, in which Bluetooth is reached through the shared
 * radio alone. The radio asks the platform's own firmware which device is being written to, and
 * the locks keep their notes in the phone's preferences.
 */
import { type TestPlatform, testPlatform } from '../tests/testPlatform';
import type { HostPlatform } from './HostPlatform';
import { LightNews } from './LightNews';
import { SharedRadio } from './radio/SharedRadio';
import { SharedLocks } from './SharedLocks';

/** What one phone has of a host, in memory. */
export function hostPlatform(parts: Partial<TestPlatform> = {}, problems: string[] = []) {
  const { bluetooth, ...platform } = testPlatform(parts);
  const radio = new SharedRadio(bluetooth);
  radio.isUpdating = (deviceId) => platform.firmware.isWritingTo(deviceId);
  const news = new LightNews();
  const locks = new SharedLocks(platform.preferences);
  return { ...platform, radio, news, locks, problems } satisfies HostPlatform;
}

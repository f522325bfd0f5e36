import { type TestPlatform, testPlatform } from '../tests/testPlatform';
import type { HostPlatform } from './HostPlatform';
import { LentLights } from './LentLights';
import { LightNews } from './LightNews';
import { SharedRadio } from './radio/SharedRadio';

/** What one phone has of a host, in memory. */
export function hostPlatform(parts: Partial<TestPlatform> = {}, problems: string[] = []) {
  const { bluetooth, ...platform } = testPlatform(parts);
  const radio = new SharedRadio(bluetooth);
  radio.isUpdating = (deviceId) => platform.firmware.isWritingTo(deviceId);
  const news = new LightNews();
  const lentLights = new LentLights(platform.preferences);
  return { ...platform, radio, news, lentLights, problems } satisfies HostPlatform;
}

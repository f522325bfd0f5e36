/*
 * Lets simulated households live through random events against one virtual cloud, and expects no
 * faults at the end. The platform and preferences are registered before the first household is
 * made, and all runs share them and the cloud.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';
import { testPlatform } from '../../tests/testPlatform';
import { VirtualCloud } from '../../virtual/cloud/VirtualCloud';
import { PlatformService } from '../shell/platform';
import { Preferences, PreferencesService } from '../shell/preferences';
import { services } from '../shell/services';
import { Household } from './householdFixture';

/** RUNS=1000 lives as many; SEED=17 begins with the one that a failure has named. */
const RUNS = Number(process.env.RUNS ?? 16);
const SEED = Number(process.env.SEED ?? 1);
const STEPS = 30;

let cloud: VirtualCloud;
beforeAll(async () => {
  cloud = await VirtualCloud.start();
  const platform = testPlatform();
  const preferences = new Preferences(platform.preferences);
  services.register(PlatformService, () => platform);
  services.register(PreferencesService, () => preferences);
});
afterAll(() => cloud.close());

// Each run has a seed of its own: with the defaults they are 1 to 16, and SEED=17 gives 17 to 32.
it.each(Array.from({ length: RUNS }, (_, run) => SEED + run))(
  'phones of one account agree with it in the end: SEED=%d',
  async (seed) => {
    const faults = await new Household(seed, cloud).live(STEPS);
    expect(faults, faults.join('\n')).toEqual([]);
  },
);

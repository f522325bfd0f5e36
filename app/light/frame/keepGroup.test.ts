import { expect, onTestFinished, test } from 'vitest';
import { sennikLight } from '../../../virtual/controllers/models';
import { BLUE } from '../../base/color';
import { defaultLightsConfig } from '../../device/records/LightsConfigData';
import { KeptLightingService } from '../../device/session/forgetfulLights';
import type { KeptLighting } from '../../device/session/KeptLighting';
import { toLightingRow } from '../../device/session/lightingRow';
import { services } from '../../shell/services';
import { type GroupRepository, GroupRepositoryService } from '../../store/GroupRepository';
import { openGroup } from '../groupFixture';
import { keepGroup } from './keepGroup';

test('what a group showed the last time takes nothing back that was changed since it opened', async () => {
  const lamps = [sennikLight(), sennikLight()];
  const { light, members } = await openGroup(lamps, { over: ['bluetooth'] });
  const kept = {
    async list() {
      await light.change((device) => device.setSolidColor(BLUE, 0.5));
      return new Map([[1, toLightingRow(defaultLightsConfig(), light.model)]]);
    },
    followPorts: () => () => undefined,
  };
  services.register(KeptLightingService, () => async () => kept as unknown as KeptLighting);
  const groups = { find: () => ({ id: 7 }) };
  services.register(GroupRepositoryService, () => groups as unknown as GroupRepository);

  onTestFinished(keepGroup(light));
  await expect.poll(() => light.state.lfx.solidColor).toBe(BLUE);
  // What else was sent by now has arrived before this.
  for (const { operations } of members) await operations.setLfxSpeed(3);
  for (const { config } of lamps) expect(config.ports.get(1)?.lfx.solidColor).toBe(BLUE);
});

import { expect, it } from 'vitest';
import { builtInModels } from '../../app/device/discovery/discoveryFixture';
import { decodeReport } from '../../app/device/records/report';
import { quilletNode, sceneStrip, tarnelStrip, voskerMatrix, whiteStrip } from './models';

it.each([
  ['strip', tarnelStrip()],
  ['strip with white', whiteStrip()],
  ['matrix', voskerMatrix()],
  ['scene strip', sceneStrip()],
  ['node', quilletNode()],
])('a %s reports what the app reads as the same record', (_, controller) => {
  const { config, family, model } = controller;
  for (const lights of config.ports.values()) {
    lights.isLightOn = false;
    Object.assign(lights.lfx, { brightness: 0.2, speed: 3 });
    if (model !== 157) lights.lfx.whiteLightBrightness = 0.4;
  }
  const answer = Uint8Array.from(family.report(controller));
  expect(decodeReport(answer, { model: builtInModels.modelOf(model) })).toEqual(config);
});

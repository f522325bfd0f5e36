/*
 * Checks that the app reads a virtual controller's report as the very record the controller holds.
 * Each row names a controller and the change that fits what it can tell: `changeAll` builds on
 * `changeMore`, and that and `changeOldest` build on `change`. The changes are made in the
 * controller's own config before it reports, so a field that is dropped or misplaced on the way
 * shows up as a difference.
 */
import { expect, it } from 'vitest';
import { argb } from '../../app/base/color';
import { builtInModels } from '../../app/device/discovery/discoveryFixture';
import { decodeReport } from '../../app/device/families/reportFixture';
import type { DeviceConfigData } from '../../app/device/records/DeviceConfigData';
import {
  carChannels,
  melkarPair,
  pirrelLight,
  quilletNode,
  sceneStrip,
  sennikLight,
  tarnelStrip,
  voskerMatrix,
  whiteStrip,
} from './models';

/**
 * Red, green and blue all differ, so swapped channels can't pass unseen.
 */
const LILAC = argb(200, 120, 255);

/** What all controllers can tell. */
function change({ ports }: DeviceConfigData): void {
  for (const lights of ports.values()) {
    lights.isLightOn = false;
    // 0.2 is exactly 51 of 255 and 20 of 100, so neither way of writing brightness loses anything
    // by rounding. A value like 0.5 would come back slightly changed from a scale of 255.
    Object.assign(lights.lfx, { brightness: 0.2, speed: 3 });
  }
}

/** The white of most of the first generations is taken to be half as bright as it can be. */
function changeOldest(config: DeviceConfigData): void {
  change(config);
  for (const { lfx } of config.ports.values()) lfx.whiteLightBrightness = 0.5;
}

/** What those on a network tell as well. */
function changeAll(config: DeviceConfigData): void {
  changeMore(config);
  config.networkInfo = {
    connectType: 1,
    wifiState: 'sta',
    ssid: 'Café',
    ipAddr: '10.0.0.20',
    isRemoteAvailable: true,
    boundUid: undefined,
  };
}

/** What those with typed items tell as well. */
function changeMore(config: DeviceConfigData): void {
  change(config);
  for (const lights of config.ports.values()) {
    Object.assign(lights, { lfxLoopMode: 'rhythm', lfxDurationInLoop: 30 });
    lights.soundSourceType = 'audioPlayer';
    lights.favLfxModeIds = [
      { favId: 3, lfxMode: { modeType: 'rhythm', modeId: 7 } },
      { favId: 21, lfxMode: { modeType: 'diy', modeId: 1 } },
    ];
    Object.assign(lights.lfx, {
      modeType: 'rhythm',
      modeId: 12,
      isPlaying: false,
      whiteLightBrightness: 0.4,
      solidColor: LILAC,
      solidWhiteBri: 10,
      solidColdWhiteBri: 20,
      color: LILAC,
      pixelCount: 33,
      rhythmSensitivity: 9,
      whiteBri: 30,
      coldWhiteBri: 40,
      secondary: LILAC,
      gradientId: 4,
      gradient: [{ position: 12, color: LILAC }],
    });
  }
  // One timer without port actions and one with them, as their items differ in length. The days
  // are compared in order, so 64 has to stand before 1, as the reader lists them.
  config.timingTasks = [
    { id: 2, time: 27_000, action: 1, repeat: [64, 1], enabled: true, portActions: [] },
    {
      id: 3,
      time: 86_399,
      action: 0,
      repeat: [],
      enabled: false,
      portActions: [{ portId: 1, action: 5 }],
    },
  ];
}

/**
 * Runs for all rows, and does nothing for controllers without a behavior.
 */
function changeMusic({ behavior }: DeviceConfigData): void {
  if (!behavior) return;
  const { musicConfig } = behavior;
  musicConfig.kind = 'matrix';
  musicConfig.stripModes = [
    { segments: [{ id: 1, length: 300, enabled: false, mode: 4, band: 'middle', color: LILAC }] },
  ];
  Object.assign(behavior, { onOffLfxMode: 3, onOffLfxSpeed: 1, onOffLfxLength: 600 });
}

it.each([
  ['strip', tarnelStrip(), changeAll],
  ['strip with white', whiteStrip(), changeAll],
  ['scene strip', sceneStrip({ pixelCount: 90 }), changeMore],
  ['matrix', voskerMatrix({ width: 64, height: 8 }), changeAll],
  ['node', quilletNode(), change],
  ['pair of lights', melkarPair(), changeOldest],
  ['car with four channels', carChannels(), changeOldest],
  ['car with eight channels', carChannels({ count: 8 }), changeOldest],
  ['light with an own effect', pirrelLight(), changeOldest],
  ['light of the first generation', sennikLight(), changeOldest],
])('a %s reports what the app reads as the same record', (_, controller, changeConfig) => {
  const { config, model } = controller;
  changeConfig(config);
  changeMusic(config);
  const answer = Uint8Array.from(controller.report());
  // Controllers keep what they do at a signal of a car elsewhere.
  const told = {
    ...decodeReport(answer, { model: builtInModels.modelOf(model) }),
    triggerConfigs: [],
  };
  // Compares with the changed config itself, not a copy, so the report must leave it as it was.
  expect(told).toEqual(config);
});

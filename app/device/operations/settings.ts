import {
  ColorChannel,
  DeviceStartupState,
  FunToggleSwitch,
  LedPanelWiring,
  OperationMode,
} from '../enumerations';
import { colorChannelOrderCode } from '../records/ColorChannelOrder';
import type { LightBehavior } from '../records/LightBehavior';
import { findLightDriverTypeParam, noLightDriver } from '../records/LightDriverTypeParam';
import type { SystemInfo } from '../records/SystemInfo';
import { twoBytes } from './bytes';
import type { Operation, OperationContext, SomeOperations } from './Operation';
import { type Edit, edit } from './PendingChanges';

/** Channels of a light, when nobody says how many there are. */
const CHANNEL_COUNT = 5;

const WELCOME_SECONDS = 5;

/** Settings that a controller may report in one place or the other. */
function editSettings(
  { device: { config } }: OperationContext,
  values: Partial<SystemInfo & LightBehavior>,
): Edit[] {
  const { systemInfo, behavior } = config;
  return [systemInfo, behavior].flatMap((record) => {
    const known = Object.entries(values).filter(([name]) => record && name in record);
    return record && known.length > 0 ? edit(record, Object.fromEntries(known)) : [];
  });
}

/** A controller is reset by switching its power so many times within some seconds. */
export const powerResetAfter =
  (powerResetCount: number, seconds: number): Operation<'configResetDeviceArgs'> =>
  (context, isPowerResetEnabled) => ({
    command: 'configResetDeviceArgs',
    args: [Number(!isPowerResetEnabled), seconds, powerResetCount],
    edits: editSettings(context, { isPowerResetEnabled, powerResetCount }),
  });

export const settingOperations = {
  setOnOffLfx: (context, mode, speed, length) => ({
    command: 'setOnOffLfx',
    args: [0, mode, speed, ...twoBytes(length)],
    edits: editSettings(context, {
      onOffLfxMode: mode,
      onOffLfxSpeed: speed,
      onOffLfxLength: length,
    }),
  }),

  detectLedColorChannel(_, channel, channelCount = CHANNEL_COUNT) {
    const lit = ColorChannel.codeOf(channel);
    if (lit >= channelCount) throw new RangeError(`There is no channel ${channel}`);
    const args = Array.from({ length: channelCount }, (_, index) => (index === lit ? 255 : 0));
    return { command: 'detectLedColorChannel', args };
  },

  setLedColorChannelOrder: (_, colorChannelOrder) => ({
    command: 'setLedColorChannelOrder',
    args: [colorChannelOrderCode(colorChannelOrder)],
    lights: { colorChannelOrder },
  }),

  setLightsDriverType: (_, lightDriverType) => ({
    command: 'setLightsDriverType',
    args: [0, lightDriverType],
    lights: { lightsDriverType: findLightDriverTypeParam(lightDriverType, noLightDriver) },
  }),

  setLedPanelLayout: ({ device: { config } }, panel) => ({
    command: 'setLedPanelLayout',
    args: [panel.width, panel.height, LedPanelWiring.codeOf(panel.wiring)],
    edits: [edit(config, { ledPanelLayout: { enabled: true, ...config.ledPanelLayout, panel } })],
  }),

  setStartupState: (context, powerOnState) => ({
    command: 'setStartupState',
    args: [DeviceStartupState.codeOf(powerOnState)],
    edits: editSettings(context, { powerOnState }),
  }),

  setWhiteLightCoexistWithRGB: (_, isWhiteLightCoexistWithRGB) => ({
    command: 'setWhiteLightCoexistWithRGB',
    args: [Number(isWhiteLightCoexistWithRGB)],
    lights: { isWhiteLightCoexistWithRGB },
  }),

  setFunToggleSwitch: (context, soundTrigger) => ({
    command: 'setFunToggleSwitch',
    args: [FunToggleSwitch.codeOf(soundTrigger)],
    edits: editSettings(context, { soundTrigger }),
  }),

  toggleRemoteControl: (context, isRemoteControlEnabled) => ({
    command: 'toggleRemoteControl',
    args: [Number(isRemoteControlEnabled)],
    edits: editSettings(context, { isRemoteControlEnabled }),
  }),

  configResetDeviceArgs: powerResetAfter(5, 7),

  configWelcomeLights: ({ device: { config } }, mode, duration = WELCOME_SECONDS) => ({
    command: 'configWelcomeLights',
    args: [mode, duration],
    edits: [edit(config, { extra: [mode, duration] })],
  }),

  switchOperatingMode: ({ device: { config } }, operationMode) => ({
    command: 'switchOperatingMode',
    args: [OperationMode.codeOf(operationMode)],
    edits: [edit(config, { operationMode })],
  }),

  toggleMasterSlaveHeartbeat: ({ device: { config } }, isHeartbeatOn) => ({
    command: 'toggleMasterSlaveHeartbeat',
    args: [Number(isHeartbeatOn)],
    edits: config.compoundDevice ? [edit(config.compoundDevice, { isHeartbeatOn })] : [],
  }),

  setSceneImage: (context, sceneImageId) => ({
    command: 'toggleSceneImage',
    args: twoBytes(sceneImageId),
    edits: editSettings(context, { sceneImageId }),
  }),
} satisfies SomeOperations;

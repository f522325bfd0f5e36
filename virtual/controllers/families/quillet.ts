/*
 * Assembles the family of scene-playing nodes from shared command tables and a few commands of its
 * own, and builds a node of it. Most light commands here change all ports alike, and the report is
 * written in the legacy layout from config and its operation mode. Entries written after the
 * spreads win over shared ones of the same name, so their order matters.
 */
import { defaultDeviceConfig } from '../../../app/device/records/DeviceConfigData';
import { NODE_COMMAND_NUMBERS } from '../../wire/commandNumbers';
import { LfxMode, OperationMode } from '../../wire/values';
import type { ControllerFamily } from '../ControllerFamily';
import { firmwareAtOnce } from '../commands/firmware';
import { wiringCommands } from '../commands/lightCommands';
import { forAllPorts } from '../commands/ports';
import {
  artNetCommands,
  recordedScene,
  sceneCommands,
  storageCommands,
} from '../commands/sceneCommands';
import { proofCommands, systemCommands } from '../commands/systemCommands';
import { type ControllerOptions, makeController } from '../makeController';
import { writeLegacyReport } from '../reportItems';
import type { VirtualController } from '../VirtualController';

/** Nodes that play recorded scenes, or what an Art-Net sender tells them. */
export const quillet: ControllerFamily = {
  numbers: NODE_COMMAND_NUMBERS,
  // Just these two commands take their first argument as the ports; for the others the result is
  // undefined.
  portsIn: (command, [ports]) =>
    command === 'setLedColorChannelOrder' || command === 'detectLedColorChannel'
      ? ports
      : undefined,
  commands: {
    ...systemCommands,
    ...proofCommands,
    ...sceneCommands,
    ...storageCommands,
    ...artNetCommands,
    turnOnOff: forAllPorts((port, [on]) => {
      port.isLightOn = on === 1;
    }),
    setBrightness: forAllPorts(({ lfx }, [percent = 0]) => {
      // Comes as a percentage and is kept as a fraction: 80 becomes 0.8.
      lfx.brightness = percent / 100;
    }),
    setLfxSpeed: forAllPorts(({ lfx }, [speed = 1]) => {
      lfx.speed = speed;
    }),
    /** A number alone is that of a scene. */
    setLfxMode: forAllPorts(({ lfx }, args) => {
      // With [7], the mode is the code of recScene and modeId is 7. With two values or more, the
      // first is the code of the mode and the second the modeId.
      const [mode, modeId] = args.length > 1 ? args : [LfxMode.codeOf('recScene'), args[0]];
      Object.assign(lfx, { modeType: LfxMode.fromCode(mode ?? 0, 'recScene'), modeId });
    }),
    playPlaylist: forAllPorts(({ lfx }, [, modeId]) => {
      // The first argument is skipped; the second is the number of the playlist.
      Object.assign(lfx, { modeType: 'playlist', modeId });
    }),
    setLedColorChannelOrder: wiringCommands.setLedColorChannelOrder,
    detectLedColorChannel: wiringCommands.detectLedColorChannel,
  },
  streams: { addRecScene: recordedScene, updatePriFirmware: firmwareAtOnce },
  acknowledgesBlocks: false,
  report: ({ config }) => writeLegacyReport(config, OperationMode.codeOf(config.operationMode)),
};

export function quilletNode(options: ControllerOptions = {}): VirtualController {
  const controller = makeController(157, quillet, options);
  // The version fields come after the spread so that they replace the defaults. The loop below has
  // to follow this assignment, since it sets up the ports of the new config.
  controller.config = { ...defaultDeviceConfig(4), version: 205, versionName: 'V2.0.5' };
  for (const { lfx } of controller.config.ports.values()) {
    Object.assign(lfx, { modeType: 'recScene', modeId: 0 });
  }
  return controller;
}

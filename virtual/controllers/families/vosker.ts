/*
 * Assembles a family for a pixel panel entirely from shared command tables, with no handler of its
 * own. Besides firmware, it takes two streams of scenes, one to add and one to preview. No portsIn
 * is given, so no command here names its ports.
 */
import { COMMAND_NUMBERS } from '../../wire/commandNumbers';
import type { ControllerFamily } from '../ControllerFamily';
import { matrixFavoriteCommands } from '../commands/favoriteCommands';
import { firmwareInBlocks } from '../commands/firmware';
import { gradientCommands, lightCommands } from '../commands/lightCommands';
import {
  panelCommands,
  previewedEffect,
  renderedEffect,
  sceneCommands,
} from '../commands/sceneCommands';
import { accessCommands, settingCommands, systemCommands } from '../commands/systemCommands';
import { timerCommands } from '../commands/timerCommands';
import { commonItems, networkItem, panelItem, systemItem, writeReport } from '../reportItems';

/** One panel of pixels. */
export const vosker: ControllerFamily = {
  numbers: COMMAND_NUMBERS,
  commands: {
    ...systemCommands,
    ...accessCommands,
    ...settingCommands,
    ...timerCommands,
    ...lightCommands,
    ...matrixFavoriteCommands,
    ...sceneCommands,
    ...panelCommands,
    ...gradientCommands,
  },
  streams: {
    updatePriFirmware: firmwareInBlocks,
    addRecScene: renderedEffect,
    previewRecScene: previewedEffect,
  },
  acknowledgesBlocks: true,
  // Common items come first. Network, system and panel layout follow in this order, and each is
  // left out while config has nothing for it.
  report: ({ config }) =>
    writeReport([
      ...commonItems(config),
      ...(config.networkInfo ? [networkItem(config.networkInfo)] : []),
      ...(config.systemInfo ? [systemItem(config.systemInfo)] : []),
      ...(config.ledPanelLayout ? [panelItem(config.ledPanelLayout)] : []),
    ]),
};

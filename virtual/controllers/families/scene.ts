import { COMMAND_NUMBERS } from '../../wire/commandNumbers';
import type { ControllerFamily } from '../ControllerFamily';
import { matrixFavoriteCommands } from '../commands/favoriteCommands';
import { firmwareInBlocks } from '../commands/firmware';
import { groupCommands } from '../commands/groupCommands';
import { lightCommands } from '../commands/lightCommands';
import { colorAt, stopsAt } from '../commands/ports';
import {
  accessCommands,
  settingCommands,
  systemCommands,
  timerCommands,
} from '../commands/systemCommands';
import {
  baseItem,
  extraLightItem,
  favoritesItem,
  lightStateItem,
  systemItem,
  timerItem,
  writeReport,
} from '../reportItems';

const SEGMENT_LENGTH = 5;

/** Strips that live on effects and scenes. They always name the port that is meant. */
export const scene: ControllerFamily = {
  numbers: COMMAND_NUMBERS,
  commands: {
    ...systemCommands,
    ...accessCommands,
    ...settingCommands,
    ...timerCommands,
    ...groupCommands,
    ...lightCommands,
    ...matrixFavoriteCommands,
    setLfxGradient: ({ config }, args) => {
      const lfx = config.ports.get(args[0] ?? 1)?.lfx;
      if (lfx) Object.assign(lfx, { gradientId: args[3], gradient: stopsAt(args, 4) });
    },
    saveDiyLfx: ({ config }, [port = 1, modeId = 0, count = 0, ...bytes]) => {
      const lfx = config.ports.get(port)?.lfx;
      if (!lfx) return;
      const segments = Array.from({ length: count }, (_, index) => {
        const start = SEGMENT_LENGTH * index;
        const [pixelCount, position] = bytes.slice(start);
        return { pixelCount, position, color: colorAt(bytes, start + 2) };
      });
      lfx.diy = { modeId, segments };
    },
  },
  streams: { updatePriFirmware: firmwareInBlocks },
  acknowledgesBlocks: true,
  report: ({ config }) =>
    writeReport([
      baseItem(config),
      ...[...config.ports].flatMap(([bit, port]) => [
        lightStateItem(bit, port),
        extraLightItem(bit, port),
        favoritesItem(bit, port),
      ]),
      ...config.timingTasks.map(timerItem),
      ...(config.systemInfo ? [systemItem(config.systemInfo)] : []),
    ]),
};

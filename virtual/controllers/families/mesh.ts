import { ByteWriter } from '../../../app/base/ByteWriter';
import { COMMAND_NUMBERS } from '../../wire/commandNumbers';
import type { ControllerFamily } from '../ControllerFamily';
import { clockCommands, recallCommands, remoteCommands } from '../commands/meshCommands';
import { proofCommands, systemCommands } from '../commands/systemCommands';
import { baseItem, extraItem, writeReport } from '../reportItems';
import { scene } from './scene';

/** Scene strips that are reached through a mesh. */
export const meshScene: ControllerFamily = {
  ...scene,
  commands: { ...scene.commands, ...recallCommands, ...clockCommands },
};

const MAY_ADD_LIGHTS = 2;

export const meshRemote: ControllerFamily = {
  numbers: COMMAND_NUMBERS,
  commands: { ...systemCommands, ...proofCommands, ...recallCommands, ...remoteCommands },
  streams: {},
  acknowledgesBlocks: true,
  report: ({ config, memory: { zones, allotment } }) => {
    const extra = new ByteWriter().u8(zones.length);
    for (const [zone, address] of zones) extra.u8(zone).u16(address);
    extra.u8(allotment ? MAY_ADD_LIGHTS : 0);
    if (allotment) {
      const { seconds, low, high, left } = allotment;
      extra.u16(0).u8(seconds).u16(low).u16(high).u16(left);
    }
    return writeReport([baseItem(config), extraItem(extra.toList())]);
  },
};

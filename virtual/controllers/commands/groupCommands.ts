import { ByteReader } from '../../../app/base/ByteReader';
import { hexOf } from '../../../app/base/digits';
import { DeviceRole } from '../../wire/values';
import { type CommandTable, Refusal } from '../ControllerFamily';
import type { GroupMembership } from '../ControllerMemory';

function membershipIn(args: readonly number[]): GroupMembership {
  const reader = new ByteReader(args);
  const groupId = reader.u32();
  const address = reader.u16();
  return { groupId, address, role: DeviceRole.fromCode(reader.u8(), 'unassigned') };
}

/** Places in sets of controllers, and what the leader of a set knows of its members. */
export const groupCommands: CommandTable = {
  bindGroup: ({ config, memory, lamps }, args) => {
    const group = membershipIn(args);
    memory.group = group;
    memory.subgroups = [];
    lamps.clear();
    config.compoundDevice = undefined;
    if (group.role !== 'leader') return;
    config.compoundDevice = {
      groupId: group.groupId,
      leaderAddress: group.address,
      currentAddress: undefined,
      currentPort: undefined,
      entries: [],
      subgroups: [],
      isHeartbeatOn: undefined,
    };
  },
  subscribeSubgroup: ({ memory }, args) => {
    memory.subgroups.push(membershipIn(args));
  },
  unbindGroup: (controller, args) => {
    const groupId = new ByteReader(args).u32();
    if (controller.memory.group?.groupId !== groupId) return;
    // Without its leader there is no set: it has all others leave it, too.
    const isLeader = controller.config.compoundDevice !== undefined;
    for (const each of isLeader ? [controller, ...controller.othersIn(groupId)] : [controller]) {
      each.memory.group = undefined;
      each.memory.subgroups = [];
      each.lamps.clear();
      each.config.compoundDevice = undefined;
    }
  },
  saveGroupConfig: ({ config }, args) => {
    const reader = new ByteReader(args);
    const list = <T>(read: () => T) => Array.from({ length: reader.u8() }, read);
    const entries = list(() => ({
      hardwareAddress: hexOf(reader.bytes(6)).toUpperCase(),
      model: reader.u16(),
      address: reader.u16(),
    }));
    const subgroups = list(() => ({ address: reader.u16(), members: list(() => reader.u16()) }));
    if (!config.compoundDevice) throw new Refusal('notFound');
    Object.assign(config.compoundDevice, { entries, subgroups });
  },
  toggleMasterSlaveHeartbeat: ({ config: { compoundDevice } }, [on]) => {
    if (compoundDevice) compoundDevice.isHeartbeatOn = on === 1;
  },
};

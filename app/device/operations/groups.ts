import { ByteWriter } from '../../base/ByteWriter';
import { encode } from '../../base/layout';
import { DeviceRole } from '../enumerations';
import { subDevicesLayout, subgroupsLayout } from '../records/CompoundDeviceConfig';
import { allotmentLayout } from '../records/RemoteControlExtra';
import { twoBytes } from './bytes';
import { acknowledged, type OperationContext, type SomeOperations } from './Operation';
import { edit } from './PendingChanges';

const PROVISIONER_SECONDS = 90;
const IS_ON = 1;

function editMembership({ device }: OperationContext, role: DeviceRole, groupIndex: number) {
  const { status } = device;
  return status ? [edit(device, { status: { ...status, role, groupIndex } })] : [];
}

/** A leader begins with nobody else in its set, whomever it has led before. */
function beginSet({ device }: OperationContext, groupId: number, leaderAddress: number) {
  const compoundDevice = {
    groupId,
    leaderAddress,
    currentAddress: undefined,
    currentPort: undefined,
    entries: [],
    subgroups: [],
    isHeartbeatOn: undefined,
  };
  return edit(device.config, { compoundDevice });
}

/** These commands may be repeated when no answer comes: heard twice, they do the same as once. */
const joined = { ...acknowledged, timeoutMs: 3000 };

const groupBytes = (groupId: number, address: number, role: DeviceRole) =>
  new ByteWriter().u32(groupId).u16(address).u8(DeviceRole.codeOf(role)).toList();

/** The members of a set or a mesh network, and what a remote control switches there. */
export const groupOperations = {
  bindGroup: (context, groupId, address, role) => ({
    command: 'bindGroup',
    args: groupBytes(groupId, address, role),
    edits: [
      ...editMembership(context, role, groupId & 0x7f),
      role === 'leader'
        ? beginSet(context, groupId, address)
        : edit(context.device.config, { compoundDevice: undefined }),
    ],
    reply: joined,
  }),

  subscribeSubgroup: (_, groupId, address, role) => ({
    command: 'subscribeSubgroup',
    args: groupBytes(groupId, address, role),
    reply: joined,
  }),

  unbindGroup: (context, groupId) => ({
    command: 'unbindGroup',
    args: new ByteWriter().u32(groupId).toList(),
    edits: [
      ...editMembership(context, 'unassigned', 0),
      edit(context.device.config, { compoundDevice: undefined }),
    ],
    reply: joined,
  }),

  saveGroupConfig: ({ device: { config } }, { entries, subgroups }) => ({
    command: 'saveGroupConfig',
    args: [...encode(subDevicesLayout, entries), ...encode(subgroupsLayout, subgroups)],
    edits: config.compoundDevice ? [edit(config.compoundDevice, { entries, subgroups })] : [],
    plain: true,
    reply: joined,
  }),

  assignFrameSyncMaster: (_, masterId, group, master) => ({
    command: 'assignFrameSyncMaster',
    args: new ByteWriter().u32(masterId).u16(group).u16(master).toList(),
  }),

  // The remote control's next report tells whether it keeps these addresses. Some never do, and that is nothing that
  // the user should hear.
  configProvisoner({ device: { config } }, lowAddress, highAddress) {
    const { parameter = 0, duration = PROVISIONER_SECONDS } =
      config.remoteControl?.provisioner ?? {};
    const allotment = { parameter, duration, lowAddress, highAddress };
    return {
      command: 'configProvisoner',
      args: [IS_ON, ...encode(allotmentLayout, allotment)],
    };
  },

  configZoneKeyAddrMapping: ({ device: { config } }, slots) => ({
    command: 'configZoneKeyAddrMapping',
    args: [slots.length, ...slots.flatMap(({ zone, address }) => [zone, ...twoBytes(address)])],
    edits: config.remoteControl ? [edit(config.remoteControl, { zoneSlots: [...slots] })] : [],
  }),
} satisfies SomeOperations;

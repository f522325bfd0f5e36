import { ByteReader } from '../../base/ByteReader';
import { ByteWriter } from '../../base/ByteWriter';
import { decode, encode } from '../../base/layout';
import { logError } from '../../shell/log';
import { DeviceRole } from '../enumerations';
import { authProof, verificationPurpose } from '../protocol';
import { subDevicesLayout, subgroupsLayout } from '../records/CompoundDeviceConfig';
import { networkToJoinLayout, readJoinedController } from '../records/JoinedNetwork';
import { networkInfoLayout } from '../records/NetworkInfo';
import { provisionerLayout } from '../records/RemoteControlExtra';
import { type SignalTrigger, signalTriggerLayout } from '../records/SignalTrigger';
import type { TimingConfig } from '../records/TimingConfig';
import { timersById } from '../records/timersById';
import { passwordBytes, textBytes, twoBytes } from './bytes';
import { secondsOfDay, weekdayOf } from './clock';
import type { DeviceStorageInfo } from './DeviceOperations';
import type { OperationContext, OperationTable } from './Operation';
import { edit } from './PendingChanges';

/** Stands for "no day" in the days of a timer. */
const RUNS_ONCE = 128;

const usualArtNet = { startUniverse: 1, channelsPerUniverse: 512 };

const PROVISIONER_SECONDS = 90;

const VERIFICATION_SECONDS = 600;

const acknowledged = { read: () => undefined };

const storageReply = {
  read(reply: Uint8Array): DeviceStorageInfo {
    const reader = new ByteReader(reply);
    return { kbsOfTotalCapacity: reader.u32(), kbsOfAvailableCapacity: reader.u32() };
  },
};

/** Timers run by the controller's clock, which each one sets on its way. */
function timingTaskBytes(task: TimingConfig, now: Date): number[] {
  const days = task.repeat.reduce((mask, day) => mask | day, 0) || RUNS_ONCE;
  const writer = new ByteWriter()
    .u24(secondsOfDay(now))
    .u8(weekdayOf(now))
    .u8(task.id)
    .u8(0)
    .u8(Number(task.enabled))
    .u24(task.time)
    .u8(task.portActions.length > 0 ? 0 : task.action)
    .u8(days);
  if (task.portActions.length > 0) {
    writer.u8(task.portActions.length);
    for (const { portId, action } of task.portActions) writer.u8(portId).u8(action);
  }
  return writer.toList();
}

function withTrigger(triggers: readonly SignalTrigger[], trigger: SignalTrigger): SignalTrigger[] {
  const index = triggers.findIndex(({ signal }) => signal === trigger.signal);
  return index < 0 ? [...triggers, trigger] : triggers.with(index, trigger);
}

function editMembership({ device }: OperationContext, role: DeviceRole, groupIndex: number) {
  const { status } = device;
  return status ? [edit(device, { status: { ...status, role, groupIndex } })] : [];
}

const groupBytes = (groupId: number, address: number, role: DeviceRole) =>
  new ByteWriter().u32(groupId).u16(address).u8(DeviceRole.codeOf(role)).toList();

export const maintenanceOperations: OperationTable<
  | 'saveTimingTask'
  | 'removeTimingTask'
  | 'configTrigger'
  | 'getArtNetConfig'
  | 'setArtNetConfig'
  | 'setArtNetPortCounts'
  | 'getStorageInfo'
  | 'formattingDisk'
  | 'readNetworkInfo'
  | 'configNetwork'
  | 'bindGroup'
  | 'subscribeSubgroup'
  | 'unbindGroup'
  | 'saveGroupConfig'
  | 'identify'
  | 'configProvisoner'
  | 'configZoneKeyAddrMapping'
  | 'rename'
  | 'sendRawCommand'
  | 'resetDevice'
  | 'setupAuth'
  | 'resetAuth'
  | 'getVerificationCode'
> = {
  saveTimingTask: ({ device: { config } }, task) => ({
    command: 'saveTimingTask',
    args: timingTaskBytes(task, new Date()),
    edits: [edit(timersById(config), { [task.id]: task })],
    replacedBy: { item: task.id },
    isConfirmedByReport: true,
  }),

  removeTimingTask: ({ device: { config } }, id) => ({
    command: 'removeTimingTask',
    args: [id],
    edits: [edit(timersById(config), { [id]: undefined })],
    replacedBy: { item: id },
    isConfirmedByReport: true,
  }),

  configTrigger: ({ device: { config } }, trigger) => ({
    command: 'configTrigger',
    args: encode(signalTriggerLayout, trigger),
    edits: [edit(config, { triggers: withTrigger(config.triggers, trigger) })],
    replacedBy: 'none',
  }),

  getArtNetConfig: ({ device }) => ({
    command: 'getArtNetConfig',
    args: [],
    reply: {
      read(reply) {
        const reader = new ByteReader(reply);
        const startUniverse = reader.u16();
        const channelsPerUniverse = reader.u16();
        const portUniverseCounts = [...reader.rest()];
        device.artNetConfig = { startUniverse, channelsPerUniverse, portUniverseCounts };
        return device.artNetConfig;
      },
    },
  }),

  setArtNetConfig: ({ device }, config) => ({
    command: 'setArtNetConfig',
    args: [
      ...twoBytes(config.startUniverse & 0x7fff),
      ...twoBytes(config.channelsPerUniverse),
      ...config.portUniverseCounts,
    ],
    edits: [edit(device, { artNetConfig: config })],
  }),

  setArtNetPortCounts: (_, portUniverseCounts) => ({
    command: 'setArtNetConfig',
    args: [
      ...twoBytes(usualArtNet.startUniverse),
      ...twoBytes(usualArtNet.channelsPerUniverse),
      ...portUniverseCounts,
    ],
  }),

  getStorageInfo: () => ({ command: 'getStorageInfo', args: [], plain: true, reply: storageReply }),

  formattingDisk: () => ({ command: 'formattingDisk', args: [], reply: storageReply }),

  readNetworkInfo: ({ device: { config } }) => ({
    command: 'getNetworkInfo',
    args: [],
    plain: true,
    reply: {
      read(reply) {
        if (reply.length === 0) return undefined;
        config.networkInfo = decode(networkInfoLayout, reply);
        return config.networkInfo;
      },
      orElse(error) {
        logError('DeviceController', `get network info error!\n${error}`);
        return undefined;
      },
    },
  }),

  configNetwork: (_, network, timeoutMs) => ({
    command: 'configNetwork',
    args: encode(networkToJoinLayout, network),
    replacedBy: 'none',
    reply: { timeoutMs, read: readJoinedController },
  }),

  bindGroup: (context, groupId, address, role) => ({
    command: 'bindGroup',
    args: groupBytes(groupId, address, role),
    edits: editMembership(context, role, groupId & 0x7f),
    reply: acknowledged,
  }),

  subscribeSubgroup: (_, groupId, address, role) => ({
    command: 'subscribeSubgroup',
    args: groupBytes(groupId, address, role),
    reply: acknowledged,
  }),

  unbindGroup: (context, groupId) => ({
    command: 'unbindGroup',
    args: new ByteWriter().u32(groupId).toList(),
    edits: editMembership(context, 'unassigned', 0),
    reply: acknowledged,
  }),

  saveGroupConfig: (_, { entries, subgroups }) => ({
    command: 'saveGroupConfig',
    args: [...encode(subDevicesLayout, entries), ...encode(subgroupsLayout, subgroups)],
    plain: true,
    reply: acknowledged,
  }),

  identify: (_, on) =>
    on
      ? {
          command: 'identify',
          args: [1],
          reply: { read: ([place]) => place || undefined, orElse: () => undefined },
        }
      : { command: 'identify', args: [0] },

  configProvisoner({ device: { config } }, lowAddress, highAddress) {
    const { remoteControl } = config;
    const provisioner = {
      enabled: true,
      parameter: 0,
      duration: PROVISIONER_SECONDS,
      ...remoteControl?.provisioner,
      lowAddress,
      highAddress,
      remaining: highAddress - lowAddress + 1,
    };
    return {
      command: 'configProvisoner',
      args: [Number(provisioner.enabled), ...encode(provisionerLayout, provisioner)],
      edits: remoteControl ? [edit(remoteControl, { provisioner })] : [],
    };
  },

  configZoneKeyAddrMapping: ({ device: { config } }, slots) => ({
    command: 'configZoneKeyAddrMapping',
    args: [slots.length, ...slots.flatMap(({ zone, address }) => [zone, ...twoBytes(address)])],
    edits: config.remoteControl ? [edit(config.remoteControl, { zoneSlots: [...slots] })] : [],
  }),

  /** The name is the app's as well; a controller that can't be told keeps its own. */
  rename({ device, linkKind }, name) {
    if (name.trim() === '') return undefined;
    const canBeTold =
      linkKind !== undefined && !device.model.features.includes('disableAdvertisedNameChange');
    return {
      command: canBeTold ? 'rename' : undefined,
      args: textBytes(name),
      edits: [edit(device, { name })],
    };
  },

  sendRawCommand: (_, command, args) =>
    command === 'rename' ? undefined : { command, args, replacedBy: 'none' },

  resetDevice: (_, code) => ({
    command: 'resetDevice',
    args: [authProof.code, ...passwordBytes(code)],
    replacedBy: 'none',
  }),

  setupAuth: (_, password) => ({
    command: 'setupAuth',
    args: passwordBytes(password),
    reply: acknowledged,
  }),

  resetAuth: (_, proof, newPassword = '') => ({
    command: 'resetAuth',
    args: [
      'code' in proof
        ? [authProof.code, ...passwordBytes(proof.code)]
        : [authProof.password, ...passwordBytes(proof.password)],
      passwordBytes(newPassword),
    ].flat(),
    reply: acknowledged,
  }),

  getVerificationCode: (_, { validSeconds = VERIFICATION_SECONDS, signal } = {}) => ({
    command: 'getVerificationCode',
    args: [verificationPurpose.resetAuth, ...twoBytes(validSeconds).reverse()],
    reply: {
      timeoutMs: validSeconds * 1000,
      signal,
      read: (reply) => new TextDecoder('ascii', { fatal: true }).decode(reply),
    },
  }),
};

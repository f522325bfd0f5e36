import { ByteReader } from '../../../app/base/ByteReader';
import { hexOf } from '../../../app/base/digits';
import { DeviceRole } from '../../wire/values';
import type { CommandHandler, CommandTable } from '../ControllerFamily';

const joinGroup: CommandHandler = ({ memory }, args) => {
  const reader = new ByteReader(args);
  const groupId = reader.u32();
  const address = reader.u16();
  memory.groups.push({ groupId, address, role: DeviceRole.fromCode(reader.u8(), 'unassigned') });
};

const leaveGroup: CommandHandler = ({ memory }, args) => {
  const groupId = new ByteReader(args).u32();
  memory.groups = memory.groups.filter((group) => group.groupId !== groupId);
};

/** Places in sets of controllers, and what the host of a set knows of its members. */
export const groupCommands: CommandTable = {
  bindGroup: joinGroup,
  subscribeSubgroup: joinGroup,
  unbindGroup: leaveGroup,
  saveGroupConfig: ({ config, memory }, args) => {
    const reader = new ByteReader(args);
    const list = <T>(read: () => T) => Array.from({ length: reader.u8() }, read);
    const entries = list(() => ({
      hardwareAddress: hexOf(reader.bytes(6)).toUpperCase(),
      model: reader.u16(),
      address: reader.u16(),
    }));
    const subgroups = list(() => ({ address: reader.u16(), members: list(() => reader.u16()) }));
    const group = memory.groups.find(({ role }) => role === 'host');
    config.compoundDevice = {
      groupId: group?.groupId ?? 0,
      hostAddress: group?.address ?? 0,
      currentAddress: undefined,
      currentPort: undefined,
      isHeartbeatOn: undefined,
      ...config.compoundDevice,
      entries,
      subgroups,
    };
  },
  toggleMasterSlaveHeartbeat: ({ config: { compoundDevice } }, [on]) => {
    if (compoundDevice) compoundDevice.isHeartbeatOn = on === 1;
  },
};

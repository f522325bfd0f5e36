import { isSetModel } from '../../store/deviceCode';
import { type DeviceModel, modelSetting, rootModelOf } from '../catalogue/DeviceModel';
import { ChannelCodec } from '../command/ChannelCodec';
import { BleCodec, GroupRelayCodec, LanCodec, type PacketCodec } from '../command/PacketCodec';
import type { ConnectionCapability } from '../enumerations';
import { familyOf } from '../families/familyOf';
import { RADIO_HEADER_LENGTH, SMALLEST_MTU } from '../protocol';
import type { CompoundDeviceConfig } from '../records/CompoundDeviceConfig';

const LAN_PACKET_LENGTH = 1024;
const REMOTE_PACKET_LENGTH = 512;
const LARGEST_BLE_PACKET_LENGTH = 185;
const SMALLEST_BLE_PACKET_LENGTH = SMALLEST_MTU - RADIO_HEADER_LENGTH;

export function createCodec(
  kind: ConnectionCapability,
  model: DeviceModel,
  mtu = SMALLEST_MTU,
): PacketCodec {
  const root = rootModelOf(model).identifier;
  // Packets of a set's members are masked with the model of the set.
  const maskByte = (isSetModel(root) ? root : model.identifier) & 0xff;
  if (kind === 'lan') return new LanCodec(LAN_PACKET_LENGTH, maskByte);
  if (kind === 'remote') return new LanCodec(REMOTE_PACKET_LENGTH, maskByte);
  const { channels } = familyOf(model).packets;
  if (channels) return new ChannelCodec(channels, mtu - RADIO_HEADER_LENGTH);
  // The catalogue comes from the cloud: a limit that leaves no room for anything is none.
  const told = modelSetting(model, 'maxDataLength') ?? LARGEST_BLE_PACKET_LENGTH;
  const limit = Math.max(told, SMALLEST_BLE_PACKET_LENGTH);
  const length = Math.min(mtu - RADIO_HEADER_LENGTH, limit, LARGEST_BLE_PACKET_LENGTH);
  return new BleCodec(length, maskByte);
}

/** For packets that the leader of a set passes on to one of its sub-devices. */
export function createRelayCodec(
  { groupId, leaderAddress }: CompoundDeviceConfig,
  subDevice: number,
  model: DeviceModel,
): GroupRelayCodec {
  const address = { group: groupId, leader: leaderAddress, subDevice };
  return new GroupRelayCodec(address, rootModelOf(model).identifier & 0xff);
}

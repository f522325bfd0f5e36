/*
 * Chooses how packets are framed for a link: one codec for the local network and the cloud, which
 * differ in packet length, one for Bluetooth, and one for packets passed on within a set.
 */
import { type DeviceModel, modelSetting, rootModelOf } from '../catalogue/DeviceModel';
import { BleCodec, GroupRelayCodec, LanCodec, type PacketCodec } from '../command/PacketCodec';
import type { ConnectionCapability } from '../enumerations';
import { FIRST_SET_MODEL } from '../protocol';
import type { CompoundDeviceConfig } from '../records/CompoundDeviceConfig';

const LAN_PACKET_LENGTH = 1024;
const REMOTE_PACKET_LENGTH = 512;
const SMALLEST_BLE_PACKET_LENGTH = 20;
const LARGEST_BLE_PACKET_LENGTH = 185;

export function createCodec(
  kind: ConnectionCapability,
  model: DeviceModel,
  packetSize?: number,
): PacketCodec {
  const root = rootModelOf(model).identifier;
  // Only the lowest byte counts: 0x0123 gives 0x23.
  const maskByte = (root >= FIRST_SET_MODEL ? root : model.identifier) & 0xff;
  if (kind === 'lan') return new LanCodec(packetSize ?? LAN_PACKET_LENGTH, maskByte);
  if (kind === 'remote') return new LanCodec(packetSize ?? REMOTE_PACKET_LENGTH, maskByte);
  const limit = modelSetting(model, 'maxDataLength') ?? LARGEST_BLE_PACKET_LENGTH;
  const length = packetSize ?? SMALLEST_BLE_PACKET_LENGTH;
  // The smallest of the three wins: with 512 offered and no limit of the model, 185 remains.
  // Without an offer it starts from 20.
  return new BleCodec(Math.min(length, limit, LARGEST_BLE_PACKET_LENGTH), maskByte);
}

/** For packets that the host of a set passes on to one of its sub-devices. */
export function createRelayCodec(
  { groupId, hostAddress }: CompoundDeviceConfig,
  subDevice: number,
  model: DeviceModel,
): GroupRelayCodec {
  const address = { group: groupId, host: hostAddress, subDevice };
  // Takes the root's byte for any model, without the comparison made in `createCodec`.
  return new GroupRelayCodec(address, rootModelOf(model).identifier & 0xff);
}

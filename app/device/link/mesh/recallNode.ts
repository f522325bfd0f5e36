import { ByteReader } from '../../../base/ByteReader';
import { logDebug } from '../../../base/log';
import type { Bluetooth } from '../../../platform/Bluetooth';
import { Command } from '../../command/Command';
import { DeviceConnectionException } from '../../command/DeviceExceptions';
import { aesCcmEncrypt } from '../../mesh/aesCcm';
import type { MeshManager } from '../../mesh/network/MeshManager';
import { commandKeyOf, type MeshNode, primaryKeyOf } from '../../mesh/network/MeshNetWork';
import { nodeWith } from '../../mesh/provisioning/addNode';
import { KEY_LENGTH } from '../../mesh/security';
import type { Device } from '../../records/Device';
import { connectionOver } from '../connectionOver';
import { BleTransport } from '../transports/BleTransport';
import { STEP_MS } from './MeshLink';

const TIMEOUT_MS = 7000;
const NO_NONCE = new Uint8Array(13);

interface Surroundings {
  bluetooth: Bluetooth;
  manager: MeshManager;
}

/**
 * Asks a light for its place in the network. This phone doesn't know the place when a remote control or another phone
 * has brought the light in, or when the light was removed without power.
 */
export async function askPlace(
  { bluetooth, manager }: Surroundings,
  { code, model }: Device,
  radioAddress: string,
  signal?: AbortSignal,
): Promise<MeshNode> {
  const ble = new BleTransport(bluetooth, radioAddress);
  await ble.open(STEP_MS, signal);
  const connection = connectionOver(ble, model);
  try {
    const command = 'getMeshNodeUnicastAddress';
    const message = { command, code: Command.codeOf(command), args: [], withKey: false } as const;
    const reply = await connection.request(message, { timeoutMs: TIMEOUT_MS });
    const reader = new ByteReader(reply);
    const address = reader.u16();
    const sealed = reader.bytes(KEY_LENGTH);
    if (address === 0) throw new DeviceConnectionException('It has no address in the mesh');
    // The device key comes encrypted by a key stream, so encrypting it once more decrypts it.
    const { key } = primaryKeyOf(manager.network);
    const deviceKey = aesCcmEncrypt(sealed, key, 4, NO_NONCE).slice(0, KEY_LENGTH);
    const { index } = commandKeyOf(manager.network);
    return { ...nodeWith({ code, address, deviceKey }), appKeyIndexes: [index] };
  } catch (error) {
    logDebug('askPlace', `e => ${error}`);
    throw error;
  } finally {
    await connection.close();
  }
}

import { ByteReader } from '../../../base/ByteReader';
import { logDebug } from '../../../base/log';
import { Command } from '../../command/Command';
import { aesCcmEncrypt } from '../../mesh/aesCcm';
import { commandKeyOf, type MeshNode, primaryKeyOf } from '../../mesh/network/MeshNetWork';
import { bareNode } from '../../mesh/provisioning/addNode';
import { KEY_LENGTH } from '../../mesh/security';
import type { Device } from '../../records/Device';
import { connectionOver } from '../connectionOver';
import { BleTransport } from '../transports/BleTransport';
import { type MeshRadio, STEP_MS } from './MeshLink';

const TIMEOUT_MS = 7000;
const NO_NONCE = new Uint8Array(13);

/**
 * Asks a light for its place in the network. This phone doesn't know the place when a remote control or another phone
 * has brought the light in, or when the light was removed without power. Gives nothing if the light is in no network.
 */
export async function askPlace(
  { bluetooth, manager }: MeshRadio,
  { code, model }: Device,
  radioAddress: string,
  signal?: AbortSignal,
): Promise<MeshNode | undefined> {
  const ble = new BleTransport(bluetooth, radioAddress);
  await ble.open(STEP_MS, signal);
  const connection = connectionOver(ble, model);
  try {
    const command = 'getMeshNodeUnicastAddress';
    const message = { command, code: Command.codeOf(command), args: [], withKey: false } as const;
    const reply = await connection.request(message, { timeoutMs: TIMEOUT_MS });
    const reader = new ByteReader(reply);
    const address = reader.u16();
    if (address === 0) return undefined;
    const sealed = reader.bytes(KEY_LENGTH);
    // The device key comes encrypted by a key stream, so encrypting it once more decrypts it.
    const { key } = primaryKeyOf(manager.network);
    const deviceKey = aesCcmEncrypt(sealed, key, 4, NO_NONCE).slice(0, KEY_LENGTH);
    const { index } = commandKeyOf(manager.network);
    return { ...bareNode({ uuid: code, address, deviceKey }), appKeyIndexes: [index] };
  } catch (error) {
    logDebug('askPlace', `e => ${error}`);
    throw error;
  } finally {
    await connection.close();
  }
}

import { ByteReader } from '../../../app/base/ByteReader';
import { keyOf } from '../../mesh/MeshMembership';
import { seal } from '../../mesh/meshCrypto';
import { type CommandTable, Misunderstanding } from '../ControllerFamily';

export const clockCommands: CommandTable = {
  assignFrameSyncMaster: ({ memory }, args) => {
    const reader = new ByteReader(args);
    reader.skip(4);
    memory.clockOf = { group: reader.u16(), master: reader.u16() };
  },
};

/** For a phone that has lost what it knew of the light: its address, and its own key for the owner. */
export const recallCommands: CommandTable = {
  getMeshNodeUnicastAddress: ({ memory: { mesh } }) => {
    if (!mesh) return [0, 0];
    const sealed = seal(keyOf(mesh.networkKey), new Uint8Array(13), keyOf(mesh.deviceKey), 4);
    return [mesh.address >> 8, mesh.address & 255, ...sealed.subarray(0, 16)];
  },
};

/** What a remote control is told: whom its zones switch, and which addresses it may give. */
export const remoteCommands: CommandTable = {
  configZoneKeyAddrMapping: ({ memory }, args) => {
    const reader = new ByteReader(args);
    memory.zones = Array.from({ length: reader.u8() }, () => [reader.u8(), reader.u16()] as const);
  },
  configProvisoner: ({ memory }, args) => {
    if (args.length !== 8) throw new Misunderstanding();
    const reader = new ByteReader(args);
    const isOn = reader.u8() === 1;
    reader.skip(2);
    const [seconds, low, high] = [reader.u8(), reader.u16(), reader.u16()];
    memory.allotment = isOn ? { seconds, low, high, left: high - low + 1 } : undefined;
  },
};

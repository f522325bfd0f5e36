import { ByteWriter } from '../../app/base/ByteWriter';
import { MAKER_ID } from '../wire/numbers';
import { bytesOfHex } from './reportItems';
import type { VirtualController } from './VirtualController';

const NO_PLACE_IN_A_SET = 0;
const LEADS = 0x80;

/** Controllers that lead a set or belong to one tell its number, as far as seven bits go. */
function placeInSet({ config, memory }: VirtualController): number {
  const { compoundDevice } = config;
  if (compoundDevice) return LEADS | (compoundDevice.groupId & 0x7f);
  const { group } = memory;
  if (!group) return NO_PLACE_IN_A_SET;
  return (group.role === 'leader' ? LEADS : 0) | (group.groupId & 0x7f);
}

/** In front of the number of the processor that needs firmware, which older ones don't tell. */
const WAITS = 0x80;

/** The manufacturer data that a controller sends around for every radio to hear. */
export function writeAdvertisement(controller: VirtualController): Uint8Array {
  const { model, mac, family, isOn, config } = controller;
  const brightness = config.ports.values().next().value?.lfx.brightness ?? 0;
  const version = family.advertisementVersion ?? 1;
  const identity = new ByteWriter().u16(MAKER_ID).u8(version).u16(model).bytes(bytesOfHex(mac));
  const light = version === 0 ? statusWord(isOn, brightness) : statusBytes(controller, brightness);
  const { waitsForFirmware, mcuType = 0 } = controller;
  if (!waitsForFirmware) return identity.bytes(light).toBytes();
  return identity.bytes(version === 0 ? [WAITS, 0, 0, 0] : [WAITS | mcuType, 0, 0]).toBytes();
}

function statusWord(isOn: boolean, brightness: number): number[] {
  const power = 0x80 | (isOn ? 0x40 : 0);
  return [NO_PLACE_IN_A_SET, 0, power | Math.round(brightness * 63), 0];
}

function statusBytes(controller: VirtualController, brightness: number): number[] {
  const power = 0x40 | (controller.isOn ? 0x20 : 0);
  return [power, placeInSet(controller), Math.round(brightness * 100)];
}

import { ByteWriter } from '../../app/base/ByteWriter';
import { MAKER_ID } from '../../app/device/protocol';
import { bytesOfHex } from './reportItems';
import type { VirtualController } from './VirtualController';

const LAYOUT_VERSION = 1;
const POWER_KNOWN = 0x40;
const POWER_ON = 0x20;
const NO_PLACE_IN_A_SET = 0;

/** The manufacturer data that a controller sends around for every radio to hear. */
export function writeAdvertisement({ model, mac, isOn, config }: VirtualController): Uint8Array {
  const brightness = config.ports.values().next().value?.lfx.brightness ?? 0;
  return new ByteWriter()
    .u16(MAKER_ID)
    .u8(LAYOUT_VERSION)
    .u16(model)
    .bytes(bytesOfHex(mac))
    .u8(POWER_KNOWN | (isOn ? POWER_ON : 0))
    .u8(NO_PLACE_IN_A_SET)
    .u8(Math.round(brightness * 100))
    .toBytes();
}

/*
 * Turns the manufacturer data of a radio advertisement into a device code, a model and, where the
 * layout carries one, a status. Length and maker are checked first; then the length picks the
 * short form, and in the longer one the version picks how the status is decoded. Whatever the
 * form, the result passes through identified, which gives nothing when no code can be made.
 */
import { ByteReader } from '../../base/ByteReader';
import { hexOf } from '../../base/digits';
import { deviceCodeOf, MAKER_ID } from '../../store/deviceCode';
import { DeviceRole } from '../enumerations';
import type { AdvertisedStatus } from '../records/AdvertisedStatus';

const SHORT_LENGTH = 10;
const LONG_LENGTH = 14;
/** A long record of version 0 has four bytes of status, and none when they are cut off. */
const LONG_LENGTH_WITH_STATUS_WORD = 15;
const MAC_LENGTH = 6;

export interface Advertisement {
  code: string;
  model: number;
  status: AdvertisedStatus | undefined;
}

/** Reads a controller's manufacturer data; anything else that is in the air gives nothing. */
export function readAdvertisement(data: Uint8Array): Advertisement | undefined {
  if (data.length !== SHORT_LENGTH && data.length < LONG_LENGTH) return undefined;
  const reader = new ByteReader(data);
  if (reader.u16() !== MAKER_ID) return undefined;
  if (data.length === SHORT_LENGTH) {
    const model = reader.u8();
    reader.skip(1);
    return identified(model, reader.bytes(MAC_LENGTH), undefined);
  }
  const version = reader.u8();
  const model = reader.u16();
  const mac = reader.bytes(MAC_LENGTH);
  if (version === 0 && data.length >= LONG_LENGTH_WITH_STATUS_WORD) {
    return identified(model, mac, readStatusWord(reader.bytes(4)));
  }
  // The status is taken from the end of the record; with 14 bytes that is what follows the MAC.
  // Versions other than 0 and 1 still identify the device, without a status.
  if (version === 1) return identified(model, mac, readStatusBytes(data.slice(-3)));
  return identified(model, mac, undefined);
}

function identified(
  model: number,
  mac: Uint8Array,
  status: AdvertisedStatus | undefined,
): Advertisement | undefined {
  const code = deviceCodeOf(model, hexOf(mac));
  return code === undefined ? undefined : { code, model, status };
}

/**
 * For the bytes 0xc0, 0, 0xc5 the role code is (0xc0 >> 5) & 3 = 2 and the level 0xc5 & 0x3f = 5.
 */
function readStatusWord([first = 0, , third = 0]: Uint8Array): AdvertisedStatus {
  return {
    bootMode: hasBit(first, 7),
    role: DeviceRole.fromCode((first >> 5) & 3),
    groupIndex: 0,
    powerKnown: hasBit(third, 7),
    powerOn: hasBit(third, 6),
    level: third & 0x3f,
  };
}

const NO_ROLE = 0;
const UNASSIGNED = 255;

function readStatusBytes([first = 0, place = 0, level = 0]: Uint8Array): AdvertisedStatus {
  const bootMode = hasBit(first, 7);
  // Without this test 255 would read as a leader in group 127.
  const hasPlace = place !== NO_ROLE && place !== UNASSIGNED;
  let role: DeviceRole | undefined;
  if (hasPlace) role = hasBit(place, 7) ? 'leader' : 'slave';
  else if (place === UNASSIGNED) role = 'unassigned';
  // In boot mode bits 5 and 6 belong to mcuType: 0xe3 gives 0x63, not a light that is on.
  return {
    bootMode,
    mcuType: bootMode ? first & 0x7f : undefined,
    role,
    groupIndex: hasPlace ? place & 0x7f : 0,
    powerKnown: !bootMode && hasBit(first, 6),
    powerOn: !bootMode && hasBit(first, 5),
    level,
  };
}

function hasBit(byte: number, bit: number): boolean {
  return ((byte >> bit) & 1) === 1;
}

/*
 * Checks how manufacturer data becomes a device code, a model and a status, and how a mesh
 * advertisement is matched to the user's keys. The records are built byte by byte, so an expected
 * value can be traced to the bits it comes from. The mesh test runs its bytes through
 * readMeshAdvert first and so covers the parser and the filter together.
 */
import { ecb } from '@noble/ciphers/aes.js';
import { expect, it } from 'vitest';
import type { AdvertisedStatus } from '../records/AdvertisedStatus';
import { readAdvertisement } from './advertisement';
import { meshFilterFor } from './MeshFilter';
import { readMeshAdvert } from './meshAdvert';

const mac = [0xa1, 0xb2, 0xc3, 0xd4, 0xe5, 0xf6];
const CODE = '514D0107A1B2C3D4E5F6';
/**
 * Maker, version, model and MAC take 11 bytes, so three status bytes make a record of 14 and four
 * make one of 15. CODE holds the same bytes without the version.
 */
const long = (version: number, ...status: number[]) =>
  Uint8Array.from([0x51, 0x4d, version, 1, 7, ...mac, ...status]);

const quiet: AdvertisedStatus = {
  bootMode: false,
  mcuType: undefined,
  role: undefined,
  groupIndex: 0,
  powerKnown: false,
  powerOn: false,
  level: 0,
};

// toEqual treats a missing property as undefined, so the status word, which yields no mcuType,
// still matches an expectation spread from quiet.
it.each<[string, Uint8Array, AdvertisedStatus | undefined]>([
  ['no status', long(0, 0, 0, 0), undefined],
  ['a layout still to come', long(2, 255, 255, 255), undefined],
  [
    'a status word',
    long(0, 0xc0, 0, 0xc5, 0),
    { ...quiet, bootMode: true, role: 'leader', powerKnown: true, powerOn: true, level: 5 },
  ],
  [
    'a light that is on',
    long(1, 0x60, 0, 80),
    { ...quiet, powerKnown: true, powerOn: true, level: 80 },
  ],
  [
    'a leader',
    long(1, 0x40, 0x85, 0),
    { ...quiet, powerKnown: true, role: 'leader', groupIndex: 5 },
  ],
  ['one without a set', long(1, 0, 255, 0), { ...quiet, role: 'unassigned' }],
  [
    'a firmware loader',
    long(1, 0xe3, 3, 0),
    { ...quiet, bootMode: true, mcuType: 0x63, role: 'slave', groupIndex: 3 },
  ],
])('reads an advertisement with %s', (_, data, status) => {
  expect(readAdvertisement(data)).toEqual({ code: CODE, model: 0x107, status });
});

it('reads the short form, and nothing that is cut off or from another maker', () => {
  const short = Uint8Array.from([0x51, 0x4d, 7, 0, ...mac]);
  expect(readAdvertisement(short)?.code).toBe('514D0007A1B2C3D4E5F6');
  const foreign = long(1, 0, 0, 0);
  foreign[1] = 0x4e;
  // The cut records have 9, 13 and 0 bytes; foreign is long enough and fails by its maker.
  for (const data of [foreign, short.subarray(1), long(1, 0, 0), new Uint8Array()]) {
    expect(readAdvertisement(data)).toBeUndefined();
  }
});

it('tells the nodes of the own mesh network from those of the neighbors', () => {
  const networkId = Uint8Array.of(1, 2, 3, 4, 5, 6, 7, 8);
  const identityKey = new Uint8Array(16).fill(9);
  const belongs = meshFilterFor({
    keys: [{ networkId, identityKey }],
    addressOf: (device) => (device === CODE ? 0x0102 : undefined),
  });
  const advert = (...bytes: number[]) => {
    const read = readMeshAdvert({
      '00001828-0000-1000-8000-00805F9B34FB': Uint8Array.from(bytes),
    });
    if (!read) throw new Error('not read');
    return read;
  };
  expect(belongs(advert(0, ...networkId), CODE)).toBe(true);
  expect(belongs(advert(0, ...networkId.toReversed()), CODE)).toBe(false);

  const random = [8, 7, 6, 5, 4, 3, 2, 1];
  // Six zeros, eight random bytes and the address 0x0102 as 1, 2 fill one cipher block of 16
  // bytes, so no padding is needed.
  const block = Uint8Array.from([0, 0, 0, 0, 0, 0, ...random, 1, 2]);
  const hash = ecb(identityKey, { disablePadding: true }).encrypt(block).subarray(8);
  expect(belongs(advert(1, ...hash, ...random), CODE)).toBe(true);
  expect(belongs(advert(1, ...hash, ...random), 'another')).toBe(false);
  expect(belongs(advert(1, ...random, ...random), CODE)).toBe(false);
});

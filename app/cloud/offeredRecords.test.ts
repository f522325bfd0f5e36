/*
 * Runs plain JSON through the readers of manuals and firmware offers and compares what comes out:
 * manual records are read, written back and read again, and an offer is either tidied or refused.
 */
import { expect, test } from 'vitest';
import { readFirmwareUpdateInfo } from './firmwareRecords';
import { manualDetailToJson, readManualDetail } from './manualRecords';

const version = {
  versionCode: 105,
  versionName: 'V1.0.5',
  url: 'https://files.example/strip.hex',
  md5: '0cc175b9c0f1b6a831c399e269772661',
  size: 48_200,
  encryptedKey: 7,
};
const detail = {
  title: 'Connectors',
  image: { url: 'https://files.example/back.png', width: 375.5, height: 200 },
  description: 'On the back',
  marks: [{ offsetX: 12.5, offsetY: 40, color: '#FF8800', url: 'markdown://power.md' }],
};
const page = { title: 'Start', image: 'https://files.example/1.png', description: 'Plug it in' };

test.each([
  {
    name: 'a page of a manual with its details',
    copy: (json: unknown) => manualDetailToJson(readManualDetail(json)),
    json: { ...page, details: [detail] },
    written: {
      ...page,
      details: [{ ...detail, marks: [{ ...detail.marks[0], imageRootPath: null }] }],
    },
  },
  {
    name: 'a page of a manual without details',
    copy: (json: unknown) => manualDetailToJson(readManualDetail(json)),
    json: page,
    written: { ...page, details: null },
  },
])('$name is written with all of its keys', ({ copy, json, written }) => {
  expect(copy(json)).toEqual(written);
  // What was written is read once more, so a key with null has to be taken just like a key that is
  // missing.
  expect(copy(written)).toEqual(written);
});

test('an image that nobody could check is refused', () => {
  // The cloud writes some whole numbers with a fraction.
  const offer = { mcu: { ...version, versionCode: 105.9 }, module: null, forceUpdate: true };
  // 105.9 is cut down to 105, not rounded to 106, and a module that is null doesn't show up in the
  // result.
  expect(readFirmwareUpdateInfo(offer)).toEqual({ mcu: version, forceUpdate: true });
  // Just the checksum is left out here, and the error names the path to it.
  const { md5: _, ...unchecked } = version;
  expect(() => readFirmwareUpdateInfo({ mcu: unchecked })).toThrow('mcu: md5');
});

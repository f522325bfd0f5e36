import { expect, test } from 'vitest';
import { firmwareUpdateInfoToJson, readFirmwareUpdateInfo } from './firmwareRecords';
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
    name: 'firmware for the processor only',
    copy: (json: unknown) => firmwareUpdateInfoToJson(readFirmwareUpdateInfo(json)),
    // The cloud writes some whole numbers with a fraction.
    json: { mcu: { ...version, versionCode: 105.0 }, forceUpdate: true },
    written: {
      mcu: { ...version, name: null },
      module: null,
      releaseNotes: null,
      forceUpdate: true,
      deviceImagePath: null,
    },
  },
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
  expect(copy(written)).toEqual(written);
});

test('an image that nobody could check is refused', () => {
  const { md5: _, ...unchecked } = version;
  expect(() => readFirmwareUpdateInfo({ mcu: unchecked })).toThrow('mcu: md5');
});

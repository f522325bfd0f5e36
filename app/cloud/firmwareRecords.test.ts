/*
 * Checks which faults in a firmware offer are forgiven and which refuse it.
 */
import { expect, test } from 'vitest';
import { readFirmwareUpdateInfo } from './firmwareRecords';

const version = {
  versionCode: 105,
  versionName: 'V1.0.5',
  url: 'https://files.example/strip.hex',
  md5: '0cc175b9c0f1b6a831c399e269772661',
  size: 48_200,
  encryptedKey: 7,
};
test('an image that nobody could check is refused', () => {
  // The cloud writes some whole numbers with a fraction.
  const offer = {
    mcu: { ...version, versionCode: 105.9 },
    module: {},
    releaseNotes: 3,
    forceUpdate: true,
  };
  // 105.9 is read as 105, while the unreadable module and release notes are left out.
  expect(readFirmwareUpdateInfo(offer)).toEqual({ mcu: version, forceUpdate: true });
  // Without its md5 the mcu image makes the whole offer fail.
  const { md5: _, ...unchecked } = version;
  expect(() => readFirmwareUpdateInfo({ mcu: unchecked })).toThrow('mcu: md5');
});

/*
 * Runs fixed byte sequences through the layouts that turn device bytes into records and back. The
 * cases stand in tables that the helper rows turns into tests: each is decoded and compared, and
 * then encoded again unless the row is marked as read only. Many rows cut the bytes short to pin
 * down which records throw and which keep what was read so far. Remote control data and the log
 * text of a network have functions of their own and are tested apart from the tables.
 */
import { describe, expect, test } from 'vitest';
import { RED } from '../../base/color';
import { counted, decode, encode, type Layout } from '../../base/layout';
import { compoundDeviceLayout } from './CompoundDeviceConfig';
import { ledPanelLayoutLayout } from './LedPanelLayoutConfig';
import { extraLightStateLayout, favoritesLayout } from './lightState';
import { defaultStripSegment, musicConfigLayout } from './MusicConfig';
import { networkInfoLayout } from './NetworkInfo';
import { decodeRemoteControlExtra, encodeRemoteControlExtra } from './RemoteControlExtra';
import { networkInfoText } from './recordTexts';
import { signalTriggerLayout } from './SignalTrigger';
import { systemInfoLayout } from './SystemInfo';
import { timingLayout } from './TimingConfig';

const bytesOf = (text: string) => [...new TextEncoder().encode(text)];
const mcu = { id: 1, versionCode: 0x234, versionName: 'V2', mcuType: 3 };
/**
 * The low four bits of 0x12 followed by 0x34 give the version code 0x234. The name V2 is filled up
 * with zeros to eight bytes, and the last byte is the mcuType.
 */
const mcuBytes = [1, 0x12, 0x34, ...bytesOf('V2'), 0, 0, 0, 0, 0, 0, 3];
/**
 * Ports are named by the values of their bits: the mask 0b101 in the rows below gives 1 and 4, not
 * 0 and 2.
 */
const trigger = { signal: 'leftTurn', ports: [1, 4], action: 'flow', value1: 7, value2: 8 };

interface Row {
  what: string;
  bytes: number[];
  /**
   * Left undefined where decoding has to throw.
   */
  record: unknown;
  /** For what the device leaves open, so that writing gives other bytes. */
  onlyRead?: true;
}

/**
 * Adds one test per row. The layout's type parameter is not checked against the records, since the
 * rows hold them as unknown.
 */
function rows<T>(name: string, layout: Layout<T>, cases: Row[]): void {
  test.each(cases)(`${name}: $what`, ({ bytes, record, onlyRead }) => {
    if (record === undefined) {
      // The call is wrapped in a function so that expect can catch the error; there is nothing to
      // encode afterwards.
      expect(() => decode(layout, bytes)).toThrow();
      return;
    }
    // toEqual treats a field that is undefined like one that is absent, so these rows do not tell
    // the two apart.
    expect(decode(layout, bytes)).toEqual(record);
    if (!onlyRead) expect(encode(layout, record as T)).toEqual(bytes);
  });
}

describe('layouts', () => {
  // Texts come with their length in front, and length 0 reads as undefined. A length of 9 with
  // only four bytes behind it throws instead of giving a shortened name.
  rows('network', networkInfoLayout, [
    {
      what: 'without network',
      bytes: [3, 3, 0, 0, 1, 2, ...bytesOf('u1')],
      record: {
        connectType: 3,
        wifiState: 'disconnected',
        ssid: undefined,
        ipAddr: undefined,
        isRemoteAvailable: true,
        boundUid: 'u1',
      },
    },
    { what: 'cut off', bytes: [3, 3, 9, ...bytesOf('Home')], record: undefined },
  ]);

  // Settings may end early: what was read before the cut stays, and the rest is absent. The length
  // 1, 44 is 1 * 256 + 44 = 300, and the flags 0b010 set only hasPicture. In 0x80, 0xb5 the top
  // bit is sceneImageFlag and the rest the id 181. The custom code needs six bytes, so two of them
  // give none, and a processor that is cut off is dropped from the list.
  rows('system', systemInfoLayout, [
    {
      what: 'a processor only',
      bytes: mcuBytes,
      record: { mcuList: [mcu] },
      onlyRead: true,
    },
    {
      what: 'with all settings',
      bytes: [...mcuBytes, 1, 3, 9, 1, 44, 0b010, 0x80, 0xb5, 0x20, 0, 0x90, 0x10, 8, 0x1a, 0, 10],
      record: {
        mcuList: [mcu],
        powerOnState: 'lightOn',
        onOffLfxMode: 3,
        onOffLfxSpeed: 9,
        onOffLfxLength: 300,
        isRemoteControlEnabled: false,
        hasPicture: true,
        hasColorOrder: false,
        sceneImageFlag: true,
        sceneImageId: 181,
        customCode: '20009010081a',
        isPowerResetEnabled: true,
        powerResetCount: 10,
      },
    },
    {
      what: 'cut off in the custom code',
      bytes: [...mcuBytes, 1, 3, 9, 1, 44, 7, 0, 5, 0x20, 0],
      record: {
        mcuList: [mcu],
        powerOnState: 'lightOn',
        onOffLfxMode: 3,
        onOffLfxSpeed: 9,
        onOffLfxLength: 300,
        isRemoteControlEnabled: true,
        hasPicture: true,
        hasColorOrder: true,
        sceneImageFlag: false,
        sceneImageId: 5,
      },
      onlyRead: true,
    },
    {
      what: 'cut off in the processor',
      bytes: mcuBytes.slice(0, 9),
      record: { mcuList: [] },
      onlyRead: true,
    },
  ]);

  const set = { groupId: 0xfffefdfc, leaderAddress: 0x0102 };
  const noMembers = {
    currentAddress: undefined,
    currentPort: undefined,
    entries: [],
    subgroups: [],
    isHeartbeatOn: undefined,
  };
  const setBytes = [0xff, 0xfe, 0xfd, 0xfc, 1, 2];
  // The six bytes of the set are required, while everything after them may be missing. A record
  // that ends after currentAddress is also written back without the later fields, so undefined
  // must not turn into zeros. In the full row, 1, 1 is the model 257 and each address takes two
  // bytes.
  rows('compound device', compoundDeviceLayout, [
    { what: 'a set without members', bytes: setBytes, record: { ...set, ...noMembers } },
    {
      what: 'with members and subgroups',
      bytes: [...setBytes, 0, 17, 2, 1, 0xab, 1, 2, 3, 4, 5, 1, 1, 0, 17, 1, 0, 224, 1, 0, 17, 1],
      record: {
        ...set,
        currentAddress: 17,
        currentPort: 2,
        entries: [{ hardwareAddress: 'AB0102030405', model: 257, address: 17 }],
        subgroups: [{ address: 224, members: [17] }],
        isHeartbeatOn: true,
      },
    },
    {
      what: 'cut off in the current port',
      bytes: [...setBytes, 0, 17],
      record: { ...set, ...noMembers, currentAddress: 17 },
    },
    { what: 'cut off in the set', bytes: [1, 2, 3], record: undefined },
  ]);

  // Unknown codes do not throw: 9 becomes brake as a signal and flash as an action, which is why
  // that row cannot give its bytes back. A count of 2 with only one complete trigger keeps that
  // one.
  rows('triggers', counted(signalTriggerLayout), [
    { what: 'one', bytes: [1, 1, 0b101, 2, 7, 8], record: [trigger] },
    {
      what: 'of unknown kinds',
      bytes: [1, 9, 0, 9, 0, 0],
      record: [{ signal: 'brake', ports: [], action: 'flash', value1: 0, value2: 0 }],
      onlyRead: true,
    },
    { what: 'cut off', bytes: [2, 1, 0b101, 2, 7, 8, 1, 1], record: [trigger], onlyRead: true },
  ]);

  // A panel is told whole or not at all: with the height missing, the width that was already there
  // is not reported either.
  rows('panel', ledPanelLayoutLayout, [
    {
      what: 'set up',
      bytes: [1, 0, 32, 16, 2],
      record: { enabled: true, panel: { width: 32, height: 16, wiring: 'rtHorizBow' } },
    },
    {
      what: 'cut off',
      bytes: [1, 0, 32],
      record: { enabled: true, panel: undefined },
      onlyRead: true,
    },
  ]);

  const timer = { id: 4, time: 3600, action: 1, repeat: [64, 1], enabled: true, portActions: [] };
  // The repeat byte 0x41 is split into its bits, highest first, as 64 and 1. The time 0x0e, 0x10
  // is 14 * 256 + 16 = 3600.
  const timerBytes = [4, 1, 1, 0x41, 0, 0x0e, 0x10];
  // Once a list of ports follows, even an empty one, the action of the timer itself reads as 0.
  // Without the list it keeps its own action. Ports that are cut off are dropped, but a timer that
  // lacks part of its first seven bytes throws.
  rows('timer', timingLayout, [
    { what: 'for the controller', bytes: timerBytes, record: timer },
    {
      what: 'for no port',
      bytes: [...timerBytes, 0],
      record: { ...timer, action: 0 },
      onlyRead: true,
    },
    {
      what: 'for ports, the second cut off',
      bytes: [...timerBytes, 2, 1, 1, 2],
      record: { ...timer, action: 0, portActions: [{ portId: 1, action: 1 }] },
      onlyRead: true,
    },
    { what: 'cut off', bytes: timerBytes.slice(0, 6), record: undefined },
  ]);

  const segment = { id: 5, length: 300, enabled: true, mode: 3, band: 'high', color: RED };
  // The length 1, 0x2c is 300. Colors take three bytes, and reading adds the opaque alpha.
  const segmentBytes = [5, 1, 0x2c, 1, 3, 2, 0xff, 0, 0];
  const matrix = { kind: 'matrix', matrixSize: { width: 32, height: 16 }, wiring: 'rtHorizBow' };
  const matrixMode = {
    mode: 4,
    color: RED,
    colorType: 'gradient',
    secondColor: 0xff0000ff,
    gradientAxis: 'vertical',
    gradient: [{ position: 9, color: RED }],
  };
  const matrixModeBytes = [0, 0, 4, 255, 0, 0, 1, 0, 0, 255, 1, 1, 9, 255, 0, 0];
  // A strip mode that reports no segments gets the default one, so writing it would give more
  // bytes than were read. With two matrix modes announced and the second cut off, the first one
  // stays.
  rows('music', musicConfigLayout, [
    {
      what: 'a mode without segments',
      bytes: [0, 1, 32, 16, 2, 1, 0, 0],
      record: { ...matrix, stripModes: [{ segments: [defaultStripSegment()] }], matrixModes: [] },
      onlyRead: true,
    },
    {
      what: 'a strip and a matrix mode',
      bytes: [0, 1, 32, 16, 2, 1, 1, ...segmentBytes, 1, ...matrixModeBytes],
      record: { ...matrix, stripModes: [{ segments: [segment] }], matrixModes: [matrixMode] },
    },
    {
      what: 'cut off in the matrix modes',
      bytes: [0, 1, 32, 16, 2, 1, 1, ...segmentBytes, 2, ...matrixModeBytes, 0, 0, 4, 255],
      record: { ...matrix, stripModes: [{ segments: [segment] }], matrixModes: [matrixMode] },
      onlyRead: true,
    },
  ]);

  const extra = { lfxDurationInLoop: 30, secondary: RED, tertiaryColor: 0xff010203, gradientId: 6 };
  // The two zeros before the 6 are bytes that the layout skips ahead of gradientId.
  const extraBytes = [30, 255, 0, 0, 1, 2, 3, 0, 0, 6];
  // The count promises two stops but the first already lacks part of its color, so the gradient is
  // empty while the fields before it stay.
  rows('extra light state', extraLightStateLayout, [
    {
      what: 'with a gradient',
      bytes: [...extraBytes, 1, 128, 255, 0, 0],
      record: { ...extra, gradient: [{ position: 128, color: RED }] },
    },
    {
      what: 'cut off in the gradient',
      bytes: [...extraBytes, 2, 128, 255],
      record: { ...extra, gradient: [] },
      onlyRead: true,
    },
  ]);

  const favorite = { favId: 7, lfxMode: { modeType: 'rhythm', modeId: 3 } };
  // One byte is skipped before the count. Then 7, 5, 3 is slot 7 with the mode type rhythm and the
  // number 3.
  rows('favorites', favoritesLayout, [
    { what: 'one', bytes: [0, 1, 7, 5, 3], record: [favorite] },
    { what: 'cut off', bytes: [0, 2, 7, 5, 3, 8, 5], record: [favorite], onlyRead: true },
  ]);
});

test('a remote control tells its zones and which addresses it may give away', () => {
  const zoneSlots = [{ zone: 1, address: 0xc001 }];
  const slots = [1, 1, 0xc0, 1];
  const provisioner = {
    enabled: true,
    parameter: 0,
    duration: 60,
    lowAddress: 256,
    highAddress: 511,
    remaining: 256,
  };
  // The pairs at the end are 1, 0 = 256 for the lowest address, 1, 255 = 511 for the highest and
  // 1, 0 = 256 remaining.
  const whole = [...slots, 2, 0, 0, 60, 1, 0, 1, 255, 1, 0];
  expect(decodeRemoteControlExtra(whole)).toEqual({ zoneSlots, provisioner });
  expect(encodeRemoteControlExtra({ zoneSlots, provisioner })).toEqual(whole);
  // Data that ends right after the slots gives a disabled provisioner with default values, unlike
  // data that breaks off inside it.
  expect(decodeRemoteControlExtra([0])).toMatchObject({
    zoneSlots: [],
    provisioner: { enabled: false, duration: 90 },
  });
  // Nine bytes end in the middle of the provisioner, which is then undefined as a whole; the slots
  // read before it stay.
  expect(decodeRemoteControlExtra(whole.slice(0, 9))).toEqual({
    zoneSlots,
    provisioner: undefined,
  });
  // Two slots are announced and one is there: it is kept, and nothing is read as a provisioner
  // after the gap.
  expect(decodeRemoteControlExtra([2, ...slots.slice(1)])).toEqual({
    zoneSlots,
    provisioner: undefined,
  });
});

test('the log tells of a network with all its fields, also those that are missing', () => {
  // The three zeros are an empty address, no remote access and an empty user id; both empty texts
  // are logged as null.
  const network = decode(networkInfoLayout, new Uint8Array([3, 2, 4, ...bytesOf('Home'), 0, 0, 0]));
  expect(networkInfoText(network)).toBe(
    'connectType: 3, wifiState: WifiState.sta, ssid: Home, ipAddr: null, isRemoteAvailable: false, boundUid: null',
  );
});

/*
 * Runs operations against virtual lights and compares the bytes that arrive, the record afterwards
 * and, where a row names one, the result. The tables hold the rows for each kind of light, and
 * `check` plays one row on a connected controller. The rows of a table share that controller and
 * run from top to bottom, so some of them rely on what earlier ones have left behind. Separate
 * tests cover favorites, the verification code and whether any operation has been left out.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { isChange } from '../../../tests/listenTo';
import {
  quilletNode,
  sceneStrip,
  tarnelStrip,
  voskerMatrix,
} from '../../../virtual/controllers/models';
import type {
  ReceivedCommand,
  VirtualController,
} from '../../../virtual/controllers/VirtualController';
import { BLUE, GREEN } from '../../base/color';
import type { Command } from '../command/Command';
import type { DeviceOperations } from '../operations/DeviceOperations';
import type { LightPlace } from '../operations/LightPlace';
import { getLightsConfigData } from '../operations/lightsConfig';
import { operations as allOperations } from '../operations/operations';
import { severalChannelsOperations } from '../operations/severalChannels';
import { defaultLfx } from '../records/Lfx';
import { defaultLightsConfig } from '../records/LightsConfigData';
import type { DeviceController } from './DeviceController';
import { READ_AFTER_MS } from './SentChanges';
import { home, soon } from './sessionFixture';

/** A Wednesday. */
const now = new Date(2026, 0, 7, 12, 30, 15);

beforeEach(() => {
  // Repeats and readings wait for timers. With fake ones the tests decide when these are due, and
  // needn't wait for them.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

type Name = keyof DeviceOperations;

/** An operation with its arguments, the bytes that reach the controller, and what changes. */
type Row = {
  /**
   * The mapped type makes one tuple for each operation, and the index at its end turns them into a
   * union. So the arguments of a row are checked against the very operation that it names.
   */
  [Operation in Name]: [
    Operation,
    Parameters<DeviceOperations[Operation]>,
    Command,
    number[],
    { lights?: object; lfx?: object; config?: object; device?: object; result?: unknown }?,
    LightPlace?,
  ];
}[Name];

/**
 * The alpha of 0x80 is there to show that it stays behind: packets carry 255, 128, 0, while the
 * record keeps the whole value.
 */
const ORANGE = 0x80ff8000;
const stops = [
  { position: 0, color: 0xffff0000 },
  { position: 100, color: BLUE },
];
/**
 * Kept apart from the defaults, because rows expect just these fields in the record. The four
 * white values differ, so that swapped bytes would show.
 */
const effectValues = {
  modeId: 7,
  brightness: 0.5,
  speed: 3,
  pixelCount: 30,
  solidColor: ORANGE,
  whiteBri: 1,
  coldWhiteBri: 2,
  solidWhiteBri: 3,
  solidColdWhiteBri: 4,
};
const effect = { ...defaultLfx(), ...effectValues };
/**
 * Mode 7 is followed by the brightness, where 0.5 of 255 is rounded up to 128, then speed 3 and 30
 * pixels. The whites 1 and 2 come before the color 255, 128, 0, and the solid whites 3 and 4 after
 * it. The remaining bytes stem from `defaultLfx`.
 */
const effectBytes = [3, 7, 128, 3, 30, 1, 1, 2, 255, 128, 0, 3, 4];
const segment = {
  id: 0,
  length: 300,
  enabled: false,
  mode: 4,
  band: 'high',
  color: GREEN,
} as const;
/**
 * The length of 300 takes two bytes, the high one first: 1 * 256 + 44. Then come 0 for disabled,
 * mode 4, 2 for the high band, and green.
 */
const segmentBytes = [0, 1, 44, 0, 4, 2, 0, 255, 0];
/**
 * The position reaches scene strips only: their row has 127 after the 9, while the row of the
 * other strip goes from 9 straight to the color, and its record ends up without a position.
 */
const diySegment = { pixelCount: 9, position: 127, color: BLUE };
/**
 * On the wire, the time of day in seconds comes first: 12:30:15 is 45,015, or 175 * 256 + 215. The
 * timer's own 27,000 follows later as 105 * 256 + 120, and the repeat flags 64 and 1 are added up
 * to 65.
 */
const timer = { id: 2, time: 27_000, action: 1, repeat: [64, 1], enabled: true, portActions: [] };
const panel = { width: 32, height: 8, wiring: 'rbVertZ' } as const;

/**
 * Brightness is clamped before it is sent and noted: -0.2 becomes 0, and 1.7 becomes 255 in the
 * packet and 1 in the record. A single effect color is brought to full strength, so a blue of 128
 * leaves as 255, but black stays black. Together with a secondary color it goes out unchanged, and
 * a tertiary one that isn't given is filled with zeros.
 */
const lightRows: Row[] = [
  ['turnOnOff', [false], 'turnOnOff', [0], { lights: { isLightOn: false } }],
  ['setLightsBrightness', [0.5], 'setBrightness', [0, 128], { lfx: { brightness: 0.5 } }],
  ['setLightsBrightness', [-0.2], 'setBrightness', [0, 0], { lfx: { brightness: 0 } }],
  [
    'setWhiteLightBrightness',
    [1.7],
    'setBrightness',
    [1, 255],
    { lfx: { whiteLightBrightness: 1 } },
  ],
  [
    'setSolidWhiteBrightness',
    [0.25],
    'setBrightness',
    [2, 64],
    { lfx: { whiteLightBrightness: 0.25 } },
  ],
  [
    'setSolidColor',
    [ORANGE, 0.25],
    'setSolidColor',
    [255, 128, 0, 64],
    { lfx: { solidColor: ORANGE, brightness: 0.25 } },
  ],
  [
    'setSolidColorTemp',
    [55, 200],
    'setSolidColorTemp',
    [55, 200],
    { lfx: { solidWhiteBri: 55, solidColdWhiteBri: 200 } },
  ],
  [
    'setLfxMode',
    ['rhythm', 7],
    'setLfxMode',
    [5, 7],
    { lfx: { modeType: 'rhythm', modeId: 7 }, lights: { lfxLoopMode: 'single' } },
  ],
  ['setPlaylistMode', [7], 'setLfxMode', [10, 7], { lfx: { modeType: 'playlist', modeId: 7 } }],
  ['playPauseLfx', [false], 'playPauseLfx', [0], { lfx: { isPlaying: false } }],
  ['setLfxColor', [0xff000080], 'setLfxColor', [0, 0, 255], { lfx: { color: BLUE } }],
  ['setLfxColor', [0xff000000], 'setLfxColor', [0, 0, 0], { lfx: { color: 0xff000000 } }],
  [
    'setLfxColor',
    [0xff000080, GREEN],
    'setLfxColor',
    [0, 0, 128, 0, 255, 0, 0, 0, 0],
    { lfx: { color: 0xff000080, secondary: GREEN, tertiaryColor: undefined } },
  ],
  ['setLfxColorTemp', [1, 2], 'setLfxColorTemp', [1, 2], { lfx: { whiteBri: 1, coldWhiteBri: 2 } }],
  ['setLfxSpeed', [4], 'setLfxSpeed', [4], { lfx: { speed: 4 } }],
  ['setLfxPixelCount', [44], 'setLfxPixelCount', [44], { lfx: { pixelCount: 44 } }],
  ['setLfxDir', ['backward'], 'setLfxDir', [0], { lfx: { direction: 'backward' } }],
  ['setLfxLoopMode', ['favorite'], 'setLfxLoopMode', [3], { lights: { lfxLoopMode: 'favorite' } }],
  [
    'setLfxLoopMode',
    ['regular', 30],
    'setLfxLoopMode',
    [1, 30],
    { lights: { lfxLoopMode: 'regular', lfxDurationInLoop: 30 } },
  ],
  ['resetLfx', [effect], 'resetLfx', effectBytes, { lfx: effectValues }],
  ['resetLfx', [effect, false], 'resetLfx', [...effectBytes, 0], { lfx: effectValues }],
  [
    'applyLightsConfig',
    [{ ...defaultLightsConfig(), isLightOn: false, lfx: effect }, false],
    'resetLfx',
    [
      [0, 0, 0, 3, 7, 1, 128, 0, 16, 0, 255, 128, 0, 255, 0, 0],
      [0, 0, 0, 0, 0, 0, 0, 3, 30, 1, 0, 0, 0, 0, 3, 4, 1, 2, 0],
    ].flat(),
    { lfx: effect, lights: { isLightOn: false } },
  ],
  [
    'setSoundSource',
    ['phoneMicrophone'],
    'setSoundSource',
    [2],
    { lights: { soundSourceType: 'phoneMicrophone' } },
  ],
  ['setSensitivity', [9], 'setSensitivity', [9], { lfx: { rhythmSensitivity: 9 } }],
  ['sendSpectrum', [[1, 2, 3]], 'sendSpectrum', [1, 2, 3]],
  [
    'setLedColorChannelOrder',
    ['bgr'],
    'setLedColorChannelOrder',
    [5],
    { lights: { colorChannelOrder: 'bgr' } },
  ],
  ['detectLedColorChannel', ['blue'], 'detectLedColorChannel', [0, 0, 255, 0, 0]],
  [
    'setLightsDriverType',
    [10],
    'setLightsDriverType',
    [0, 10],
    { lights: { lightsDriverType: { lightDriverType: 10 } } },
  ],
];

/**
 * Texts are sent as UTF-8 behind their length in bytes, not in characters: "Süd" counts 4, and a
 * password keeps its leading space. An absent value has length 0. A zero at the end of a name
 * isn't sent, though the record keeps it. Sizes of a matrix lose their fractions, so 32.9 goes out
 * as 32. The ports 1 and 4 of a trigger are put together in one byte, 5.
 */
const stripRows: Row[] = [
  ...lightRows,
  [
    'applyEffectPreset',
    [{ isLightOn: true, lfx: effect, soundSource: 'audioPlayer' }],
    'setSoundSource',
    [1],
    { lfx: effectValues, lights: { soundSourceType: 'audioPlayer' } },
  ],
  [
    'setOnOffLfx',
    [3, 2, 300],
    'setOnOffLfx',
    [0, 3, 2, 1, 44],
    { config: { behavior: { onOffLfxLength: 300 } } },
  ],
  [
    'setLfxGradient',
    [stops],
    'setLfxGradient',
    [0, 0, 255, 2, 0, 255, 0, 0, 100, 0, 0, 255],
    { lfx: { diyGradientLfx: { gradientColors: stops } } },
  ],
  [
    'saveDiyLfx',
    [{ modeId: 3, segments: [diySegment] }],
    'saveDiyLfx',
    [3, 9, 0, 0, 255],
    { lfx: { diy: { modeId: 1, segments: [{ ...diySegment, position: undefined }] } } },
  ],
  [
    'setMusicType',
    ['matrix', { width: 32.9, height: 8.2 }, 'ltVertBow'],
    'setMusicType',
    [1, 32, 8, 8],
  ],
  [
    'addStripMusicSegment',
    [1, { ...segment, id: 1 }],
    'addStripMusicSegment',
    [1, 1, ...segmentBytes.slice(1)],
  ],
  ['updateStripMusicSegment', [1, segment], 'updateStripMusicSegment', [1, ...segmentBytes]],
  ['delStripMusicSegment', [1, 0], 'delStripMusicSegment', [1, 1, 1]],
  ['setMatrixMusicMode', [2, 5], 'setMatrixMusicMode', [2, 5]],
  ['setMatrixMusicDotColor', [2, ORANGE], 'setMatrixMusicDotColor', [2, 255, 128, 0]],
  ['setMatrixMusicColColorType', [2, 'solid'], 'setMatrixMusicColColorType', [2, 0]],
  ['setMatrixMusicColColor', [2, BLUE], 'setMatrixMusicColColor', [2, 0, 0, 255]],
  [
    'setMatrixMusicColGradientColor',
    [2, 'vertical', stops],
    'setMatrixMusicColGradientColor',
    [2, 1, 2, 0, 255, 0, 0, 100, 0, 0, 255],
  ],
  [
    'setStartupState',
    ['lightOn'],
    'setStartupState',
    [1],
    { config: { behavior: { powerOnState: 'lightOn' } } },
  ],
  [
    'setWhiteLightCoexistWithRGB',
    [true],
    'setWhiteLightCoexistWithRGB',
    [1],
    { lights: { isWhiteLightCoexistWithRGB: true } },
  ],
  [
    'setFunToggleSwitch',
    ['snapFingers'],
    'setFunToggleSwitch',
    [2],
    { config: { behavior: { soundTrigger: 'snapFingers' } } },
  ],
  [
    'toggleRemoteControl',
    [false],
    'toggleRemoteControl',
    [0],
    { config: { systemInfo: { isRemoteControlEnabled: false } } },
  ],
  [
    'configResetDeviceArgs',
    [true],
    'configResetDeviceArgs',
    [0, 14, 10],
    { config: { systemInfo: { isPowerResetEnabled: true } } },
  ],
  [
    'configResetDeviceArgs',
    [false],
    'configResetDeviceArgs',
    [1, 14, 10],
    { config: { systemInfo: { isPowerResetEnabled: false } } },
  ],
  ['configWelcomeLights', [2], 'configWelcomeLights', [2, 5], { config: { extra: [2, 5] } }],
  ['toggleMasterSlaveHeartbeat', [true], 'toggleMasterSlaveHeartbeat', [1]],
  [
    'setSceneImage',
    [0x102],
    'toggleSceneImage',
    [1, 2],
    { config: { systemInfo: { sceneImageId: 0x102 } } },
  ],
  [
    'saveTimingTask',
    [timer],
    'saveTimingTask',
    [0, 175, 215, 2, 2, 0, 1, 0, 105, 120, 1, 65],
    { config: { timingTasks: [timer] } },
  ],
  ['removeTimingTask', [2], 'removeTimingTask', [2], { config: { timingTasks: [] } }],
  [
    'configTrigger',
    [{ signal: 'brake', ports: [1, 4], action: 'steadyOn', value1: 8, value2: 9 }],
    'configTrigger',
    [3, 5, 3, 8, 9],
    { config: { triggers: [{ signal: 'brake' }] } },
  ],
  [
    'readNetworkInfo',
    [],
    'getNetworkInfo',
    [],
    { config: { networkInfo: { wifiState: 'sta', ipAddr: '10.0.0.20' } } },
  ],
  [
    'configNetwork',
    [{ ssid: 'Süd', password: ' a', uid: undefined }, { timeoutMs: 1000 }],
    'configNetwork',
    [4, 0x53, 0xc3, 0xbc, 0x64, 2, 32, 97, 0],
  ],
  [
    'bindGroup',
    [0x01020381, 0x1122, 'leader'],
    'bindGroup',
    [1, 2, 3, 0x81, 0x11, 0x22, 2],
    { device: { status: { role: 'leader', groupIndex: 1 } } },
  ],
  ['subscribeSubgroup', [1, 224, 'slave'], 'subscribeSubgroup', [0, 0, 0, 1, 0, 224, 1]],
  [
    'saveGroupConfig',
    [
      {
        entries: [{ hardwareAddress: 'A0B1C2D3E4F5', model: 257, address: 3 }],
        subgroups: [{ address: 224, members: [3] }],
      },
    ],
    'saveGroupConfig',
    [1, 0xa0, 0xb1, 0xc2, 0xd3, 0xe4, 0xf5, 1, 1, 0, 3, 1, 0, 224, 1, 0, 3],
  ],
  ['unbindGroup', [1], 'unbindGroup', [0, 0, 0, 1], { device: { status: { role: 'unassigned' } } }],
  ['identify', [true], 'identify', [1], { result: undefined }],
  ['identify', [false], 'identify', [0]],
  ['rename', ['Küche\0'], 'rename', [75, 195, 188, 99, 104, 101], { device: { name: 'Küche\0' } }],
  ['sendRawCommand', ['setLfxSpeed', [1]], 'setLfxSpeed', [1]],
  ['setupAuth', ['1234'], 'setupAuth', [4, 49, 50, 51, 52]],
  ['resetAuth', [{ password: '1234' }, '56'], 'resetAuth', [1, 4, 49, 50, 51, 52, 2, 53, 54]],
  ['resetAuth', [{ password: '56' }], 'resetAuth', [1, 2, 53, 54, 0]],
  ['resetDevice', ['987654'], 'resetDevice', [2, 6, 57, 56, 55, 54, 53, 52]],
];

/**
 * The order of these rows is part of the test. `resetLfx` without a second argument ends in the
 * state that the light has on record: 0 after it was turned off, 1 after it was turned on. In the
 * same way, `single` repeats the duration of 4 that the row before it has set. Clearing the
 * gradient sets its id to 0 but leaves the stops in the record.
 */
const matrixRows: Row[] = [
  ['turnOnOff', [false], 'turnOnOff', [0], { lights: { isLightOn: false } }],
  ['resetLfx', [effect], 'resetLfx', [...effectBytes, 0], { lfx: effectValues }],
  ['turnOnOff', [true], 'turnOnOff', [1], { lights: { isLightOn: true } }],
  ['resetLfx', [effect], 'resetLfx', [...effectBytes, 1], { lfx: effectValues }],
  [
    'setLfxGradient',
    [stops, 3],
    'setLfxGradient',
    [0, 0, 3, 2, 0, 255, 0, 0, 100, 0, 0, 255],
    { lfx: { gradientId: 3, gradient: stops } },
  ],
  [
    'setLfxGradient',
    [[], 0],
    'setLfxGradient',
    [0, 0, 0, 0],
    // It may go back to them.
    { lfx: { gradientId: 0, gradient: stops } },
  ],
  ['setLfxLoopMode', ['rhythm'], 'setLfxLoopMode', [2, 10], { lights: { lfxLoopMode: 'rhythm' } }],
  ['setLfxLoopMode', ['favorite', 4], 'setLfxLoopMode', [3, 4], {}],
  ['setLfxLoopMode', ['single'], 'setLfxLoopMode', [0, 4], { lights: { lfxLoopMode: 'single' } }],
  [
    'setLedPanelLayout',
    [panel],
    'setLedPanelLayout',
    [32, 8, 15],
    { config: { ledPanelLayout: { enabled: true, panel } } },
  ],
  [
    'switchOperatingMode',
    ['artNet'],
    'switchOperatingMode',
    [2],
    { config: { operationMode: 'artNet' } },
  ],
];

/**
 * Has no role and group index 0, so that the leader with index 1 that the `bindGroup` row expects
 * can only come from the operation.
 */
const status = {
  bootMode: false,
  mcuType: undefined,
  role: undefined,
  groupIndex: 0,
  powerKnown: true,
  powerOn: true,
  level: 0,
};

/**
 * Chosen for its edge cases: a scene that occurs twice must stay twice, and the negative order key
 * must survive the way there and back.
 */
const playlist = { id: 2, name: 'Set', orderKey: -2, sceneIds: [1, 1, 4] };
/**
 * After the id come the length of the name and its letters. The order key -2 takes four bytes in
 * two's complement, 255, 255, 255, 254, and the scenes fill the rest without a count.
 */
const playlistBytes = [2, 3, 83, 101, 116, 255, 255, 255, 254, 1, 1, 4];

/**
 * Nodes take brightness in percent, so 0.5 is sent as 50 instead of 128. A playlist has a command
 * of its own, even when it is chosen through `setLfxMode`. `getPlaylistList` finds the playlist
 * only because an earlier row has added it. The start universe 33,024 loses its top bit and is
 * sent as 256, which is also what is read back. A zero inside a scene's name is dropped, and one
 * is put at its end.
 */
const nodeRows: Row[] = [
  ['setLightsBrightness', [0.5], 'setBrightness', [50], { lfx: { brightness: 0.5 } }],
  ['setLfxSpeed', [4], 'setLfxSpeed', [4]],
  ['addPlaylist', [playlist], 'addPlaylist', playlistBytes],
  ['updatePlaylist', [playlist], 'updatePlaylist', playlistBytes],
  ['getPlaylistList', [], 'getPlaylistList', [], { result: [playlist] }],
  ['playPlaylist', [2], 'playPlaylist', [0, 2], { lfx: { modeType: 'playlist', modeId: 2 } }],
  ['setLfxMode', ['playlist', 3], 'playPlaylist', [0, 3], { lfx: { modeId: 3 } }],
  ['setLfxMode', ['recScene', 3], 'setLfxMode', [3], { lfx: { modeType: 'recScene' } }],
  ['removePlaylist', [[2, 3]], 'removePlaylist', [2, 3]],
  ['getRecSceneList', [], 'getRecSceneList', [], { result: [] }],
  ['renameRecScene', [5, 'Fa\0ll'], 'renameRecScene', [5, 70, 97, 108, 108, 0]],
  ['removeRecScene', [[5]], 'removeRecScene', [5]],
  [
    'setArtNetConfig',
    [{ startUniverse: 33_024, channelsPerUniverse: 512, portUniverseCounts: [1, 2] }],
    'setArtNetConfig',
    [1, 0, 2, 0, 1, 2],
  ],
  [
    'getArtNetConfig',
    [],
    'getArtNetConfig',
    [],
    { result: { startUniverse: 256, channelsPerUniverse: 512, portUniverseCounts: [1, 2] } },
  ],
  ['setArtNetPortCounts', [[3, 4]], 'setArtNetConfig', [0, 1, 2, 0, 3, 4]],
  ['getStorageInfo', [], 'getStorageInfo', []],
  ['formattingDisk', [], 'formattingDisk', []],
];

/**
 * Many commands of this family begin with the port, here 1, even if no place is given: turning off
 * is 1, 0 instead of 0. Some, such as `setSensitivity` and `setSolidColorTemp`, go without it, the
 * latter even when the row names a port. An own effect also gets the number of its segments, the 1
 * before 9 and 127.
 */
const sceneRows: Row[] = [
  ['turnOnOff', [false], 'turnOnOff', [1, 0], { lights: { isLightOn: false } }],
  ['setLightsBrightness', [1], 'setBrightness', [1, 0, 255], { lfx: { brightness: 1 } }],
  ['playPauseLfx', [true], 'playPauseLfx', [1, 1]],
  ['setSensitivity', [9], 'setSensitivity', [9], { lfx: { rhythmSensitivity: 9 } }],
  [
    'setWhiteLightBrightness',
    [1],
    'setBrightness',
    [1, 1, 255],
    { lfx: { whiteLightBrightness: 1 } },
  ],
  ['setLfxGradient', [stops.slice(0, 1)], 'setLfxGradient', [1, 0, 0, 255, 1, 0, 255, 0, 0]],
  [
    'saveDiyLfx',
    [{ modeId: 0, segments: [diySegment] }],
    'saveDiyLfx',
    [1, 0, 1, 9, 127, 0, 0, 255],
    { lfx: { diy: { modeId: 0, segments: [diySegment] } } },
  ],
  ['setSolidColorTemp', [1, 2], 'setSolidColorTemp', [1, 2], {}, { ports: 1 }],
];

/**
 * With no place given, `turnOnOff` addresses all ports as 255, while port 4 goes out as 4.
 * `playPauseLfx` has no byte for ports at all. The first row expects nothing of the record,
 * because `check` looks at the default lights.
 */
const carRows: Row[] = [
  ['setLfxLoopMode', ['single'], 'setLfxLoopMode', [4, 0], {}, { ports: 4 }],
  [
    'resetLfx',
    [effect, true],
    'resetLfx',
    [255, ...effectBytes, 1],
    { lfx: effectValues },
    { ports: 255 },
  ],
  ['playPauseLfx', [false], 'playPauseLfx', [0], { lfx: { isPlaying: false } }],
  ['turnOnOff', [false], 'turnOnOff', [255, 0], { lights: { isLightOn: false } }],
];

/**
 * Addresses take two bytes, the high one first, also when they are small: 0x10 becomes 0, 16. The
 * list of zones starts with its length.
 */
const remoteControlRows: Row[] = [
  [
    'assignFrameSyncMaster',
    [0x11223344, 0xc001, 0x10],
    'assignFrameSyncMaster',
    [0x11, 0x22, 0x33, 0x44, 0xc0, 1, 0, 0x10],
  ],
  ['configProvisoner', [0x100, 0x1ff], 'configProvisoner', [1, 0, 0, 90, 1, 0, 1, 255]],
  [
    'configZoneKeyAddrMapping',
    [[{ zone: 3, address: 0xc001 }]],
    'configZoneKeyAddrMapping',
    [1, 3, 0xc0, 1],
  ],
];

/**
 * Plays one row: runs the operation at the row's place, then compares the last change that the
 * light has received, the record and the result. At the end it lets time pass, to see whether the
 * controller is content with what the light reports.
 */
async function check(controller: DeviceController, virtual: VirtualController, row: Row) {
  const [name, args, command, bytes, change = {}, at = {}] = row;
  // Set anew for each row, because the timers of earlier rows move the clock on, and
  // `saveTimingTask` sends the time of day.
  vi.setSystemTime(now);
  // The compiler can't match the arguments of a row with the operation once both are unions, so
  // their types are given up here. The rows themselves have been checked by `Row`.
  const operations = controller.at(at) as unknown as Record<
    Name,
    (...args: unknown[]) => Promise<unknown>
  >;
  const result = await soon(operations[name](...args));
  await vi.advanceTimersByTimeAsync(100);

  // Looks for the last change instead of the last command, as others may have come after it.
  const received = virtual.received.findLast(isChange);
  // Puts the name of the operation in front, so that a failure tells which row of the long tables
  // it belongs to.
  const told = (what?: string | number, args: readonly number[] = []) =>
    `${name}: ${what} ${args.join(' ')}`;
  expect(told(received?.command, received?.args)).toBe(told(command, bytes));
  const { device } = controller;
  const lights = getLightsConfigData(device.config);
  // Only the fields that a row names are compared. If it names none, the empty object matches
  // whatever is there.
  expect([name, lights]).toMatchObject([name, change.lights ?? {}]);
  expect([name, lights.lfx]).toMatchObject([name, change.lfx ?? {}]);
  expect([name, device.config]).toMatchObject([name, change.config ?? {}]);
  expect([name, device]).toMatchObject([name, change.device ?? {}]);
  // Asks for the key and not for its value: `identify` has a row that expects the result to be
  // undefined.
  if ('result' in change) expect([name, result]).toEqual([name, change.result]);

  // What the light tells afterwards contradicts nothing.
  await vi.advanceTimersByTimeAsync(5 * READ_AFTER_MS);
  // But only cars have lights that welcome people.
  if (name === 'configWelcomeLights') return;
  // `indexOf` compares by identity, so the same command sent a second time counts as a new one. If
  // the report had contradicted the record and the controller had repeated the change, the last
  // index would be higher.
  expect([name, virtual.received.indexOf(received as ReceivedCommand)]).toEqual([
    name,
    virtual.received.findLastIndex(isChange),
  ]);
}

/** Smallest and largest packets: 20 and 185 bytes. */
const narrow = { over: ['bluetooth'], mtu: 23 } as const;
/**
 * Bluetooth takes 3 bytes of each packet for itself, so 188 leaves 185, just as 23 leaves 20.
 */
const wide = { over: ['bluetooth'], mtu: 188 } as const;

/** Answers to somebody else, cut packets, and the awaited ones twice and from back to front. */
function disturbed(answer: readonly Uint8Array[]): Uint8Array[] {
  const foreign = [[0x53, 240, 17, 1, 0, 0], [0x53], [], [1, 2, 3, 4, 5, 6, 7]];
  const backwards = answer.toReversed();
  // An answer of the packets a, b, c arrives as c, the foreign ones, c, b, a. So whoever puts it
  // together must go by what the packets say, not by their order or number. `toReversed` makes a
  // copy, and the answer itself keeps its order.
  return [
    ...backwards.slice(0, 1),
    ...foreign.map((bytes) => Uint8Array.from(bytes)),
    ...backwards,
  ];
}

// The same strip and matrix tables run over the network and over the smallest and largest packets.
// So a long command that has to be split must arrive as the same bytes as one that needn't be.
it.each([
  ['strip', 'the network', tarnelStrip, stripRows, {}],
  ['matrix', 'the network', voskerMatrix, matrixRows, {}],
  ['node', 'the network', quilletNode, nodeRows, {}],
  ['strip', 'packets of 20 bytes', tarnelStrip, stripRows, narrow],
  ['strip', 'packets of 185 bytes', tarnelStrip, stripRows, wide],
  ['matrix', 'packets of 20 bytes', voskerMatrix, matrixRows, narrow],
  ['matrix', 'packets of 185 bytes', voskerMatrix, matrixRows, wide],
] as const)(
  'a %s gets every operation byte for byte over %s, and its record shows it',
  async (_, __, make, rows, way) => {
    const virtual = make();
    // The `resetDevice` row sends this very code.
    virtual.memory.verificationCode = '987654';
    const { radio, find } = home();
    const controller = await find(virtual, way);
    const peripheral = radio.peripheralOf(virtual);
    // There is a peripheral only if the light is reached over Bluetooth. Over the network, answers
    // come undisturbed.
    if (peripheral) peripheral.arrange = disturbed;
    controller.device.status = status;
    await soon(controller.connect());
    // One at a time and in order: each row compares the last change received, and later rows build
    // on earlier ones.
    for (const row of rows) await check(controller, virtual, row);
  },
);

it.each([
  ['scene strip', 126, sceneRows],
  ['car light', 257, carRows],
  ['remote control', 44_034, remoteControlRows],
])('a %s gets the operations in the form of its family', async (_, model, rows) => {
  // It is still the virtual strip, only with another model number. This is enough to test the form
  // of the commands, which depends on the family of the model.
  const virtual = tarnelStrip({ model });
  const controller = await home().find(virtual);
  await soon(controller.connect({ opensOnly: true }));
  for (const row of rows) await check(controller, virtual, row);
});

// Compares the record with the strip's own state after each step, and not with fixed values. A
// command that the controller notes under `solidColor` but the strip takes for `color` would show
// at once, and likewise for the two pairs of white.
it('a scene strip keeps what stands still apart from what moves, and so does its record', async () => {
  const strip = sceneStrip();
  const { operations, device } = await home()
    .find(strip, { over: ['bluetooth'] })
    .then((controller) => soon(controller.connect()).then(() => controller));
  // Functions, so that each change starts only after the one before it has been compared. The
  // whites 190, 65 and 65, 190 mirror each other, so mixing up warm and cold or still and moving
  // gives a difference.
  const changes = [
    () => operations.setSolidColor(GREEN, 1),
    () => operations.setLfxColor(BLUE),
    () => operations.setSolidColorTemp(190, 65),
    () => operations.setLfxColorTemp(65, 190),
  ];
  for (const change of changes) {
    await soon(change());
    const { solidColor, color, solidWhiteBri, whiteBri } = getLightsConfigData(strip.config).lfx;
    const real = { solidColor, color, solidWhiteBri, whiteBri };
    expect(getLightsConfigData(device.config).lfx).toMatchObject(real);
  }
});

// Fails with the names of operations that have neither a row nor an entry in `elsewhere`. Whoever
// adds an operation has to add a row, too.
it('leaves no operation out', () => {
  const rows = [stripRows, matrixRows, nodeRows, sceneRows, carRows, remoteControlRows].flat();
  const favorites = ['favoriteLfx', 'updateFavoriteLfxList', 'saveFavoriteEffectList'];
  // Favorites and the verification code need several steps or a pressed button, which a row can't
  // express. They have tests of their own below.
  const elsewhere = [
    ...favorites,
    ...Object.keys(severalChannelsOperations),
    'getVerificationCode',
  ];
  const tested = new Set([...rows.map(([name]) => name as string), ...elsewhere]);
  expect(Object.keys(allOperations).filter((name) => !tested.has(name))).toEqual([]);
});

const rhythm = (modeId: number) => ({ modeType: 'rhythm', modeId }) as const;
const own = (modeId: number) => ({ modeType: 'diy', modeId }) as const;

// A new favorite goes behind the highest slot taken: 21 and 25 lead to 26. Once the last slot is
// in use, 40 on a strip and 20 on a matrix, the lowest gap is filled instead: 21, 22 and 40 lead
// to 23.
it.each([
  ['the first of a strip', tarnelStrip, [], 21],
  ['the next of a strip', tarnelStrip, [21, 25], 26],
  ['a gap of a strip whose last slot is taken', tarnelStrip, [21, 22, 40], 23],
  ['the first of a matrix', voskerMatrix, [], 1],
  ['the next of a matrix', voskerMatrix, [3, 7], 8],
  ['a gap of a matrix whose last slot is taken', voskerMatrix, [2, 20], 1],
])('a new favorite takes %s', async (_, make, taken, slot) => {
  const virtual = make();
  const controller = await home().find(virtual);
  await soon(controller.connect({ opensOnly: true }));
  const lights = getLightsConfigData(controller.device.config);
  // Written straight into the record, from which the free slot is chosen. The virtual light knows
  // nothing of these favorites.
  lights.favLfxModeIds = taken.map((favId) => ({ favId, lfxMode: own(1) }));

  expect(await soon(controller.operations.favoriteLfx(rhythm(5)))).toBe(slot);
  // The slot is followed by the mode, where 5 stands for rhythm, and by its id, which is 5 as
  // well.
  expect(virtual.received.at(-1)?.args).toEqual([slot, 5, 5]);
  expect(lights.favLfxModeIds.at(-1)).toEqual({ favId: slot, lfxMode: rhythm(5) });
});

// A strip keeps two kinds of favorites in one list: own effects from slot 21 on, and others from 0
// on. The new order names only own effects, so the others must be kept without being mentioned.
it('reordering the own effects of a strip loses none of the other favorites', async () => {
  const strip = tarnelStrip();
  const controller = await home().find(strip);
  await soon(controller.connect());
  const { operations, device } = controller;
  // One after the other, because each slot depends on those taken before. They become 21, 22 and
  // 23.
  for (const effect of [own(1), own(2), own(3)]) await soon(operations.favoriteLfx(effect));
  await soon(operations.saveFavoriteEffectList([rhythm(1), rhythm(2)]));
  await soon(operations.updateFavoriteLfxList([23, 21]));
  await vi.advanceTimersByTimeAsync(100);

  expect(strip.received.at(-1)?.args).toEqual([1, 23, 21]);
  const shown = getLightsConfigData(device.config).favLfxModeIds;
  // The others stay in front with 0 and 1. Slot 22 is gone, since the new order doesn't name it.
  expect(shown.map(({ favId }) => favId)).toEqual([0, 1, 23, 21]);
  // Reads everything again, to show that the strip itself holds the same list and not just the
  // record.
  await soon(controller.readConfiguration());
  expect(getLightsConfigData(device.config).favLfxModeIds).toEqual(shown);
});

it('hands out a verification code once somebody presses the button', async () => {
  const strip = tarnelStrip();
  const { operations } = await home()
    .find(strip)
    .then(async (controller) => {
      await soon(controller.connect({ opensOnly: true }));
      return controller;
    });
  const given = new AbortController();
  const abandoned = operations.getVerificationCode({ signal: given.signal });
  // Set up before the abort, so that the rejection finds somebody who handles it. Otherwise the
  // test run would report it as unhandled.
  const left = expect(abandoned).rejects.toThrow('left');
  await vi.advanceTimersByTimeAsync(100);
  given.abort(new Error('left'));
  await left;

  // Asks again after the first request was given up, which must not stand in the way of a new one.
  const code = operations.getVerificationCode({ validSeconds: 180 });
  // A whole minute without a press: the request has to stay open for that long, since people need
  // time to get to the light.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(strip.receivedOf('getVerificationCode').at(-1)?.args).toEqual([1, 180, 0]);
  strip.pressButton();
  const valid = await soon(code);
  expect(valid).toMatch(/^\d{6}$/);
  expect(valid).toBe(strip.memory.verificationCode);
});

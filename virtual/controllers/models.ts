import { BLACK } from '../../app/base/color';
import type { ColorChannelOrder } from '../../app/device/records/ColorChannelOrder';
import {
  type DeviceConfigData,
  defaultDeviceConfig,
} from '../../app/device/records/DeviceConfigData';
import { defaultLightBehavior } from '../../app/device/records/LightBehavior';
import { defaultSystemInfo, type SystemInfo } from '../../app/device/records/SystemInfo';
import { driverOf, notSetUp } from '../wire/drivers';
import { CAR_PLACES, CAR_SUBGROUPS, type CarPlace } from '../wire/numbers';
import type { ControllerFamily } from './ControllerFamily';
import { car } from './families/car';
import { meshRemote, meshScene } from './families/mesh';
import { pcScene, scene } from './families/scene';
import { doubleTarnel, newerTarnel, tarnel } from './families/tarnel';
import { vosker } from './families/vosker';
import { type ControllerOptions, makeController } from './makeController';
import type { VirtualController } from './VirtualController';

export { melkarPair } from './families/melkar';
export { pirrelLight } from './families/pirrel';
export { carChannels } from './families/qmsck';
export { quilletNode } from './families/quillet';
export { sennikLight } from './families/sennik';

/** How strips are driven that have colors and no white. */
const COLORED_PIXELS = 6;

/** How lamps are driven that have one color at a time. */
const DIMMED_COLORS = 5;

/** Which processors there are is the maker's own list. These take firmware over the radio ... */
const RADIO_PROCESSOR = 1;
/** ... and these over the network. */
const NETWORK_PROCESSOR = 0;
const MATRIX_PROCESSOR = 12;

/** What a controller with colors has said of them before anyone has changed them. */
function coloredConfig(): DeviceConfigData {
  const config = defaultDeviceConfig();
  for (const { lfx } of config.ports.values()) {
    Object.assign(lfx, { secondary: BLACK, tertiaryColor: BLACK, gradientId: 0, gradient: [] });
  }
  return config;
}

function systemInfo(version: number, versionName: string, mcuType: number): SystemInfo {
  return {
    ...defaultSystemInfo(),
    mcuList: [{ id: 0, versionCode: version, versionName, mcuType }],
    customCode: '000000000000',
    isPowerResetEnabled: true,
  };
}

export interface StripOptions extends ControllerOptions {
  model?: number;
  lightDriverType?: number;
  colorChannelOrder?: ColorChannelOrder;
  pixelCount?: number;
  /** The processor that its firmware is for. */
  mcuType?: number;
}

/** Colored pixels, if nothing else is said. */
function stripConfig({
  lightDriverType = COLORED_PIXELS,
  colorChannelOrder = 'rgb',
  pixelCount = 60,
}: StripOptions): DeviceConfigData {
  const config = coloredConfig();
  for (const port of config.ports.values()) {
    port.lightsDriverType = driverOf(lightDriverType) ?? port.lightsDriverType;
    port.changeLightsDriverTypeEnabled = true;
    port.colorChannelOrder = colorChannelOrder;
    port.lfx.pixelCount = pixelCount;
    // A strip that is told to drive white shows that at once.
    port.lfx.whiteLightBrightness = 1;
  }
  return config;
}

export function tarnelStrip(options: StripOptions = {}): VirtualController {
  const { lightDriverType = COLORED_PIXELS, model = 78, mcuType = NETWORK_PROCESSOR } = options;
  const hasWhite = lightDriverType !== COLORED_PIXELS;
  const controller = makeController(model, hasWhite ? newerTarnel : tarnel, options);
  controller.config = {
    ...stripConfig(options),
    version: 312,
    versionName: 'V3.1.2',
    behavior: { ...defaultLightBehavior(), hasFavorites: true },
    extra: [0, 1],
    systemInfo: systemInfo(312, 'V3.1.2', mcuType),
  };
  return controller;
}

/** Two strips on one controller, wired in ways of their own. */
export function doubleStrip(options: StripOptions = {}): VirtualController {
  const controller = makeController(149, doubleTarnel, options);
  controller.config = { ...tarnelStrip(options).config, extra: [0, 0, 0x20, 1, 2, 30, 1, 2, 30] };
  return controller;
}

/** As it comes out of its box. */
export function unpackedStrip(options: StripOptions = {}, make = tarnelStrip): VirtualController {
  const strip = make(options);
  for (const port of strip.config.ports.values()) port.lightsDriverType = notSetUp;
  return strip;
}

/** The same with warm and cold white beside the colors. */
export function whiteStrip(options: StripOptions = {}): VirtualController {
  return tarnelStrip({ lightDriverType: 14, colorChannelOrder: 'grbcw', ...options });
}

/** One channel of white and nothing else, as in a desk lamp. */
export function whiteLamp(options: StripOptions = {}): VirtualController {
  const lamp = tarnelStrip({ lightDriverType: 1, ...options });
  for (const { lfx } of lamp.config.ports.values()) {
    Object.assign(lfx, { modeType: 'regularW', whiteLightBrightness: 0.8 });
  }
  return lamp;
}

/** A strip that is reached over Bluetooth LE only. */
export function sceneStrip(options: StripOptions = {}): VirtualController {
  const strip = makeSceneStrip(126, scene, options);
  if (strip.config.systemInfo) strip.config.systemInfo.sceneImageFlag = true;
  return strip;
}

/** A strip that stands behind a screen, and can follow what the PC shows. */
export function pcStrip(options: StripOptions = {}): VirtualController {
  return makeSceneStrip(134, pcScene, options);
}

/** A strip of a mesh. */
export function meshStrip(options: StripOptions = {}): VirtualController {
  return makeSceneStrip(177, meshScene, options);
}

/** A remote control with six zones, each for a light or a group of the mesh. */
export function meshRemoteControl(options: ControllerOptions = {}): VirtualController {
  return makeController(44034, meshRemote, options);
}

function makeSceneStrip(model: number, family: ControllerFamily, options: StripOptions) {
  const controller = makeController(options.model ?? model, family, options);
  controller.config = {
    ...stripConfig(options),
    version: 121,
    versionName: 'V1.2.1',
    systemInfo: systemInfo(121, 'V1.2.1', options.mcuType ?? RADIO_PROCESSOR),
  };
  return controller;
}

/** The model that hears what the car signals. */
const BELOW_CARS = 258;

/** Two lamps of a car on one controller, which no other one leads: inside the car, or below it. */
export function carLamp({ model = 257, ...options }: StripOptions = {}): VirtualController {
  const lamp = makeController(model, car, options);
  const dimmed = stripConfig({ ...options, lightDriverType: DIMMED_COLORS });
  lamp.config = {
    ...stripConfig(options),
    version: 104,
    versionName: 'V1.0.4',
    systemInfo: systemInfo(104, 'V1.0.4', options.mcuType ?? RADIO_PROCESSOR),
  };
  for (const lights of dimmed.ports.values()) lamp.config.ports.set(2, lights);
  if (model === BELOW_CARS) {
    const trigger = { action: 'flash', value1: 60, value2: 0 } as const;
    lamp.config.triggers = [
      { ...trigger, signal: 'leftTurn', ports: [1, 2] },
      { ...trigger, signal: 'rightTurn', ports: [1, 2] },
      { ...trigger, signal: 'brake', ports: [1], action: 'steadyOn' },
      { ...trigger, signal: 'astern', ports: [] },
    ];
  }
  return lamp;
}

/** A microphone that hears for the lamps of a car, and has none itself. */
export function carMicrophone(options: ControllerOptions = {}): VirtualController {
  const microphone = makeController(44_033, car, options);
  microphone.config.ports = new Map();
  return microphone;
}

export interface CarOptions extends ControllerOptions {
  /** Where in the car its controllers are, beside the leader in the middle. */
  places?: readonly Exclude<CarPlace, 'console'>[];
}

/** All lamps of a car: the leader passes on what is for the others. */
export function carSet({ places = ['doorLF', 'doorRF', 'chassis'], ...options }: CarOptions = {}) {
  const leader = carLamp(options);
  const groupId = 0x01020304;
  const subgroups = [...CAR_SUBGROUPS].flatMap(([address, heardAt]) => {
    const members = places.filter((place) => heardAt.includes(place));
    return members.length > 0 ? [{ address, members: members.map((it) => CAR_PLACES[it]) }] : [];
  });
  leader.memory.group = { groupId, address: CAR_PLACES.console, role: 'leader' };
  for (const place of places) {
    const address = CAR_PLACES[place];
    const mac = `${leader.mac.slice(2)}${address.toString(16).padStart(2, '0')}`;
    const member = carLamp({ name: place, mac, model: place === 'chassis' ? BELOW_CARS : 257 });
    member.memory.group = { groupId, address, role: 'slave' };
    member.memory.subgroups = subgroups
      .filter(({ members }) => members.includes(address))
      .map((subgroup) => ({ groupId, address: subgroup.address, role: 'slave' }));
    leader.members.set(address, member);
  }
  leader.config.compoundDevice = {
    groupId,
    leaderAddress: CAR_PLACES.console,
    currentAddress: CAR_PLACES.console,
    currentPort: 1,
    entries: [...leader.members].map(([address, { mac, model }]) => ({
      hardwareAddress: mac,
      model,
      address,
    })),
    subgroups,
    isHeartbeatOn: true,
  };
  return leader;
}

export interface MatrixOptions extends ControllerOptions {
  width?: number;
  height?: number;
}

export function voskerMatrix({ width = 32, height = 16, ...options }: MatrixOptions = {}) {
  const controller = makeController(158, vosker, options);
  controller.config = {
    ...coloredConfig(),
    version: 108,
    versionName: 'V1.0.8',
    systemInfo: systemInfo(108, 'V1.0.8', MATRIX_PROCESSOR),
    ledPanelLayout: { enabled: true, panel: { width, height, wiring: 'ltHorizBow' } },
  };
  // All that it is sent frame by frame is for its one panel.
  const universes = Math.ceil((width * height * 3) / 512);
  Object.assign(controller.memory.artNet, { portUniverseCounts: [universes] });
  return controller;
}

/** What new controllers are tried on. */
export function testBoard(options: ControllerOptions = {}): VirtualController {
  const board = makeController(6, vosker, options);
  board.config = voskerMatrix().config;
  return board;
}

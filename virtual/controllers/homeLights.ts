/*
 * Sets up a household of virtual lights, each already in a state worth showing, and tells by which
 * connections each can be reached. Small functions make a controller from a model, then write
 * straight to its config or memory, without sending it commands. The list joins them with sets of
 * several lights, such as a mesh and the lamps for a car. A new set of controllers is made at each
 * call, so changes to one list do not show in another.
 */
import { ByteWriter } from '../../app/base/ByteWriter';
import { argb } from '../../app/base/color';
import type { KeptScene } from './ControllerMemory';
import {
  carChannels,
  carLamp,
  carMicrophone,
  carSet,
  melkarPair,
  meshRemoteControl,
  meshStrip,
  pcStrip,
  pirrelLight,
  quilletNode,
  sceneStrip,
  sennikLight,
  tarnelStrip,
  unpackedStrip,
  voskerMatrix,
  whiteStrip,
} from './models';
import type { ConnectionKind, VirtualController } from './VirtualController';

/**
 * One bit for each of the seven days; together they make 127.
 */
const everyDay = [64, 1, 2, 4, 8, 16, 32];
const MINUTE = 60;
/**
 * Times of day are counted in seconds from midnight, so an hour is 3600.
 */
const HOUR = 60 * MINUTE;

const RAINBOW_WAVE = 5;
const YELLOW_FIRE = 9;
const BLUE_METEOR = 24;

/**
 * A light together with the ways it can be reached. The same light may be listed over several
 * connections, and then it is one controller with one state behind them.
 */
export interface HomeLight {
  light: VirtualController;
  over: readonly ConnectionKind[];
  /** Name of its model, if it comes right out of its box and knows no network. */
  unpacked?: string;
}

/** The lights of a home that people live in: each shows something, and some are set up already. */
export function homeLights(): HomeLight[] {
  return [
    { light: livingRoomShelf(), over: ['lan'] },
    { light: kitchenCounter(), over: ['lan', 'bluetooth'] },
    { light: studyWall(), over: ['lan', 'bluetooth'] },
    { light: balcony(), over: ['lan'] },
    { light: bedroom(), over: ['bluetooth'] },
    { light: hallway(), over: ['bluetooth'] },
    { light: deskEdge(), over: ['bluetooth'] },
    { light: porch(), over: ['bluetooth'] },
    { light: readingLamp(), over: ['bluetooth'] },
    { light: van(), over: ['bluetooth'] },
    { light: roadster(), over: ['bluetooth'] },
    ...newCarLamps().map((light) => ({ light, over: ['bluetooth'] as const })),
    ...terrace().map((light) => ({ light, over: ['mesh' as const] })),
    { light: cabin(), over: ['remote'] },
    { light: newStrip(), over: ['bluetooth'], unpacked: 'WEMBREL' },
    { light: newNode(), over: ['bluetooth'], unpacked: 'QUILLET' },
  ];
}

function livingRoomShelf(): VirtualController {
  const shelf = tarnelStrip({ name: 'Living room shelf', mac: 'A0B0C0110001' });
  const { config } = shelf;
  for (const port of config.ports.values()) {
    Object.assign(port.lfx, { modeType: 'regular', modeId: RAINBOW_WAVE, speed: 6 });
    port.lfx.brightness = 0.8;
    // The place in the list becomes the favId, so the effect that is playing, RAINBOW_WAVE, is
    // also favorite 0.
    port.favLfxModeIds = [RAINBOW_WAVE, YELLOW_FIRE, BLUE_METEOR].map((modeId, favId) => ({
      favId,
      lfxMode: { modeType: 'regular', modeId },
    }));
  }
  // What both timers have in common. The spread copies references only, so they share one repeat
  // array and one portActions array; changing either in place would change both timers.
  const timer = { repeat: everyDay, enabled: true, portActions: [] };
  // The first is due at 18 * 3600 + 30 * 60 = 66600 with action 1, the second at 23 * 3600 = 82800
  // with action 0.
  config.timingTasks = [
    { ...timer, id: 0, time: 18 * HOUR + 30 * MINUTE, action: 1 },
    { ...timer, id: 1, time: 23 * HOUR, action: 0 },
  ];
  return shelf;
}

function kitchenCounter(): VirtualController {
  const counter = whiteStrip({ name: 'Kitchen counter', mac: 'A0B0C0110002', pixelCount: 90 });
  for (const { lfx } of counter.config.ports.values()) {
    lfx.modeType = 'solidColorW';
    // The two whites are given as bytes, here 55 + 200 = 255, while the overall brightness below
    // is a fraction.
    lfx.solidWhiteBri = 55;
    lfx.solidColdWhiteBri = 200;
    lfx.whiteLightBrightness = 0.8;
  }
  return counter;
}

function studyWall(): VirtualController {
  const wall = voskerMatrix({ name: 'Study wall', mac: 'A0B0C0110003' });
  for (const { lfx } of wall.config.ports.values()) {
    Object.assign(lfx, { modeType: 'regular', modeId: 8, color: argb(64, 160, 255) });
  }
  return wall;
}

function balcony(): VirtualController {
  const node = quilletNode({ name: 'Balcony', mac: 'A0B0C0110004' });
  const { memory, config } = node;
  // Numbers start at 1, so the scenes are 1, 2 and 3. The playlist and the modeId below refer to
  // these numbers and have to be changed along with the list.
  memory.scenes = ['Harbour evening', 'Northern lights', 'Candles'].map((name, index) =>
    recordedScene(index + 1, name),
  );
  // A scene may occur more than once: this playlist has four entries but uses three scenes.
  memory.playlists = [{ id: 1, name: 'Summer night', createdAt: 1, sceneIds: [1, 1, 2, 3] }];
  // A new node is already in the mode for recorded scenes, at number 0, so setting the number is
  // enough to show scene 2.
  for (const { lfx } of config.ports.values()) lfx.modeId = 2;
  return node;
}

function bedroom(): VirtualController {
  const strip = sceneStrip({ name: 'Bedroom', mac: 'A0B0C0110005' });
  for (const { lfx } of strip.config.ports.values()) {
    Object.assign(lfx, { modeType: 'solidColor', solidColor: argb(255, 120, 40), brightness: 0.4 });
  }
  return strip;
}

function deskEdge(): VirtualController {
  const strip = pcStrip({ name: 'Desk edge', mac: 'A0B0C0110007', pixelCount: 48 });
  for (const { lfx } of strip.config.ports.values()) {
    Object.assign(lfx, { modeType: 'regular', modeId: 4, brightness: 0.6 });
  }
  return strip;
}

function hallway(): VirtualController {
  const light = sennikLight({ name: 'Hallway', mac: 'A0B0C0110006' });
  for (const { lfx } of light.config.ports.values()) {
    Object.assign(lfx, { modeType: 'solidColor', solidColor: argb(255, 200, 90), brightness: 0.7 });
  }
  return light;
}

function porch(): VirtualController {
  const pair = melkarPair({ name: 'Porch', mac: 'A0B0C0110008' });
  // A Map gives its values in the order they were put in, so the first port is taken as the left
  // one. Each is checked before use, because destructuring gives undefined for a port that is not
  // there.
  const [left, right] = pair.config.ports.values();
  if (left) Object.assign(left.lfx, { modeType: 'solidColor', solidColor: argb(255, 170, 60) });
  if (right) Object.assign(right.lfx, { modeType: 'regular', modeId: 7, pixelCount: 40 });
  return pair;
}

function readingLamp(): VirtualController {
  const lamp = pirrelLight({ name: 'Reading lamp', mac: 'A0B0C0110009', model: 10 });
  for (const { lfx } of lamp.config.ports.values()) {
    Object.assign(lfx, {
      modeType: 'solidColor',
      solidColor: argb(255, 220, 160),
      brightness: 0.5,
      whiteLightBrightness: 0.6,
    });
  }
  return lamp;
}

function van(): VirtualController {
  // No count is given, so this gets the default of four channels.
  const channels = carChannels({ name: 'Camper van', mac: 'A0B0C011000A' });
  for (const [port, lights] of channels.config.ports) {
    // Ports 1 to 3 are on, and those from 4 up are off, so that the channels do not all look the
    // same. The effect is set on each of them, lit or not.
    lights.isLightOn = port < 4;
    Object.assign(lights.lfx, { modeType: 'regular', modeId: 16, pixelCount: 120 });
  }
  return channels;
}

/** Far from home: only the cloud reaches it. */
function cabin(): VirtualController {
  const strip = tarnelStrip({ name: 'Cabin', mac: 'A0B0C011000E' });
  for (const { lfx } of strip.config.ports.values()) {
    Object.assign(lfx, { modeType: 'solidColor', solidColor: argb(255, 150, 50), brightness: 0.5 });
  }
  return strip;
}

/** Strips that are further apart than a radio reaches, and what switches them from the sofa. */
function terrace(): VirtualController[] {
  // The index is the last digit of the mac, which keeps the three apart. This works for up to ten
  // strips, as an eleventh would make the mac one digit longer.
  const strips = ['Terrace', 'Hedge', 'Pergola'].map((name, index) =>
    meshStrip({ name, mac: `A0B0C011002${index}`, pixelCount: 90 }),
  );
  for (const strip of strips) {
    for (const { lfx } of strip.config.ports.values()) {
      Object.assign(lfx, {
        modeType: 'solidColor',
        solidColor: argb(255, 180, 70),
        brightness: 0.6,
      });
    }
  }
  // The remote control is added after the loop, so the light settings above reach the strips
  // alone.
  return [...strips, meshRemoteControl({ name: 'Mesh RC', mac: 'A0B0C0110030' })];
}

/** A strip as it comes out of its box: it bears the name of its model, and nobody has told it what hangs on it. */
function newStrip(): VirtualController {
  return unpackedStrip({ name: 'WEMBREL', mac: 'A0B0C011000B' });
}

function newNode(): VirtualController {
  // Nothing is set beyond the name and mac, so it stays as quilletNode makes it: recorded scene 0
  // and no scenes or playlists added here.
  return quilletNode({ name: 'QUILLET', mac: 'A0B0C011000C' });
}

/** Enough for another car: four go inside, one below it, and a microphone. */
function newCarLamps(): VirtualController[] {
  // The number ends the mac and so tells these lamps apart, as they all bear the same name.
  const inside = [1, 2, 3, 4].map((number) =>
    carLamp({ name: 'BRANTEL', mac: `A0B0C011010${number}` }),
  );
  return [
    ...inside,
    carLamp({ name: 'DORVIK', mac: 'A0B0C0110105', model: 258 }),
    carMicrophone({ name: 'TAV-MIC', mac: 'A0B0C0110106' }),
  ];
}

function roadster(): VirtualController {
  const car = carSet({
    name: 'Roadster',
    mac: 'A0B0C011000D',
  });
  // The set consists of controllers with their own config, so names and colors are given to each
  // member and not to the set. Model 258 gets a different name from the rest, matching the names
  // that newCarLamps uses.
  for (const member of car.members.values()) {
    member.name = member.model === 258 ? 'DORVIK' : 'BRANTEL';
    for (const { lfx } of member.config.ports.values()) {
      Object.assign(lfx, { modeType: 'solidColor', solidColor: argb(0, 120, 255) });
    }
  }
  return car;
}

/**
 * 300 frames at 30 a second make a recording of ten seconds.
 */
const FRAME_COUNT = 300;
const FRAME_RATE = 30;
/**
 * One entry for each of eight ports; four are in use, with 420 pixels between them, and the others
 * count 0.
 */
const pixelsOfPorts = [150, 150, 60, 60, 0, 0, 0, 0];

/** Only what a list of scenes tells of a recording; nobody asks a controller for its frames. */
function recordedScene(id: number, name: string): KeptScene {
  // Eleven zero bytes, two for the number of frames, one for the rate and one more make 15. Eight
  // pixel counts of two bytes add 16, and the closing zero brings the header to 32 bytes. The
  // order of these calls is the layout itself.
  const header = new ByteWriter().bytes(new Uint8Array(11)).u16(FRAME_COUNT).u8(FRAME_RATE).u8(6);
  for (const count of pixelsOfPorts) header.u16(count);
  // The id also serves as createdAt, so the scenes keep the same order at every start without
  // needing a clock.
  return { id, name, createdAt: id, data: header.u8(0).toBytes() };
}

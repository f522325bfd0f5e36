import { homeLights } from '../../virtual/controllers/homeLights';
import * as models from '../../virtual/controllers/models';
import type { VirtualController } from '../../virtual/controllers/VirtualController';

type Make = (name: string) => VirtualController;

export interface Kind {
  /** Not for lights of a mesh and the one far away: they stand in the virtual home already. */
  make?: Make;
  /** Where it differs: a group may have lights of other kinds, too. */
  makeOther?: Make;
  /** Several phones can speak with it at once. */
  isLan?: boolean;
  /** Those of one account can, too. */
  isOfAccount?: boolean;
  canGroup?: boolean;
  /** Numbers and kinds of those that its user has made. */
  favorites?: { first: number; modeType: 'diy' | 'regular' };
  /** The light keeps a gradient that somebody has drawn, and tells no other phone. */
  hidesGradient?: boolean;
}

const usedCar: Make = (name) => {
  const car = models.carSet({ name });
  car.tellsUsedLampsOnly = true;
  return car;
};

/** All virtual cars are one set: of two, each would hear what is for the other. */
const aStrip: Make = (name) => models.sceneStrip({ name });

/** With scenes, and a playlist of them. */
const usedNode: Make = (name) => {
  const node = models.quilletNode({ name });
  const used = homeLights().find(({ light }) => light.memory.playlists.length > 0);
  const { scenes, playlists } = used?.light.memory ?? node.memory;
  Object.assign(node.memory, { scenes, playlists });
  return node;
};

/** A light for each family and page, and those that have something no other has. */
export const kinds = {
  strip: {
    make: (name) => models.tarnelStrip({ name }),
    isLan: true,
    canGroup: true,
    favorites: { first: 21, modeType: 'diy' },
    hidesGradient: true,
  },
  white: { make: (name) => models.whiteStrip({ name }), isLan: true, canGroup: true },
  mixed: {
    make: (name) => models.tarnelStrip({ name }),
    makeOther: (name) => models.whiteStrip({ name }),
    isLan: true,
    canGroup: true,
    hidesGradient: true,
  },
  whiteLamp: { make: (name) => models.whiteLamp({ name }), isLan: true, canGroup: true },
  motor: {
    make: (name) => models.tarnelStrip({ name, model: 144, lightDriverType: 10 }),
    canGroup: true,
  },
  double: { make: (name) => models.doubleStrip({ name }), canGroup: true },
  scene: {
    make: (name) => models.sceneStrip({ name }),
    canGroup: true,
    favorites: { first: 1, modeType: 'regular' },
  },
  pc: { make: (name) => models.pcStrip({ name }), canGroup: true },
  sennik: { make: (name) => models.sennikLight({ name, model: 23 }), canGroup: true },
  wallLight: { make: (name) => models.sennikLight({ name, model: 25 }) },
  pirrel: { make: (name) => models.pirrelLight({ name }), canGroup: true },
  laterPirrel: { make: (name) => models.pirrelLight({ name, model: 10 }), canGroup: true },
  melkar: { make: (name) => models.melkarPair({ name }) },
  channels: { make: (name) => models.carChannels({ name }) },
  car: { make: (name) => models.carSet({ name }), makeOther: aStrip },
  usedCar: { make: usedCar, makeOther: aStrip },
  matrix: {
    make: (name) => models.voskerMatrix({ name }),
    isLan: true,
    canGroup: true,
    favorites: { first: 1, modeType: 'regular' },
  },
  mesh: {
    canGroup: true,
    isOfAccount: true,
    favorites: { first: 1, modeType: 'regular' },
  },
  /** Through the cloud. */
  far: { isOfAccount: true },
  node: { make: usedNode, isLan: true },
} satisfies Record<string, Kind>;

export type KindName = keyof typeof kinds;

export const kindOf = (name: KindName): Kind => kinds[name];

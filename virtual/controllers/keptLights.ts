import { integer, type JsonReader, listOf, map, optional, record, text } from '../../app/base/json';
import type { DeviceConfigData } from '../../app/device/records/DeviceConfigData';
import type { Lfx } from '../../app/device/records/Lfx';
import type { LightsConfigData } from '../../app/device/records/LightsConfigData';
import { setVersion } from '../firmware/install';
import type { ControllerMemory } from './ControllerMemory';
import type { VirtualController } from './VirtualController';

type KeptPort = Pick<LightsConfigData, 'isLightOn' | 'lfx' | 'lfxLoopMode' | 'favLfxModeIds'> &
  // What hangs on it, which only those know that have been set up.
  Partial<Pick<LightsConfigData, 'lightsDriverType' | 'colorChannelOrder'>>;

/** A light's place among those of a car, and whom it leads there. */
type KeptSet = Pick<ControllerMemory, 'group' | 'subgroups'> &
  Pick<DeviceConfigData, 'compoundDevice'>;

interface KeptLight {
  name: string;
  /** The version of its firmware, which differs from the first one after an update. */
  version?: number;
  /** It has been told a Wi-Fi network. */
  isInWifi?: boolean;
  ports: [number, KeptPort][];
  set?: KeptSet;
  /** Its place in a mesh, and what a remote control knows of others there. */
  mesh?: Pick<ControllerMemory, 'mesh' | 'zones' | 'allotment'>;
  /** What they looked like. */
  favorites?: [number, Partial<Lfx>][];
}

const NUMBERS_SINCE = 1000;

/** By their hardware addresses. */
export type KeptLights = Record<string, KeptLight>;

const numbered = <Part>(read: JsonReader<Part>) =>
  listOf((json): [number, Part] => {
    const [number, part] = listOf((value) => value)(json);
    return [integer(number), read(part)];
  });

const checkLight = record({
  name: text,
  version: optional(integer),
  ports: numbered(
    record({
      lfx: map,
      favLfxModeIds: listOf(map),
      lightsDriverType: optional(map),
    }),
  ),
  set: optional(
    record({ group: optional(map), subgroups: listOf(map), compoundDevice: optional(map) }),
  ),
  mesh: optional(
    record({ mesh: optional(map), zones: numbered(integer), allotment: optional(map) }),
  ),
  favorites: optional(numbered(map)),
});

/** Only looks whether all parts are there: this home itself has written them. */
export const readKeptLights: JsonReader<KeptLights> = (json) => {
  for (const light of Object.values(map(json))) checkLight(light);
  return json as KeptLights;
};

/** What real lights don't forget without power either: their names, firmware and what they show. */
export function keepLights(lights: readonly VirtualController[]): KeptLights {
  return Object.fromEntries(
    lights.map(({ mac, name, config, memory }) => [
      mac,
      {
        name,
        version: config.version,
        isInWifi: memory.isInWifi,
        ports: [...config.ports].map(([bit, port]): [number, KeptPort] => {
          const { isLightOn, lfx, lfxLoopMode, favLfxModeIds } = port;
          const { lightsDriverType, colorChannelOrder } = port;
          const wiring = { lightsDriverType, colorChannelOrder };
          return [bit, { isLightOn, lfx, lfxLoopMode, favLfxModeIds, ...wiring }];
        }),
        set: {
          group: memory.group,
          subgroups: memory.subgroups,
          compoundDevice: config.compoundDevice,
        },
        mesh: { mesh: memory.mesh, zones: memory.zones, allotment: memory.allotment },
        favorites: [...memory.favorites],
      },
    ]),
  );
}

export function remindLights(lights: readonly VirtualController[], kept: KeptLights): void {
  for (const light of lights) {
    const known = kept[light.mac];
    if (!known) continue;
    light.name = known.name;
    light.memory.isInWifi = known.isInWifi ?? false;
    const { version = light.config.version } = known;
    if (version !== light.config.version) setVersion(light, version);
    for (const [bit, { lfx, ...rest }] of known.ports) {
      const port = light.config.ports.get(bit);
      if (port) Object.assign(port, rest, { lfx: { ...port.lfx, ...lfx } });
    }
    if (known.set) {
      const { group, subgroups, compoundDevice } = inTodaysWords(known.set);
      Object.assign(light.memory, { group, subgroups });
      light.config.compoundDevice = compoundDevice;
    }
    Object.assign(light.memory, known.mesh);
    // The light may have used more numbers since this was written, and others don't listen to one twice.
    if (light.memory.mesh) light.memory.mesh.number += NUMBERS_SINCE;
    for (const [slot, look] of known.favorites ?? []) light.memory.favorites.set(slot, look);
  }
}

/** Homes that were kept earlier call the leader of a set its host. */
function inTodaysWords(set: KeptSet): KeptSet {
  const text = JSON.stringify(set);
  return JSON.parse(
    text
      .replaceAll('"hostAddress":', '"leaderAddress":')
      .replaceAll('"role":"host"', '"role":"leader"'),
  );
}

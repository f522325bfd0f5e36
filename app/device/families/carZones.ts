import { ALL_PORTS, type LightPlace } from '../operations/LightPlace';
import { ALL_SUB_DEVICES, subDevicePort } from '../protocol';
import type { CompoundDeviceConfig } from '../records/CompoundDeviceConfig';
import { type DeviceConfigData, isAnyLit, singleLights } from '../records/DeviceConfigData';
import type { LightsConfigData } from '../records/LightsConfigData';
import type { ReportedConfig, ReportedLights } from '../records/ReportedConfig';

/** Lamps of a car that are lit together, and where in the set the leader passes on what is for them. */
export const carLightZones = {
  console: { subDevice: 5, ports: 1 },
  footsocket: { subDevice: 5, ports: 2 },
  door: { subDevice: 224, ports: 1 },
  storage: { subDevice: 224, ports: 2 },
  chassis: { subDevice: 225, ports: 1 },
  wheel: { subDevice: 225, ports: 2 },
  all: { subDevice: ALL_SUB_DEVICES, ports: ALL_PORTS },
  colorful: { subDevice: ALL_SUB_DEVICES, ports: 1 },
  sevenColored: { subDevice: ALL_SUB_DEVICES, ports: 2 },
} as const;

export type CarLightZone = keyof typeof carLightZones;

const zones = Object.keys(carLightZones) as CarLightZone[];

/** Lamps that are lit by themselves; the others are several of them at once. */
export type CarLamp = Exclude<CarLightZone, 'all' | 'colorful' | 'sevenColored'>;

export const isSingleLamp = (zone: CarLightZone): zone is CarLamp =>
  carLightZones[zone].subDevice !== ALL_SUB_DEVICES;

const lampNames: Readonly<Record<CarLamp, string>> = {
  console: 'consoleLamp',
  footsocket: 'footwellLamp',
  door: 'doorLamp',
  storage: 'storageLamp',
  chassis: 'chassis',
  wheel: 'wheels',
};

const zoneAt = ({ subDevice, ports }: LightPlace): CarLightZone | undefined =>
  zones.find(
    (zone) => carLightZones[zone].subDevice === subDevice && carLightZones[zone].ports === ports,
  );

/** The key of a lamp's text; several at once are just the car. */
export function nameOfLamp(place: LightPlace): string | undefined {
  const lamp = zoneAt(place);
  return lamp && isSingleLamp(lamp) ? lampNames[lamp] : undefined;
}

/** The zones that a set has lamps for, those of the whole car last. */
export function zonesOf({
  leaderAddress,
  entries,
  subgroups,
}: Pick<CompoundDeviceConfig, 'leaderAddress' | 'entries' | 'subgroups'>): CarLightZone[] {
  const addresses = new Set([
    ALL_SUB_DEVICES,
    leaderAddress,
    ...[...entries, ...subgroups].map(({ address }) => address),
  ]);
  return zones.filter((zone) => addresses.has(carLightZones[zone].subDevice));
}

/** What the leader of a set was told about last: one lamp, or several together. */
export function lastZone({
  compoundDevice,
  ports,
}: Pick<DeviceConfigData, 'compoundDevice' | 'ports'>): CarLightZone | undefined {
  const last = zoneAt({
    subDevice: compoundDevice?.currentAddress,
    ports: compoundDevice?.currentPort,
  });
  // All lamps together have one color: with an effect, they were never set together.
  const modeOfAll = ports.get(subDevicePort(ALL_SUB_DEVICES, ALL_PORTS))?.lfx.modeType;
  return last === 'all' && modeOfAll !== 'solidColor' ? undefined : last;
}

/**
 * The zones that were told something together since a lamp was last told something alone, the newest last. Each lamp
 * still remembers what it was told alone.
 */
export function zonesTogether(
  config: Pick<DeviceConfigData, 'compoundDevice' | 'ports'>,
): readonly CarLightZone[] {
  const last = lastZone(config);
  if (!last || isSingleLamp(last)) return [];
  const ports = config.compoundDevice?.portsTogether ?? [];
  const told = ports.flatMap((each) => zoneAt({ subDevice: ALL_SUB_DEVICES, ports: each }) ?? []);
  return told.at(-1) === last ? told : [last];
}

/**
 * By port, what each light of a controller shows. Lamps that were set together show that, and keep what
 * they were told alone for later.
 */
export function lightsAsShown(
  config: Pick<DeviceConfigData, 'compoundDevice' | 'ports'>,
): (readonly [port: number, LightsConfigData])[] {
  const together = zonesTogether(config).map((zone) => carLightZones[zone].ports);
  return singleLights(config).map(([port, lights]) => {
    const newest = together.findLast((ports) => port & ports) ?? 0;
    return [port, config.ports.get(subDevicePort(ALL_SUB_DEVICES, newest)) ?? lights];
  });
}

/**
 * A leader may report only lamps that were used before. Gives the records of all others. Lamps on the leader's own
 * outputs show what it reports of these. The rest is assumed to be set like a lamp that is reported, and lit as soon
 * as one of them is.
 */
export function assumedZones({
  compoundDevice,
  ports,
}: ReportedConfig): Map<number, ReportedLights> {
  const missing = new Map<number, ReportedLights>();
  if (!compoundDevice) return missing;
  const isLightOn = isAnyLit({ ports });
  const { leaderAddress, subgroups } = compoundDevice;
  const own = new Set([
    leaderAddress,
    ...subgroups
      .filter(({ members }) => members.includes(leaderAddress))
      .map(({ address }) => address),
  ]);
  for (const zone of zonesOf(compoundDevice)) {
    const { subDevice, ports: bits } = carLightZones[zone];
    const key = subDevicePort(subDevice, bits);
    if (ports.has(key)) continue;
    const lights = own.has(subDevice) ? ports.get(bits) : undefined;
    missing.set(key, lights ?? { ...likeOthers(ports, bits), isLightOn });
  }
  return missing;
}

function likeOthers(ports: ReadonlyMap<number, ReportedLights>, bits: number): ReportedLights {
  const atSameOutput = [...ports].filter(([port]) => port & bits).map(([, lights]) => lights);
  const [any] = ports.values();
  return atSameOutput.find(({ isLightOn }) => isLightOn) ?? atSameOutput[0] ?? any ?? { lfx: {} };
}

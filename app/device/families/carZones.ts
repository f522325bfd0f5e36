import { ALL_PORTS, type LightPlace } from '../operations/LightPlace';
import { ALL_SUB_DEVICES, subDevicePort } from '../protocol';
import type { CompoundDeviceConfig } from '../records/CompoundDeviceConfig';
import { type DeviceConfigData, singleLights } from '../records/DeviceConfigData';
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
  console: 'console',
  footsocket: 'footwell',
  door: 'doors',
  storage: 'storageArea',
  chassis: 'chassis',
  wheel: 'wheels',
};

/** The key of a lamp's text; several at once are just the car. */
export function nameOfLamp({ subDevice, ports }: LightPlace): string | undefined {
  const lamp = zones.find(
    (zone) => carLightZones[zone].subDevice === subDevice && carLightZones[zone].ports === ports,
  );
  return lamp && isSingleLamp(lamp) ? lampNames[lamp] : undefined;
}

/** Those that a set has lamps for, those of the whole car last. */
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
  const last = zones.find(
    (zone) =>
      carLightZones[zone].subDevice === compoundDevice?.currentAddress &&
      carLightZones[zone].ports === compoundDevice.currentPort,
  );
  // All lamps together have one color: with an effect, they were never set together.
  const modeOfAll = ports.get(subDevicePort(ALL_SUB_DEVICES, ALL_PORTS))?.lfx.modeType;
  return last === 'all' && modeOfAll !== 'solidColor' ? undefined : last;
}

/** Several lamps, if that is who was told last. Each still keeps what it was told alone. */
export function zoneTogether(
  config: Pick<DeviceConfigData, 'compoundDevice' | 'ports'>,
): CarLightZone | undefined {
  const last = lastZone(config);
  return last && !isSingleLamp(last) ? last : undefined;
}

/** Whether a lamp shows what is told to a zone. */
export const isLampIn = (zone: CarLightZone, lamp: CarLamp): boolean =>
  isSingleLamp(zone)
    ? zone === lamp
    : (carLightZones[zone].ports & carLightZones[lamp].ports) !== 0;

/**
 * By port, what each light of a controller shows. Lamps that were set together show that, and keep what
 * they were told alone for later.
 */
export function lightsAsShown(
  config: Pick<DeviceConfigData, 'compoundDevice' | 'ports'>,
): (readonly [port: number, LightsConfigData])[] {
  const own = singleLights(config);
  const zone = zoneTogether(config);
  if (!zone) return own;
  const { subDevice, ports } = carLightZones[zone];
  const together = config.ports.get(subDevicePort(subDevice, ports));
  return own.map(([port, lights]) => [port, together && port & ports ? together : lights]);
}

/**
 * A leader may report only lamps that were used before. This gives the others: lamps on its own outputs
 * show what it reports of these; all else is taken to be off, and otherwise set like a lamp that is reported.
 */
export function assumedZones({
  compoundDevice,
  ports,
}: ReportedConfig): Map<number, ReportedLights> {
  const missing = new Map<number, ReportedLights>();
  if (!compoundDevice) return missing;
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
    missing.set(key, lights ?? { ...likeOthers(ports, bits), isLightOn: false });
  }
  return missing;
}

function likeOthers(ports: ReadonlyMap<number, ReportedLights>, bits: number): ReportedLights {
  const atSameOutput = [...ports].filter(([port]) => port & bits).map(([, lights]) => lights);
  const [any] = ports.values();
  return atSameOutput.find(({ isLightOn }) => isLightOn) ?? atSameOutput[0] ?? any ?? { lfx: {} };
}

import { runInAction } from 'mobx';
import { type DeviceConfigData, singleLights } from './DeviceConfigData';
import type { Lfx } from './Lfx';
import type { LightBehavior } from './LightBehavior';
import { defaultLightsConfig, type LightsConfigData } from './LightsConfigData';
import { defaultSystemInfo, type SystemInfo } from './SystemInfo';
import type { TriggerConfig } from './TriggerConfig';
import { timersById, toldById } from './timersById';

/** What a controller has told of one of its ports. */
export type ReportedLights = Partial<Omit<LightsConfigData, 'lfx'>> & { lfx: Partial<Lfx> };

type ReportedTrigger = Omit<TriggerConfig, 'lights'> & { lights: ReportedLights };

/** What a controller has told of itself: the rest of its record stays as it is known. */
export type ReportedConfig = Partial<
  Omit<DeviceConfigData, 'ports' | 'triggerConfigs' | 'systemInfo' | 'behavior'>
> & {
  ports: Map<number, ReportedLights>;
  /** Lights that are there though it tells nothing of them; only what isn't known yet is taken from here. */
  assumedPorts?: ReadonlyMap<number, ReportedLights>;
  triggerConfigs?: ReportedTrigger[];
  systemInfo?: Partial<SystemInfo>;
  behavior?: Partial<LightBehavior>;
  /** Something in the report couldn't be read. */
  hasGaps?: boolean;
};

/** Parts of a record whose fields change one by one. Everything else changes as a whole. */
const parts: ReadonlySet<string> = new Set<
  | keyof DeviceConfigData
  | keyof LightsConfigData
  | keyof TriggerConfig
  | 'musicConfig'
  | 'stripModes'
  | 'matrixModes'
>([
  'lfx',
  'triggerConfigs',
  'lights',
  'compoundDevice',
  'systemInfo',
  'behavior',
  'remoteControl',
  'musicConfig',
  'stripModes',
  'matrixModes',
]);

/**
 * Lays what has been told beside the parts of the record, which stay the same objects. Sub-devices
 * come and go; a port of the controller's own only goes when it had been assumed.
 */
export function besideRecord(
  config: DeviceConfigData,
  { ports, assumedPorts = new Map(), timingTasks, hasGaps = false, ...told }: ReportedConfig,
  isConfigKnown: boolean,
): ReadonlyMap<object, object> {
  const pairs = new Map<object, object>();
  runInAction(() => {
    const isAllLit = switchedElsewhere(config, ports);
    for (const port of config.ports.keys()) {
      const mayGo = isConfigKnown ? port > 0xff && !hasGaps : ports.size > 0;
      if (mayGo && !ports.has(port) && !assumedPorts.has(port)) config.ports.delete(port);
    }
    for (const port of ports.keys()) {
      if (!config.ports.has(port)) config.ports.set(port, defaultLightsConfig());
    }
    for (const [port, lights] of assumedPorts) {
      const known = config.ports.get(port);
      if (!known) config.ports.set(port, withDefaults(lights));
      else if (isAllLit !== undefined) pairs.set(known, { isLightOn: isAllLit });
    }
    if (told.systemInfo) config.systemInfo ??= defaultSystemInfo();
  });
  pair(config, told, pairs);
  if (timingTasks) pairs.set(timersById(config), toldById(config, timingTasks));
  for (const [port, lights] of ports) pair(config.ports.get(port) as object, lights, pairs);
  return pairs;
}

/**
 * Whether all lights are lit now, or none, if somebody else has switched any. They have most likely switched the
 * whole, and with it the lights that the controller tells nothing of.
 */
function switchedElsewhere(
  config: DeviceConfigData,
  ports: ReadonlyMap<number, ReportedLights>,
): boolean | undefined {
  const told = singleLights({ ports });
  const isLit = told[0]?.[1].isLightOn;
  const isChanged = ([port]: (typeof told)[0]) => config.ports.get(port)?.isLightOn === !isLit;
  return told.every(([, { isLightOn }]) => isLightOn === isLit) && told.some(isChanged)
    ? isLit
    : undefined;
}

function withDefaults({ lfx, ...lights }: ReportedLights): LightsConfigData {
  const assumed = defaultLightsConfig();
  return { ...assumed, ...lights, lfx: { ...assumed.lfx, ...lfx } };
}

function pair(record: object, told: object, pairs: Map<object, object>): void {
  const values: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(told)) {
    const known = (record as Record<string, unknown>)[name];
    const isPart = parts.has(name) || Array.isArray(record);
    if (isPart && isAlike(known, value)) pair(known, value as object, pairs);
    else values[name] = value;
  }
  pairs.set(record, values);
}

/** Lists only change one by one as long as they are equally long. */
function isAlike(known: unknown, value: unknown): known is object {
  if (Array.isArray(known) && Array.isArray(value)) return known.length === value.length;
  return typeof known === 'object' && known !== null && typeof value === 'object';
}

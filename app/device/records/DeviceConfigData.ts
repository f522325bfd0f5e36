import type { OperationMode } from '../enumerations';
import { ALL_SUB_DEVICES } from '../protocol';
import type { CompoundDeviceConfig } from './CompoundDeviceConfig';
import type { LedPanelLayoutConfig } from './LedPanelLayoutConfig';
import type { LightBehavior } from './LightBehavior';
import { defaultLightsConfig, type LightsConfigData } from './LightsConfigData';
import type { NetworkInfo } from './NetworkInfo';
import type { RemoteControlExtra } from './RemoteControlExtra';
import type { SignalTrigger } from './SignalTrigger';
import type { SystemInfo } from './SystemInfo';
import type { TimingConfig } from './TimingConfig';
import type { TriggerConfig } from './TriggerConfig';

/**
 * All that a controller has told of itself: the one record that its operations change and that
 * every page shows.
 */
export interface DeviceConfigData {
  version: number;
  versionName: string;
  /** By port bit; for a port of a sub-device by `subDevicePort`. */
  ports: Map<number, LightsConfigData>;
  timingTasks: TimingConfig[];
  /** Places of timers of which it has told something that can't be read. */
  unreadTimers: number[];
  compoundDevice: CompoundDeviceConfig | undefined;
  systemInfo: SystemInfo | undefined;
  triggers: SignalTrigger[];
  /** Of controllers whose channels a vehicle can switch. */
  triggerConfigs: TriggerConfig[];
  /** The controller goes through its stored scenes by itself. */
  sceneLoopOn: boolean;
  ledPanelLayout: LedPanelLayoutConfig | undefined;
  networkInfo: NetworkInfo | undefined;
  /** Bytes whose meaning is a matter of the controller's family. */
  extra: number[] | undefined;
  operationMode: OperationMode;
  behavior: LightBehavior | undefined;
  remoteControl: RemoteControlExtra | undefined;
}

/**
 * The lights of a controller by port. For a set, only the records of single lamps count: the lamps may have been
 * changed one by one since they were told something together.
 */
export function singleLights<Lights = LightsConfigData>({
  ports,
}: {
  ports: ReadonlyMap<number, Lights>;
}): (readonly [port: number, Lights])[] {
  const lamps = [...ports].filter(([port]) => port > 0xff && port >> 8 !== ALL_SUB_DEVICES);
  return lamps.length > 0 ? lamps : [...ports];
}

/** Whether any light of the controller is lit. */
export const isAnyLit = (config: {
  ports: ReadonlyMap<number, { isLightOn?: boolean }>;
}): boolean => singleLights(config).some(([, { isLightOn }]) => isLightOn);

/** What is assumed of a controller that has not reported yet. */
export function defaultDeviceConfig(portCount = 1): DeviceConfigData {
  const ports = new Map<number, LightsConfigData>();
  for (let index = 0; index < portCount; index++) ports.set(1 << index, defaultLightsConfig());
  return {
    version: 1,
    versionName: '1.0.0',
    ports,
    timingTasks: [],
    unreadTimers: [],
    compoundDevice: undefined,
    systemInfo: undefined,
    triggers: [],
    triggerConfigs: [],
    sceneLoopOn: false,
    ledPanelLayout: undefined,
    networkInfo: undefined,
    extra: undefined,
    operationMode: 'regular',
    behavior: undefined,
    remoteControl: undefined,
  };
}

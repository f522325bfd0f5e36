import { portBits, subDevicePort } from '../protocol';
import type { DeviceConfigData } from '../records/DeviceConfigData';
import type { Lfx } from '../records/Lfx';
import type { LightsConfigData } from '../records/LightsConfigData';
import { ALL_SUB_DEVICES, type CommandTarget } from './CommandTarget';

const DEFAULT_PORT = 1;

/** The record itself, not a copy. */
export function getLightsConfigData(
  config: DeviceConfigData,
  portId = DEFAULT_PORT,
): LightsConfigData {
  const lights = config.ports.get(portId);
  if (!lights) throw new RangeError(`Can't found LightsConfigData for portId: ${portId}`);
  return lights;
}

export function lfxOfPort(config: DeviceConfigData, portId = DEFAULT_PORT): Lfx {
  return getLightsConfigData(config, portId).lfx;
}

/**
 * The keys of the ports that a command is for: of those named, the ones that the device has. When
 * none are named it is port 1, which has to be there.
 */
export function resolvePortIds(
  config: DeviceConfigData,
  { ports, subDevice }: CommandTarget,
): number[] {
  if (subDevice === ALL_SUB_DEVICES && config.compoundDevice) {
    return [...config.ports.keys()].filter((id) => id & (ports ?? DEFAULT_PORT) & 0xff);
  }
  const bits = ports === undefined ? [DEFAULT_PORT] : portBits.filter((bit) => ports & bit);
  if (subDevice !== undefined && config.compoundDevice) {
    return bits.map((bit) => subDevicePort(subDevice, bit)).filter((id) => config.ports.has(id));
  }
  return ports === undefined ? bits : bits.filter((bit) => config.ports.has(bit));
}

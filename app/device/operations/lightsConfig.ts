import { portBits, subDevicePort } from '../protocol';
import type { DeviceConfigData } from '../records/DeviceConfigData';
import type { Lfx } from '../records/Lfx';
import type { LightsConfigData } from '../records/LightsConfigData';
import type { LightPlace } from './LightPlace';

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
  { ports, subDevice }: LightPlace,
): number[] {
  const bits = ports === undefined ? [DEFAULT_PORT] : portBits.filter((bit) => ports & bit);
  if (subDevice !== undefined && config.compoundDevice) {
    // What all lamps of a set are told together has a record of its own: each keeps what it was told alone.
    const together = subDevicePort(subDevice, ports ?? DEFAULT_PORT);
    if (config.ports.has(together)) return [together];
    return bits.map((bit) => subDevicePort(subDevice, bit)).filter((id) => config.ports.has(id));
  }
  return ports === undefined ? bits : bits.filter((bit) => config.ports.has(bit));
}

import { Device, type DeviceIdentity } from '../records/Device';
import type { DeviceConfigData } from '../records/DeviceConfigData';
import type { ReportSource } from '../records/ReportForm';
import { familyOf } from './familyOf';

/** The record of a controller that has not reported yet. */
export function assumedConfig(source: ReportSource): DeviceConfigData {
  return familyOf(source.model).report.assume(source);
}

/** A controller of which nothing is known but what it says of itself when it is found. */
export function createDevice(identity: DeviceIdentity): Device {
  return new Device(identity, assumedConfig(identity));
}

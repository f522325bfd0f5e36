import { Device, type DeviceIdentity } from '../records/Device';
import type { DeviceConfigData } from '../records/DeviceConfigData';
import type { ReportSource } from '../records/ReportForm';
import { familyOf } from './familyOf';

/** The record of a controller that has not reported yet. */
export function assumedConfig(source: ReportSource): DeviceConfigData {
  return familyOf(source.model).report.assume(source);
}

/** The record of a controller of which only its name, code and model are known, as when it has just been found. */
export function createDevice(identity: DeviceIdentity): Device {
  return new Device(identity, assumedConfig(identity));
}

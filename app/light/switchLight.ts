import type { DeviceTarget } from '../device/session/DeviceTarget';
import { changeLight } from './changeLight';

/** Switches everything that hangs on a device or a group on or off. */
export function switchLight(target: DeviceTarget, isOn: boolean): Promise<boolean> {
  return changeLight(target, (device) => device.turnOnOff(isOn));
}

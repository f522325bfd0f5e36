import { ALL_PORTS } from '../device/operations/CommandTarget';
import { type DeviceTarget, singleDeviceOf } from '../device/session/DeviceTarget';
import { changeLight } from './changeLight';

/** Switches everything that hangs on a device or a group on or off. */
export function switchLight(target: DeviceTarget, isOn: boolean): Promise<boolean> {
  const portCount = singleDeviceOf(target)?.device.config.ports.size ?? 1;
  const whole = portCount > 1 ? { ...target, at: { ports: ALL_PORTS } } : target;
  return changeLight(whole, (device) => device.turnOnOff(isOn));
}

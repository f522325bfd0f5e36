import { ALL_PORTS } from './CommandTarget';
import { changeLight } from './changeLight';
import { type DeviceTarget, singleDeviceOf } from './DeviceTarget';

/** Switches everything that hangs on a device or a group on or off. */
export function switchLight(target: DeviceTarget, isOn: boolean): Promise<boolean> {
  const portCount = singleDeviceOf(target)?.device.config.ports.size ?? 1;
  const whole = portCount > 1 ? { ...target, at: { ports: ALL_PORTS } } : target;
  return changeLight(whole, (device) => device.turnOnOff(isOn));
}

import { logDebug } from '../base/log';
import type { Device } from '../device/records/Device';
import { type LightAction, runOnTarget } from '../device/session/DeviceTarget';
import type { Light, LightState } from './Light';

/** Has only these members of a group do something that each hears by itself, and that nobody has asked for. */
export function changeSome(
  light: Light,
  devices: readonly Device[],
  action: LightAction,
): Promise<void> {
  const records = new Set<LightState>(devices.flatMap(({ config }) => [...config.ports.values()]));
  const tellSome: LightAction = async (device, reached, isSure) => {
    if (reached.some((lights) => records.has(lights))) await action(device, reached, isSure);
  };
  return runOnTarget(light.target, tellSome).catch((error) => logDebug('changeSome', error));
}

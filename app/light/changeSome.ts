import type { Device } from '../device/records/Device';
import type { LightAction } from '../device/session/DeviceTarget';
import type { Light, LightState } from './Light';

/** Has only these members of a group do something that each hears by itself. */
export function changeSome(
  light: Light,
  devices: readonly Device[],
  action: LightAction,
): Promise<boolean> {
  const records = new Set<LightState>(devices.flatMap(({ config }) => [...config.ports.values()]));
  return light.change(async (device, reached, isSure) => {
    if (reached.some((lights) => records.has(lights))) await action(device, reached, isSure);
  });
}

import { DeviceManagerService } from '../../../device/discovery/DeviceManager';
import type { DeviceController } from '../../../device/session/DeviceController';
import { DeviceControllersService } from '../../../device/session/DeviceControllers';
import { services } from '../../../shell/services';
import { deviceCodeOf } from '../../../store/deviceCode';
import { type CarPlace, carPlaces } from './places';

/** Also one that this phone has never met: the host tells of it. */
export function memberAt(host: DeviceController, place: CarPlace): DeviceController | undefined {
  const set = host.device.config.compoundDevice;
  const { address } = carPlaces[place];
  if (set?.hostAddress === address) return host;
  const entry = set?.entries.find((each) => each.address === address);
  const code = entry && deviceCodeOf(entry.model, entry.hardwareAddress);
  if (!code) return undefined;
  const device = services.get(DeviceManagerService).deviceOf(code, entry.model, '');
  return services.get(DeviceControllersService).of(device);
}

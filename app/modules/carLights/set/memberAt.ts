/*
 * Finds who sits at a place by the address that place has in the leader's record. The leader is no
 * entry there, so its own address is compared first.
 */
import { DeviceManagerService } from '../../../device/discovery/DeviceManager';
import type { DeviceController } from '../../../device/session/DeviceController';
import { DeviceControllersService } from '../../../device/session/DeviceControllers';
import { services } from '../../../shell/services';
import { deviceCodeOf } from '../../../store/deviceCode';
import { type CarPlace, carPlaces } from './places';

/** Also one that this phone has never met: the leader tells of it. */
export function memberAt(leader: DeviceController, place: CarPlace): DeviceController | undefined {
  const set = leader.device.config.compoundDevice;
  const { address } = carPlaces[place];
  if (set?.leaderAddress === address) return leader;
  const entry = set?.entries.find((each) => each.address === address);
  // Model and hardware address from the entry are enough to make the code, so the controller
  // needn't be stored on this phone.
  const code = entry && deviceCodeOf(entry.model, entry.hardwareAddress);
  if (!code) return undefined;
  const device = services.get(DeviceManagerService).deviceOf(code, entry.model, '');
  return services.get(DeviceControllersService).of(device);
}

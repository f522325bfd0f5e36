import { logError, logWarn } from '../../../base/log';
import { pause } from '../../../base/waiting';
import { HomeAccountService } from '../../../cloud/HomeAccount';
import type { DeviceController } from '../../../device/session/DeviceController';
import { services } from '../../../shell/services';
import { type Car, groupOfCar, hostOfCar } from './Car';
import { keepMembers } from './joinCar';
import { withoutMember } from './members';
import { surely } from './surely';

/** Until the host has told all others that there is no car any more. */
const LAST_WORD_MS = 1000;

/** Takes one controller out of a car; one that doesn't answer goes without being told. */
export async function leaveCar(car: Car, controller: DeviceController): Promise<void> {
  const host = hostOfCar(car);
  const { device } = controller;
  if (!host) throw new Error('Nobody leads the car');
  await surely(host, () => host.readConfiguration());
  const set = host.device.config.compoundDevice;
  if (!set) throw new Error('The host of the car has forgotten it');
  if (device.isConnected) {
    await surely(controller, (operations) => operations.unbindGroup(set.groupId)).catch((error) =>
      logError('leaveCar', `unbind group failed: ${error}`),
    );
    await controller.disconnect();
  }
  // Before the host forgets it: what only the app takes for a member has no place in the car, and nobody
  // could take it out any more.
  const account = services.get(HomeAccountService);
  await account.changeGroup(car.uuid, ({ deviceCodes }) => ({
    deviceCodes: deviceCodes.filter((code) => code !== device.code),
  }));
  await keepMembers(host, withoutMember(set, device.mac));
  // Without its account, it stays on the home page for now, as a light by itself.
  await account
    .remove([device.code], [])
    .catch((error) => logWarn('leaveCar', `still in the account: ${error}`));
}

/** The host has all others forget the car, too. */
export async function dissolveCar(car: Car, host: DeviceController): Promise<void> {
  const { compoundDevice } = host.device.config;
  if (compoundDevice) await surely(host, (device) => device.unbindGroup(compoundDevice.groupId));
  const codes = groupOfCar(car)?.members.map(({ device }) => device.code) ?? [];
  await services.get(HomeAccountService).remove(codes, [car.uuid]);
  await pause(LAST_WORD_MS);
  await host.disconnect();
}

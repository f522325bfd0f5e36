import { logError, logWarn } from '../../../base/log';
import { pause } from '../../../base/waiting';
import { HomeAccountService } from '../../../cloud/HomeAccount';
import type { DeviceController } from '../../../device/session/DeviceController';
import { services } from '../../../shell/services';
import { type Car, groupOfCar, leaderOfCar } from './Car';
import { keepMembers } from './joinCar';
import { withoutMember } from './members';
import { otherCarsWith } from './storeCar';
import { readSurely, surely } from './surely';

/** Until the leader has told all others that there is no car any more. */
const LAST_WORD_MS = 1000;

/**
 * Takes a controller out of a car, even if it doesn't answer and can't be told. Until it is being told, `signal` can
 * end that.
 */
export async function leaveCar(
  car: Car,
  controller: DeviceController,
  signal?: AbortSignal,
): Promise<void> {
  const leader = leaderOfCar(car);
  const { device } = controller;
  if (!leader) throw new Error('Nobody leads the car');
  await readSurely(leader);
  signal?.throwIfAborted();
  const set = leader.device.config.compoundDevice;
  if (!set) throw new Error('The leader of the car has forgotten it');
  // The controller may have come to lead another car. The leader of this one doesn't hear of that.
  const leadsAnother = () => {
    const { config, status } = device;
    const led = status?.role === 'slave' ? undefined : config.compoundDevice;
    return led !== undefined && led.groupId !== set.groupId;
  };
  // The controller has to be told, or it would go on to follow the car. Its card on the page may still be connecting
  // it. One that waits for firmware understands nothing else.
  if (device.isOnline && !device.needsFirmware) {
    await surely(controller, async (operations) => {
      if (!leadsAnother()) await operations.unbindGroup(set.groupId);
    }).catch((error) => logError('leaveCar', `unbind group failed: ${error}`));
  }
  await controller.disconnect();
  // Before the leader forgets it: what only the app takes for a member has no place in the car, and nobody
  // could take it out any more.
  const account = services.get(HomeAccountService);
  await account.changeGroup(car.uuid, ({ deviceCodes }) => ({
    deviceCodes: deviceCodes.filter((code) => code !== device.code),
  }));
  await keepMembers(leader, withoutMember(set, device.mac));
  if (leadsAnother() || otherCarsWith(car, device.code).length > 0) return;
  // Without its account, it stays on the home page for now, as a light by itself.
  await account
    .remove([device.code], [])
    .catch((error) => logWarn('leaveCar', `still in the account: ${error}`));
}

/** The leader has all others forget the car, too. Until the account is being told, `signal` can end that. */
export async function dissolveCar(
  car: Car,
  leader: DeviceController,
  signal?: AbortSignal,
): Promise<void> {
  await readSurely(leader);
  signal?.throwIfAborted();
  const { compoundDevice } = leader.device.config;
  const codes = groupOfCar(car)?.members.map(({ device }) => device.code) ?? [];
  const own = codes.filter((code) => otherCarsWith(car, code).length === 0);
  // Before anybody forgets the car: if the account can't be told, all stays as it is.
  await services.get(HomeAccountService).remove(own, [car.uuid], signal);
  if (compoundDevice) {
    const told = surely(leader, (device) => device.unbindGroup(compoundDevice.groupId));
    await told.catch((error) => logError('leaveCar', `unbind group failed: ${error}`));
  }
  await pause(LAST_WORD_MS);
  await leader.disconnect();
}

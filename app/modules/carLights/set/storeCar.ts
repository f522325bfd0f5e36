import { HomeAccountService } from '../../../cloud/HomeAccount';
import type { DeviceController } from '../../../device/session/DeviceController';
import { storeDevice } from '../../../light/connect/rememberTarget';
import { services } from '../../../shell/services';
import { deviceCodeOf, isSetModel } from '../../../store/deviceCode';
import { GroupRepositoryService } from '../../../store/GroupRepository';
import { CAR_MODEL, type Car, groupOfCar, isLedBy } from './Car';
import { memberAt } from './memberAt';
import { takenPlaces } from './members';

/** Keeps a car with one more controller, on the phone and in the user's account. */
export async function storeCar(car: Car, { device }: DeviceController): Promise<void> {
  await storeDevice(device);
  await leaveOtherCars(car, device.code);
  const codes = groupOfCar(car)?.members.map((member) => member.device.code) ?? [];
  await services.get(HomeAccountService).saveGroup({
    uuid: car.uuid,
    name: car.name,
    model: CAR_MODEL,
    deviceCodes: [...new Set([...codes, device.code])],
  });
}

/**
 * Stores the members of a car as its leader tells them: another phone may have added or removed some, or this one
 * lost its way before it had stored that. Controllers that aren't led any more stand on the home page by themselves.
 */
export async function storeMembers(car: Car, leader: DeviceController): Promise<void> {
  const { compoundDevice } = leader.device.config;
  if (!compoundDevice) return;
  const groups = services.get(GroupRepositoryService);
  const led = compoundDevice.entries.map((entry) =>
    deviceCodeOf(entry.model, entry.hardwareAddress),
  );
  const isMember = (code: string) => code === leader.device.code || led.includes(code);
  if (groups.find(car.uuid)?.deviceCodes.some((code) => !isMember(code))) {
    await services.get(HomeAccountService).changeGroup(car.uuid, ({ deviceCodes }) => ({
      deviceCodes: deviceCodes.filter(isMember),
    }));
  }
  for (const place of takenPlaces(compoundDevice)) {
    const member = memberAt(leader, place);
    // The controller may have joined another car while this car was away.
    const isStored = groups.groups.some(
      ({ model, deviceCodes }) =>
        isSetModel(model) && member && deviceCodes.includes(member.device.code),
    );
    if (member && !isStored && groups.find(car.uuid)) await storeCar(car, member);
  }
}

/** The user's other cars that a controller belongs to. */
export const otherCarsWith = (car: Car, code: string) =>
  services
    .get(GroupRepositoryService)
    .groups.filter(
      ({ uuid, model, deviceCodes }) =>
        uuid !== car.uuid && isSetModel(model) && deviceCodes.includes(code),
    );

/** A car whose controllers nobody leads any more is none: they stand on the home page by themselves. */
async function leaveOtherCars(car: Car, code: string): Promise<void> {
  const account = services.get(HomeAccountService);
  for (const { uuid } of otherCarsWith(car, code)) {
    if (isLedBy(uuid, code)) await account.remove([], [uuid]);
    else {
      await account.changeGroup(uuid, ({ deviceCodes }) => ({
        deviceCodes: deviceCodes.filter((each) => each !== code),
      }));
    }
  }
}

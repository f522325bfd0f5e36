import type { DeviceController } from '../../../device/session/DeviceController';
import { messages } from '../../../l10n/messages';
import { type Car, groupIdOf, leaderOfCar, setOfCar } from './Car';
import { takenPlaces } from './members';
import { isForChassis, isMicrophone } from './places';

/** Why a controller can't join this car, in words for its owner. */
export function whyNot(car: Car, { device }: DeviceController): string | undefined {
  const leader = leaderOfCar(car);
  if (!isMicrophone(device.model.identifier)) {
    const isOutside =
      leader && leader.device !== device && isForChassis(leader.device.model.identifier);
    return isOutside ? messages.interiorLightsNotSupportedChassisOnly : undefined;
  }
  const set = setOfCar(car);
  const taken = set ? takenPlaces(set) : [];
  if (!taken.includes('chassis')) return messages.wirelessMicNeedsChassis;
  return taken.includes('wirelessMic') ? messages.placeIsTaken(messages.wirelessMic) : undefined;
}

/** It leads or follows in another car, as far as it tells. */
export function isOfAnotherCar(
  car: Car,
  { device: { config, status } }: DeviceController,
): boolean {
  const groupId = setOfCar(car)?.groupId ?? groupIdOf(car);
  if (config.compoundDevice) return config.compoundDevice.groupId !== groupId;
  const belongs = status?.role === 'leader' || status?.role === 'slave';
  return belongs && status.groupIndex !== (groupId & 0x7f);
}

import type { DeviceController } from '../../../device/session/DeviceController';
import { messages } from '../../../l10n/messages';
import { type Car, groupIdOf, leaderOfCar, setOfCar } from './Car';
import { isBegun, takenByOthers } from './members';
import { isForChassis, isMicrophone } from './places';

/** Why a controller can't join this car, in words for its owner. */
export function whyNot(car: Car, { device }: DeviceController): string | undefined {
  const leader = leaderOfCar(car);
  if (!isMicrophone(device.model.identifier)) {
    const isOutside =
      leader && leader.device !== device && isForChassis(leader.device.model.identifier);
    return isOutside ? messages.interiorLightsNotSupportedChassisOnly : undefined;
  }
  const taken = takenByOthers(setOfCar(car), device);
  if (!taken.includes('chassis')) return messages.wirelessMicNeedsChassis;
  return taken.includes('wirelessMic') ? messages.placeIsTaken(messages.wirelessMic) : undefined;
}

/** What its owner has to agree to before it joins. */
export function questionBefore(
  car: Car,
  controller: DeviceController,
): { title: string; content?: string } | undefined {
  if (!isOfAnotherCar(car, controller)) return undefined;
  const led = controller.device.config.compoundDevice?.entries.length ?? 0;
  return {
    title: messages.adoptFromAnotherCar,
    ...(led > 0 && { content: messages.othersLoseTheirLeader }),
  };
}

/** Whether a controller leads or follows in another car, as far as it tells. */
function isOfAnotherCar(car: Car, { device: { config, status } }: DeviceController): boolean {
  const groupId = setOfCar(car)?.groupId ?? groupIdOf(car);
  const { compoundDevice } = config;
  if (compoundDevice) return isBegun(compoundDevice) && compoundDevice.groupId !== groupId;
  const belongs = status?.role === 'leader' || status?.role === 'slave';
  return belongs && status.groupIndex !== (groupId & 0x7f);
}

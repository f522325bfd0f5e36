import { pause } from '../../../base/waiting';
import {
  type CarLightZone,
  isSingleLamp,
  zonesOf,
  zonesTogether,
} from '../../../device/families/carZones';
import type { DeviceController } from '../../../device/session/DeviceController';
import { lightOf } from '../../../light/lightOf';
import { renameDevice } from '../../../light/settings/renameDevice';
import { lampOf } from '../home/lampOf';
import { showAgain } from '../home/showAgain';
import { type Car, groupIdOf, groupOfCar, isLedBy, leaderOfCar } from './Car';
import { inSubgroups, type Members, withMember, withoutAddress } from './members';
import { type CarPlace, carPlaces } from './places';
import { storeCar } from './storeCar';
import { readSurely, surely } from './surely';
import { stopFlashing } from './useFlashing';

/** Until the leader has taken in who belongs to it. */
const SETTLING_MS = 500;

/**
 * Makes a controller part of a car. The first one leads the others. Each step can be done twice: when
 * one fails, all of them are done again with the next attempt.
 */
export async function joinCar(
  car: Car,
  controller: DeviceController,
  place: CarPlace,
): Promise<void> {
  // The controller's place is known, so it needn't flash any more. After a lost link it may still do so, and later
  // the phone may be gone.
  await surely(controller, () => stopFlashing(controller));
  const leader = leaderOfCar(car);
  if (leader && leader !== controller) await joinLeader(car, controller, place, leader);
  else if (isLedBy(car.uuid, controller.device.code)) await beginCar(car, controller, place);
  // Two would lead it once its first controller is back.
  else throw new Error('The car has been removed meanwhile');
}

async function beginCar(car: Car, leader: DeviceController, place: CarPlace): Promise<void> {
  const { address, subgroups } = carPlaces[place];
  const groupId = groupIdOf(car);
  // Binding a controller makes it forget which others it leads, also those in this very car.
  await readSurely(leader);
  const others = membersLedBy(leader, groupId);
  // If this phone goes at the next moment, others find the leader by itself, and call the car by its name.
  await surely(leader, () => renameDevice(leader, car.name));
  await surely(leader, (device) => device.bindGroup(groupId, address, 'leader'));
  for (const subgroup of subgroups) {
    await surely(leader, (device) => device.subscribeSubgroup(groupId, subgroup, 'leader'));
  }
  await keepMembers(leader, { ...others, subgroups: inSubgroups(others.subgroups, place) });
  await storeCar(car, leader);
  // The light goes by its old name again if the new one got lost.
  if (leader.device.name !== car.name) await surely(leader, () => renameDevice(leader, car.name));
}

function membersLedBy({ device }: DeviceController, groupId: number): Members {
  const set = device.config.compoundDevice;
  if (set?.groupId !== groupId) return { entries: [], subgroups: [] };
  return withoutAddress(set, set.leaderAddress);
}

async function joinLeader(
  car: Car,
  controller: DeviceController,
  place: CarPlace,
  leader: DeviceController,
): Promise<void> {
  const { address, subgroups } = carPlaces[place];
  // What the leader was known to lead may be old: another phone may have changed it.
  await readSurely(leader);
  const set = leader.device.config.compoundDevice;
  if (!set) throw new Error('The leader of the car has forgotten it');
  const { groupId } = set;
  // Read now, since the leader's record changes as soon as the leader knows the new member.
  const before = zonesOf(set);
  await surely(controller, (device) => device.bindGroup(groupId, address, 'slave'));
  for (const subgroup of subgroups) {
    const isFirst = !set.subgroups.some((known) => known.address === subgroup);
    const role = isFirst ? 'leader' : 'slave';
    await surely(controller, (device) => device.subscribeSubgroup(groupId, subgroup, role));
  }
  const [welcome = 0, seconds] = leader.device.config.extra ?? [];
  if (welcome > 0) {
    await surely(controller, (device) => device.configWelcomeLights(welcome, seconds));
  }
  if (set.isHeartbeatOn) {
    await surely(controller, (device) => device.toggleMasterSlaveHeartbeat(true));
  }
  const { mac, model } = controller.device;
  const entry = { hardwareAddress: mac, model: model.identifier, address };
  await keepMembers(leader, withMember(set, entry, place));
  // Otherwise the car would come back without its leader.
  if (!groupOfCar(car)) throw new Error('The car has been removed meanwhile');
  await storeCar(car, controller);
  await showItsPart(car, place, before);
}

/**
 * New lamps take over what is known of their part of the car. Otherwise they would go on with an effect of
 * their own when the others only get another color. The first ones in their part shine.
 */
async function showItsPart(
  car: Car,
  place: CarPlace,
  before: readonly CarLightZone[],
): Promise<void> {
  const group = groupOfCar(car);
  if (!group?.leader) return;
  const whole = lightOf({ kind: 'group', group });
  const together = zonesTogether(group.leader.device.config);
  const { address, subgroups } = carPlaces[place];
  const heard = subgroups.map((subgroup) => ({ address: subgroup, members: [address] }));
  const parts = zonesOf({ leaderAddress: address, entries: [], subgroups: heard });
  for (const zone of parts.filter(isSingleLamp)) {
    const lamp = lampOf(whole, zone);
    const isFirst = !before.includes(zone);
    await showAgain(lamp, isFirst ? { ...lamp.state, isLightOn: true } : lamp.state);
  }
  for (const zone of together) await showAgain(lampOf(whole, zone));
}

export async function keepMembers(leader: DeviceController, members: Members): Promise<void> {
  await surely(leader, (device) => device.saveGroupConfig(members));
  await pause(SETTLING_MS);
  await readSurely(leader);
}

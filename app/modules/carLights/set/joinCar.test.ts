/*
 * Plays joining, leaving and dissolving a car from end to end, with the started app on one side
 * and virtual controllers on a virtual radio on the other. Each test gets its controllers from
 * unpack(), acts on them through the app's own functions, and waits with soon(). The checks
 * compare what the lamps hold in memory and configuration with what the app has stored. Trouble is
 * staged at the lamps, by silence, lost packets or refused requests, or by an account call that
 * fails once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { testPlatform } from '../../../../tests/testPlatform';
import { carLamp } from '../../../../virtual/controllers/models';
import type { VirtualController } from '../../../../virtual/controllers/VirtualController';
import { VirtualRadio } from '../../../../virtual/radio/VirtualRadio';
import { REPLY_STATUS } from '../../../../virtual/wire/numbers';
import { argb } from '../../../base/color';
import { HomeAccountService } from '../../../cloud/HomeAccount';
import { DeviceManagerService } from '../../../device/discovery/DeviceManager';
import { DeviceScannerService } from '../../../device/discovery/DeviceScanner';
import type { DeviceController } from '../../../device/session/DeviceController';
import { DeviceControllersService } from '../../../device/session/DeviceControllers';
import type { DeviceGroup } from '../../../device/session/DeviceGroup';
import { soon } from '../../../device/session/sessionFixture';
import { lightOf } from '../../../light/lightOf';
import { services } from '../../../shell/services';
import { modules } from '../../../start/modules';
import { startUp } from '../../../start/startUp';
import { DeviceRepositoryService } from '../../../store/DeviceRepository';
import { GroupRepositoryService } from '../../../store/GroupRepository';
import { lampOf } from '../home/lampOf';
import { groupOfCar, newCar } from './Car';
import { JoiningModel } from './JoiningModel';
import { joinCar } from './joinCar';
import { dissolveCar, leaveCar } from './leaveCar';
import { memberAt } from './memberAt';
import type { CarPlace } from './places';
import { storeMembers } from './storeCar';
import { questionBefore } from './whyNot';

// unpack() moves the clock forward by itself, so the fake timers have to be there before it is
// called.
beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The order counts: lamps are paired with places by index, the first one becomes the leader, and
 * the addresses are expected in the same order.
 */
const places = ['console', 'doorLF', 'doorRF', 'doorLR', 'chassis'] as const;

/**
 * Gives one lamp for each of the places and a spare one, all within reach of the app. Controllers
 * are looked up when asked for, by the code of their lamp.
 */
async function unpack() {
  const radio = new VirtualRadio();
  const lamps = places.map((place) => carLamp({ model: place === 'chassis' ? 258 : 257 }));
  const spare = carLamp();
  for (const lamp of [...lamps, spare]) radio.place(lamp);
  await soon(startUp(testPlatform({ bluetooth: radio }), modules, services));
  // The lamps have to be heard before they can be looked up. Without these three seconds of
  // scanning, controllerOf() would fail the test.
  services.get(DeviceScannerService).startScan('test', ['ble']);
  await vi.advanceTimersByTimeAsync(3000);
  const controllerOf = ({ code }: VirtualController): DeviceController => {
    const device = services.get(DeviceManagerService).find(code);
    return services.get(DeviceControllersService).of(device ?? expect.fail(`${code} isn't heard`));
  };
  return { lamps, spare, controllerOf };
}

const GREEN = { modeType: 'solidColor', modeId: 1, solidColor: argb(0, 255, 0) } as const;

const PACKET_INDEX = 4;

/** Whole messages: the radio itself sees to it that none of their packets goes missing. */
function losesEvery(count: number): VirtualController['loses'] {
  // Each lamp gets a counter of its own. It goes up with the first packet of a message, and the
  // packets that follow share the number and the fate: with a count of 10, the whole tenth message
  // is lost, then the twentieth.
  let messages = 0;
  return (packet) => {
    if (packet[PACKET_INDEX] === 0) messages += 1;
    return messages % count === 0;
  };
}

// The same story is told without losses and with them. Apart from the colour of the spare lamp,
// which is checked without losses alone, the outcome has to be the same.
test.each([
  ['', 0],
  [', while every tenth message is lost', 10],
])('a car is made of five controllers, gets another one and is dissolved%s', async (_, lost) => {
  const { lamps, spare, controllerOf } = await unpack();
  if (lost > 0) for (const lamp of [...lamps, spare]) lamp.loses = losesEvery(lost);
  const [first, door] = lamps as [VirtualController, VirtualController];
  const leader = controllerOf(first);
  const car = newCar(leader, 'Bluebird');
  for (const [index, place] of places.entries()) {
    const lamp = lamps[index] as VirtualController;
    const controller = controllerOf(lamp);
    // Its phone has lost it while people looked for it.
    lamp.memory.isIdentifying = true;
    await soon(joinCar(car, controller, place));
    // The leader stays connected, as the next ones join through it.
    if (controller !== leader) await soon(controller.disconnect());
  }
  const groupId = first.memory.group?.groupId;
  // The place decides the address: console 5, the doors 1, 2 and 3, chassis 17. All share the
  // group of the leader.
  expect(lamps.map(({ memory }) => memory.group)).toEqual(
    [5, 1, 2, 3, 17].map((address, index) => ({
      groupId,
      address,
      role: index === 0 ? 'leader' : 'slave',
    })),
  );
  // Joining has to end the flashing that was switched on above.
  expect(lamps.filter(({ memory }) => memory.isIdentifying)).toEqual([]);
  expect(first.name).toBe('Bluebird');
  // The leader doesn't list itself, so 5 is missing. The doors make up one subgroup and the
  // chassis another.
  expect(first.config.compoundDevice).toMatchObject({
    entries: [1, 2, 3, 17].map((address) => ({ address })),
    subgroups: [
      { address: 224, members: [1, 2, 3] },
      { address: 225, members: [17] },
    ],
  });
  expect(groupOfCar(car)).toMatchObject({ name: 'Bluebird', leader });

  // It has lost its power for good, and can't be told.
  door.silent = true;
  const doors = lampOf(lightOf({ kind: 'group', group: groupOfCar(car) as DeviceGroup }), 'door');
  // The doors turn green while one of them can't hear it. The spare that takes its place later has
  // to come up in that colour.
  await soon(doors.change((device) => device.resetLfx({ ...doors.state.lfx, ...GREEN }, true)));
  const broken = memberAt(leader, 'doorLF') ?? expect.fail('nobody at the door');
  await soon(leaveCar(car, broken));
  await soon(joinCar(car, controllerOf(spare), 'doorLF'));
  // The address that the broken one had is given out again.
  expect(spare.memory.group).toMatchObject({ groupId, address: 1, role: 'slave' });
  expect(memberAt(leader, 'doorLF')).toBe(controllerOf(spare));
  if (lost === 0) expect(spare.config.ports.get(1)?.lfx).toMatchObject(GREEN);
  // Who gives up in time keeps the car as it is.
  const givenUp = AbortSignal.abort();
  // The signal is aborted before the call, so nothing may have changed: the spare and the three
  // remaining members make four entries.
  await expect(soon(leaveCar(car, controllerOf(spare), givenUp))).rejects.toThrow('aborted');
  await expect(soon(dissolveCar(car, leader, givenUp))).rejects.toThrow('aborted');
  expect(first.config.compoundDevice?.entries).toHaveLength(4);

  const account = vi.spyOn(services.get(HomeAccountService), 'remove');
  // Fails once. The leader must still have its role after that, or the second attempt to dissolve
  // the car would have nothing to begin with.
  account.mockRejectedValueOnce(new Error('The account is silent'));
  await expect(soon(dissolveCar(car, leader))).rejects.toThrow('silent');
  expect(first.memory.group).toMatchObject({ groupId, role: 'leader' });
  await soon(dissolveCar(car, leader));
  // The broken door isn't asked, since it was silent and couldn't hear that it has left.
  expect([first, spare].map(({ memory }) => memory.group)).toEqual([undefined, undefined]);
  expect(services.get(GroupRepositoryService).groups).toEqual([]);
  expect(lamps.flatMap(({ misunderstood }) => misunderstood)).toEqual([]);
});

test('the first controllers at the doors go on shining, and a leader that is bound again keeps them', async () => {
  const { lamps, controllerOf } = await unpack();
  const [first, door] = lamps as [VirtualController, VirtualController];
  first.tellsUsedLampsOnly = true;
  const leader = controllerOf(first);
  const car = newCar(leader, 'Bluebird');
  await soon(joinCar(car, leader, 'console'));
  // The leader is dark when the door joins. The door must keep its own lights on and not go dark
  // with it.
  await soon(leader.operations.turnOnOff(false));
  await soon(joinCar(car, controllerOf(door), 'doorLF'));
  expect([...door.config.ports.values()].map(({ isLightOn }) => isLightOn)).toEqual([true, true]);

  // Binding the leader a second time must not empty its list: the door still has its entry and its
  // subgroup.
  await soon(joinCar(car, leader, 'console'));
  expect(first.config.compoundDevice).toMatchObject({
    entries: [{ hardwareAddress: door.mac, address: 1 }],
    subgroups: [{ address: 224, members: [1] }],
  });
});

test('a first controller whose phone went while it joined begins anew, without being asked for its car', async () => {
  const { lamps, controllerOf } = await unpack();
  const [first] = lamps as [VirtualController];
  const leader = controllerOf(first);
  await soon(leader.connect());
  // Leaves the controller as a broken-off attempt would: bound as a leader, though the app has
  // stored no car for it. Reading the configuration lets the app know of the binding.
  await soon(leader.operations.bindGroup(0x01020304, 1, 'leader'));
  await soon(leader.readConfiguration());
  const car = newCar(leader, 'Bluebird');
  expect(questionBefore(car, leader)).toBeUndefined();
  await soon(joinCar(car, leader, 'doorLF'));
  // A leader at a door is part of the doors' subgroup itself, here with address 1.
  expect(first.config.compoundDevice?.subgroups).toEqual([{ address: 224, members: [1] }]);

  const other = newCar(leader, 'Van');
  // With another ending, the uuid is that of a different car, and then there is something to ask.
  expect(questionBefore({ ...other, uuid: `${other.uuid.slice(0, -2)}7e` }, leader)).toBeDefined();
});

test('a controller without power is named by its place, and joins once it is back', async () => {
  const { lamps, spare, controllerOf } = await unpack();
  const [first, door] = lamps as [VirtualController, VirtualController];
  const car = newCar(controllerOf(first), 'Bluebird');
  // The model's join() doesn't reject when joining fails, so the step is what tells how it went.
  const join = async (model: JoiningModel, place: CarPlace) => {
    model.choose(place);
    await soon(model.join());
    return model.step;
  };
  const model = new JoiningModel(car, controllerOf(first));
  expect(await join(model, 'console')).toBe('joined');
  model.begin(controllerOf(door));
  // Several places are left, so none is chosen beforehand. The console is taken, and the chassis
  // isn't offered to this model.
  expect([model.place, model.free]).toEqual([undefined, ['doorLF', 'doorRF', 'doorLR', 'doorRR']]);
  door.silent = true;
  expect(await join(model, 'doorLF')).toBe('failed');
  // The same model goes on from 'failed' without a new begin(), as it does when people press
  // retry.
  door.silent = false;
  expect(await join(model, 'doorLF')).toBe('joined');
  model.begin(controllerOf(spare));
  expect(model.taken).toEqual(['console', 'doorLF']);
});

test('a controller whose leader goes while it leaves isn’t left behind in the car', async () => {
  const { lamps, controllerOf } = await unpack();
  const [first, door] = lamps as [VirtualController, VirtualController];
  const car = newCar(controllerOf(first), 'Bluebird');
  await soon(joinCar(car, controllerOf(first), 'console'));
  await soon(joinCar(car, controllerOf(door), 'doorLF'));
  // True once the leader has struck the door from its list, which is the middle of leaving.
  const isForgotten = () => first.config.compoundDevice?.entries.length === 0;
  // Used as a hook and not to lose anything: it returns false for each packet, but once the door
  // is struck off, the leader refuses to tell its composition.
  first.loses = () => {
    if (isForgotten()) first.refuses.set('getCompositionData', REPLY_STATUS.internalError);
    return false;
  };
  await expect(soon(leaveCar(car, controllerOf(door)))).rejects.toThrow();
  expect(isForgotten()).toBe(true);
  // Leaving has failed, yet the leader no longer has the door, so the app must not show it as a
  // member either.
  expect(groupOfCar(car)?.members).toEqual([controllerOf(first)]);
});

test('a controller whose phone lost its way at the end of joining is one of the car all the same', async () => {
  const { lamps, controllerOf } = await unpack();
  const [first, door] = lamps as [VirtualController, VirtualController];
  const leader = controllerOf(first);
  const car = newCar(leader, 'Bluebird');
  await soon(joinCar(car, leader, 'console'));
  const account = services.get(HomeAccountService);
  // Saving the group fails after the controllers have done their part, so the leader has the door
  // while the app's group doesn't.
  vi.spyOn(account, 'saveGroup').mockRejectedValueOnce(new Error('The host is gone'));
  await expect(soon(joinCar(car, controllerOf(door), 'doorLF'))).rejects.toThrow('gone');
  expect(groupOfCar(car)?.members).toEqual([leader]);
  // At home, it stands by itself: whoever taps on it there puts it where it sits already.
  expect(new JoiningModel(car, controllerOf(door)).free).toContain('doorLF');
  // Storing the members again brings the app in line with the leader, without joining anew.
  await soon(storeMembers(car, leader));
  expect(groupOfCar(car)?.members).toEqual([controllerOf(door), leader]);

  // Another car has it by now.
  const other = { uuid: newCar(controllerOf(door), '').uuid, name: 'Van' };
  await soon(joinCar(other, controllerOf(door), 'console'));
  // The door leads a car of its own now, and storing the first car must not take it back.
  await soon(storeMembers(car, leader));
  expect(groupOfCar(car)?.members).toEqual([leader]);
});

test('a report that gets lost doesn’t keep people waiting until they have to try again', async () => {
  const { lamps, controllerOf } = await unpack();
  const [first, door] = lamps as [VirtualController, VirtualController];
  const leader = controllerOf(first);
  const car = newCar(leader, 'Bluebird');
  await soon(joinCar(car, leader, 'console'));
  const asked = () => first.receivedOf('getCompositionData').length;
  const before = asked();
  let isLost = false;
  // Loses a single packet: the first one after a new request for the composition has arrived. If 4
  // requests came before, packets pass until the count is 5, the next one is dropped, and the rest
  // pass again.
  first.loses = () => {
    if (isLost || asked() === before) return false;
    isLost = true;
    return true;
  };
  const startedAt = performance.now();
  await soon(joinCar(car, controllerOf(door), 'doorLF'));
  // At least two more requests mean that the lost answer was asked for again.
  expect(asked()).toBeGreaterThan(before + 1);
  expect(performance.now() - startedAt).toBeLessThan(10_000);
});

test('a controller that is taken out before it was connected hears of it', async () => {
  const { lamps, controllerOf } = await unpack();
  const [first, door] = lamps as [VirtualController, VirtualController];
  const car = newCar(controllerOf(first), 'Bluebird');
  await soon(joinCar(car, controllerOf(first), 'console'));
  await soon(joinCar(car, controllerOf(door), 'doorLF'));
  // Leaving has to reach the door by itself to unbind it, and must not leave it connected
  // afterwards.
  await soon(controllerOf(door).disconnect());
  await soon(leaveCar(car, controllerOf(door)));
  expect(door.memory.group).toBeUndefined();
  expect(controllerOf(door).device.isConnected).toBe(false);
});

test('a controller that leads another car by now goes on to do so when the old one lets it go', async () => {
  const { lamps, controllerOf } = await unpack();
  const [first, door] = lamps as [VirtualController, VirtualController];
  const old = newCar(controllerOf(first), 'Alpha');
  await soon(joinCar(old, controllerOf(first), 'console'));
  await soon(joinCar(old, controllerOf(door), 'doorLF'));
  const other = newCar(controllerOf(door), 'Beta');
  await soon(joinCar(other, controllerOf(door), 'console'));
  // The old leader still lists the door, although it leads another car by now.
  expect(memberAt(controllerOf(first), 'doorLF')).toBe(controllerOf(door));

  await soon(leaveCar(old, controllerOf(door)));
  expect(memberAt(controllerOf(first), 'doorLF')).toBeUndefined();
  expect(groupOfCar(other)?.leader).toBe(controllerOf(door));
  expect(services.get(DeviceRepositoryService).find(door.code)).toBeDefined();
  // The door is struck from the old leader's list, but gets no order to unbind: that would take it
  // out of the car it leads now.
  expect(door.receivedOf('unbindGroup')).toEqual([]);
});

test('a controller that another phone has taken out is free for any car', async () => {
  const { lamps, controllerOf } = await unpack();
  const [first, door] = lamps as [VirtualController, VirtualController];
  const leader = controllerOf(first);
  const car = newCar(leader, 'Bluebird');
  await soon(joinCar(car, leader, 'console'));
  await soon(joinCar(car, controllerOf(door), 'doorLF'));
  // Empties the leader's list directly, without the app's own way of leaving, just as another
  // phone would.
  await soon(leader.operations.saveGroupConfig({ entries: [], subgroups: [] }));
  await soon(storeMembers(car, leader));
  expect(groupOfCar(car)?.members).toEqual([leader]);
});

test('nobody joins a car that another phone has removed, or leads it in place of its leader', async () => {
  const { lamps, controllerOf } = await unpack();
  const [first, door] = lamps as [VirtualController, VirtualController];
  const car = newCar(controllerOf(first), 'Bluebird');
  await soon(joinCar(car, controllerOf(first), 'console'));
  const remove = () => services.get(HomeAccountService).remove([first.code], [car.uuid]);
  // Again a hook that loses nothing: as soon as the door is bound to the group, the car is removed
  // from the account, in the midst of joining.
  door.loses = () => {
    if (door.memory.group) void remove();
    return false;
  };
  await expect(soon(joinCar(car, controllerOf(door), 'doorLF'))).rejects.toThrow('removed');
  expect(services.get(GroupRepositoryService).groups).toEqual([]);

  door.loses = () => false;
  // Puts the door back to where it was before, so that the second attempt starts with the car
  // already gone. It has to be turned away without being bound, even as a leader.
  door.memory.group = undefined;
  await expect(soon(joinCar(car, controllerOf(door), 'doorLF'))).rejects.toThrow('removed');
  expect(door.memory.group).toBeUndefined();
});

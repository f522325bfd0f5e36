/*
 * Steers a virtual car through its leader over Bluetooth, and compares what the phone's records
 * show at once, what they show after a reading, and what the virtual members hold. `openCar`
 * connects a fresh car for each test, and `lightsOf` finds the records of one lamp by its zone.
 * Timers are faked, so the phone's commands are awaited through `soon`. The last test builds such
 * a car from single controllers and takes it apart again.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { carLamp, carSet } from '../../../virtual/controllers/models';
import { BLUE, RED } from '../../base/color';
import { carLightZones } from '../families/carZones';
import { subDevicePort } from '../protocol';
import { home, soon } from './sessionFixture';

const { all, colorful, door, storage, console: middle, chassis } = carLightZones;

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

async function openCar(virtual = carSet()) {
  const leader = await home().find(virtual, { over: ['bluetooth'] });
  await soon(leader.connect());
  const { device } = leader;
  // Looks the lamp up at each call, so the same function serves before and after a reading. It
  // gives undefined for a lamp that the records don't hold.
  const lightsOf = ({ subDevice, ports }: { subDevice: number; ports: number }) =>
    device.config.ports.get(subDevicePort(subDevice, ports));
  return { virtual, leader, device, lightsOf };
}

it.each([
  ['tells of all lamps', false],
  ['hasn’t told of most lamps yet', true],
])('a lamp follows its slider when the leader %s, and the car keeps it', async (_, isSilent) => {
  const car = carSet();
  car.tellsUsedLampsOnly = isSilent;
  const { leader, lightsOf, device } = await openCar(car);
  expect(device.isLightOn).toBe(true);
  // Not awaited yet: the next line checks that the records follow the slider while the command is
  // still under way.
  const dimmed = soon(leader.at(storage).setLightsBrightness(0.2));
  expect(lightsOf(storage)?.lfx.brightness).toBe(0.2);
  await dimmed;
  await soon(leader.readConfiguration());
  // Read back from the car, the value need only be within 0.005 of 0.2, while the phone's own
  // record above is exact.
  expect(lightsOf(storage)?.lfx.brightness).toBeCloseTo(0.2, 2);
  expect(lightsOf(door)?.lfx.brightness).toBe(1);
  expect(device.config.compoundDevice).toMatchObject({ currentAddress: 224, currentPort: 2 });
  // The same lamp within the car: address 224 leads to member 1, and the storage lamp is its port
  // 2.
  expect(car.members.get(1)?.config.ports.get(2)?.lfx.brightness).toBeCloseTo(0.2, 2);
  expect(car.misunderstood).toEqual([]);
});

it('a lamp that nobody has told anything shines as the others do, whoever switches them', async () => {
  const car = carSet();
  car.tellsUsedLampsOnly = true;
  const { leader, lightsOf } = await openCar(car);
  const areLit = () => [door, storage].map((zone) => lightsOf(zone)?.isLightOn);
  expect(areLit()).toEqual([true, true]);
  // Another phone.
  for (const isOn of [false, true]) {
    // Goes to the car without this phone's controller, so only the reading that follows can bring
    // the change into the records.
    await car.passOn(255, 'turnOnOff', [255, Number(isOn)]);
    await soon(leader.readConfiguration());
    expect(areLit()).toEqual([isOn, isOn]);
  }
  await soon(leader.at(middle).turnOnOff(false));
  await soon(leader.readConfiguration());
  // Switching one lamp off says nothing of the others: door and storage still follow the last
  // command for the whole car, which was on.
  expect(areLit()).toEqual([true, true]);
});

it('a color for the whole car leaves each lamp its own, and its power reaches all', async () => {
  const { virtual, leader, device, lightsOf } = await openCar();
  await soon(leader.at(door).setSolidColor(BLUE, 1));
  await soon(leader.operations.setSolidColor(RED, 1));
  const look = () => [all, door].map((zone) => lightsOf(zone)?.lfx.solidColor);
  // The door keeps its blue although red was sent later, and red is recorded under `all`.
  expect(look()).toEqual([RED, BLUE]);
  await soon(leader.readConfiguration());
  expect(look()).toEqual([RED, BLUE]);
  // The door's lamp itself did turn red. The records keep what was chosen for each zone, which may
  // differ from what the lamp shows at the moment.
  expect(virtual.members.get(1)?.config.ports.get(1)?.lfx.solidColor).toBe(RED);

  await soon(leader.operations.turnOnOff(false));
  await soon(leader.readConfiguration());
  expect(device.isLightOn).toBe(false);
  await soon(leader.at(chassis).turnOnOff(true));
  // One lit lamp is enough for the car to count as on, and the door stays off as the whole car was
  // told.
  expect([device.isLightOn, lightsOf(door)?.isLightOn]).toEqual([true, false]);
  await soon(leader.at(chassis).turnOnOff(false));
  expect(device.isLightOn).toBe(false);
});

it('the microphone of a controller hears alike for both of its lamps', async () => {
  const { leader, lightsOf } = await openCar();
  const heard = () => [door, storage, middle].map((zone) => lightsOf(zone)?.lfx.rhythmSensitivity);
  await soon(leader.operations.setSensitivity(9));
  await soon(leader.at(door).setSensitivity(3));
  // Only the door was told 3, but storage hangs on the same controller and follows. The middle
  // keeps the 9 meant for all.
  expect(heard()).toEqual([3, 3, 9]);
  await soon(leader.readConfiguration());
  expect(heard()).toEqual([3, 3, 9]);
});

it('numbers what it has passed on to each lamp on its own, whatever is read between', async () => {
  const virtual = carSet();
  const numbers: number[][] = [];
  // Used to listen in: it notes the address and the number in bytes 6 and 7 of each longer packet
  // that begins with 0x50, and returns false so that none gets lost.
  virtual.loses = (packet) => {
    if (packet[0] === 0x50 && packet.length > 8) numbers.push([packet[6] ?? 0, packet[7] ?? 0]);
    return false;
  };
  const { leader } = await openCar(virtual);
  for (const zone of [door, door, colorful, door]) {
    await soon(leader.at(zone).turnOnOff(true));
    await soon(leader.readConfiguration());
  }
  // Address 224 counts 0, 1, goes on with 2 after the command to 255, and 255 begins at 0 itself.
  // One common count would have given 0 to 3.
  expect(numbers).toEqual([
    [224, 0],
    [224, 1],
    [255, 0],
    [224, 2],
  ]);
});

it('controllers right out of their boxes become a car, whose lamps then shine through the leader', async () => {
  const house = home();
  const [middle, left] = [carLamp(), carLamp()];
  const over = { over: ['bluetooth'] } as const;
  const leader = await house.find(middle, over);
  const member = await house.find(left, over);
  const { operations } = leader;
  await soon(leader.connect());
  await soon(member.connect());
  const groupId = 0x0a0b0c05;
  await soon(operations.bindGroup(groupId, 5, 'leader'));
  // Binding the leader alone makes a group without entries; these come only with `saveGroupConfig`
  // below.
  expect(leader.device.config.compoundDevice).toMatchObject({ groupId, entries: [] });
  // The member has to learn its address and its subgroup over its own link, before that is closed.
  // Both must match what the leader is given below: address 1 and subgroup 224.
  await soon(member.operations.bindGroup(groupId, 1, 'slave'));
  await soon(member.operations.subscribeSubgroup(groupId, 224, 'leader'));
  await soon(member.disconnect());
  const entries = [{ hardwareAddress: left.mac, model: 257, address: 1 }];
  const subgroups = [{ address: 224, members: [1] }];
  await soon(operations.saveGroupConfig({ entries, subgroups }));
  await soon(leader.readConfiguration());
  expect(leader.device.config.compoundDevice).toMatchObject({ groupId, entries, subgroups });

  await soon(leader.at(door).turnOnOff(false));
  // The left lamp has no link to the phone any more, so the command for the door can only have
  // come through the leader.
  expect([middle, left].map(({ config }) => config.ports.get(1)?.isLightOn)).toEqual([true, false]);
  await soon(operations.unbindGroup(groupId));
  await soon(leader.readConfiguration());
  expect(leader.device.config.compoundDevice).toBeUndefined();
  // Without the group, the leader is a plain controller again, with its own two ports.
  expect([...leader.device.config.ports.keys()]).toEqual([1, 2]);
});

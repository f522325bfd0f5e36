/*
 * Feeds stored groups and devices into `DeviceGroups` and checks which groups come out, with what
 * name, members, leader and mesh address. The stored lists are observable and change inside
 * actions; the tests then read again, often through a group object taken before the change, to
 * show that it follows along.
 */
import { observable, runInAction } from 'mobx';
import { expect, it } from 'vitest';
import { SimulatedNetwork } from '../../../virtual/SimulatedNetwork';
import { DeviceControllers } from '../session/DeviceControllers';
import { uuidOfSet } from '../session/DeviceGroup';
import { registerPreferences } from '../session/sessionFixture';
import { DeviceGroups, type StoredGroups } from './DeviceGroups';
import { builtInModels, discoveryOn } from './discoveryFixture';

/**
 * The number in the last two digits keeps lights of one model apart: model 78 with number 2 gives
 * 514D004EA1B2C3D4E502. Models above 65535 take five digits, since padding doesn't cut.
 */
const codeOf = (model: number, number: number) =>
  `514D${model.toString(16).padStart(4, '0')}A1B2C3D4E5${number.toString(16).padStart(2, '0')}`.toUpperCase();

function groupsOf(...models: number[]) {
  registerPreferences();
  const { manager, stored } = discoveryOn(new SimulatedNetwork().join('10.0.0.2'));
  const devices = models.map((model, index) => ({
    id: index + 1,
    code: codeOf(model, index),
    name: `Light ${index}`,
    model,
  }));
  runInAction(() => stored.devices.push(...devices));
  const storedGroups = observable({ groups: [] as StoredGroups['groups'][number][] });
  const groups = new DeviceGroups({
    manager,
    controllers: new DeviceControllers({}),
    storedGroups,
    storedDevices: { devices },
    models: builtInModels,
  });
  // A function, so that each call reads the groups as they are now. The group's own name comes
  // first in a row, then its members.
  const names = () =>
    groups.stored.map(({ name, members }) => [name, ...members.map(({ device }) => device.name)]);
  return { groups, storedGroups, devices, names };
}

it('makes one lasting group of each stored one, the newest member first', () => {
  const { groups, storedGroups, devices, names } = groupsOf(78, 158, 78);
  const group = { uuid: 'one', name: 'Evening', model: 78 };
  runInAction(() => {
    storedGroups.groups.push({ ...group, deviceCodes: devices.map(({ code }) => code) });
    storedGroups.groups.push({ ...group, uuid: 'empty', deviceCodes: ['gone'] });
    storedGroups.groups.push({ ...group, uuid: 'car', model: 65_537, deviceCodes: ['gone'] });
  });
  // Three groups were stored, but the plain one whose only device is unknown is left out. The set
  // stays, even without members.
  expect(names()).toEqual([['Evening', 'Light 2', 'Light 1', 'Light 0'], ['Evening']]);
  expect(groups.stored.map(({ kind }) => kind)).toEqual(['plain', 'set']);

  const [first] = groups.stored;
  runInAction(() => {
    // Changes the stored record in place, under the same uuid.
    Object.assign(storedGroups.groups[0] as object, {
      name: 'Night',
      deviceCodes: [codeOf(78, 0)],
    });
  });
  // Compares identity: whoever holds the group keeps a valid object when its name and members
  // change.
  expect(groups.stored[0]).toBe(first);
  expect(names()[0]).toEqual(['Night', 'Light 0']);
});

it('calls a set as its leader is called', () => {
  const { groups, storedGroups, devices, names } = groupsOf(65_539, 65_540);
  const [leader, door] = devices.map(({ code }) => code) as [string, string];
  const car = { uuid: uuidOfSet(leader, 1), name: 'Car', model: 65_537 };
  runInAction(() => storedGroups.groups.push({ ...car, deviceCodes: [leader, door] }));
  // The stored name "Car" doesn't show. The first "Light 0" is the set's name, taken from its
  // leader, and the last is the leader as a member.
  expect(names()).toEqual([['Light 0', 'Light 1', 'Light 0']]);

  // The other one has led a car before, and hasn't told yet that it doesn't any more.
  const [set] = groups.stored;
  // Members come newest first, so the door is `newest` and the leader, stored first, is `first`.
  const [newest, first] = set?.members ?? [];
  runInAction(() => {
    Object.assign(newest?.device ?? {}, { status: { role: 'leader' } });
  });
  expect(set?.leader).toBe(first);
  expect(names()).toEqual([['Light 0', 'Light 1', 'Light 0']]);
});

it('a mesh group is driven where it is now, also when it has moved into another network', () => {
  const { groups, storedGroups, devices } = groupsOf(177);
  const [code] = devices.map((device) => device.code) as [string];
  runInAction(() => {
    groups.meshAddressOf = () => 0xc000;
    storedGroups.groups.push({ uuid: 'one', name: 'Garden', model: 177, deviceCodes: [code] });
  });
  const [garden] = groups.stored;
  expect(garden?.meshAddress).toBe(0xc000);
  runInAction(() => {
    groups.meshAddressOf = () => 0xc3f0;
  });
  // `garden` was taken before the move, so its address can't have been fixed when the group was
  // made.
  expect(garden?.meshAddress).toBe(0xc3f0);
});

it('drives mesh devices of a model at the address that all of them hear', () => {
  const { groups } = groupsOf(163, 180, 163, 173, 78);
  // Nothing is stored as a group here: these come from the devices alone. The two lights of model
  // 163 share one group, and model 78 gets none.
  expect(groups.ofModels.map(({ meshAddress, members }) => [meshAddress, members.length])).toEqual([
    [65_277, 2],
    [65_264, 1],
  ]);
});

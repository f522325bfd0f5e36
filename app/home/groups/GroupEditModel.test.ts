/*
 * Checks which lights a GroupEditModel offers and what its save does when the repository, the
 * account or the mesh changes or fails meanwhile. Most tests start from the home that open builds,
 * and edit either a new group or one saved through the repository beforehand. Where lights of a
 * mesh have to be told, parts.mesh is replaced by an object that has only changeGroup, whose
 * result lists the devices that didn't follow.
 */
import { expect, onTestFinished, test } from 'vitest';
import { homeWith } from '../../../tests/homeWith';
import { sceneStrip, tarnelStrip, voskerMatrix } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import type { Device } from '../../device/records/Device';
import type { Mesh } from '../../light/mesh/Mesh';
import { GroupEditModel } from './GroupEditModel';

async function open() {
  const strips = ['Shelf', 'Desk', 'Window'].map((name) => tarnelStrip({ name }));
  // Model 79 derives from 78, so this strip counts with the three others and makes the 4 in [[78,
  // 4]].
  const derived = tarnelStrip({ name: 'Bed', model: 79 });
  const home = await homeWith(...strips, derived, sceneStrip(), voskerMatrix());
  // Ends the home after a failed test too.
  onTestFinished(() => home.lifetime.end());
  // The defaults only satisfy the type checker; with three strips none of them is used.
  const [shelf = '', desk = '', window = ''] = strips.map(({ code }) => code);
  return { ...home, shelf, desk, window, bed: derived.code };
}

test('lights are grouped with their like, also under the name of the model they derive from', async () => {
  const { parts } = await open();
  const edited = new GroupEditModel(parts);
  // A matrix can't be grouped, nor can a light that is the only one of its kind.
  expect(edited.models.map(({ model, count }) => [model.identifier, count])).toEqual([[78, 4]]);
  const wembrel = edited.models[0]?.model;
  // There is a single model to choose from, and suggestModel takes it.
  edited.suggestModel();
  expect(edited.model).toBe(wembrel);
  expect(edited.lights.map(({ name }) => name)).toEqual(['Shelf', 'Desk', 'Window', 'Bed']);
});

test('who has one light of each kind hears that a second one is missing', async () => {
  const lacksSecond = async (...lights: VirtualController[]) => {
    const { parts, lifetime } = await homeWith(...lights);
    onTestFinished(() => lifetime.end());
    return new GroupEditModel(parts).lacksSecond;
  };
  // The first home has no pair. The second has one, which is enough although the scene strip stays
  // alone. The third has only a matrix, for which a second one wouldn't help, since it can't be
  // grouped.
  expect(await lacksSecond(tarnelStrip(), sceneStrip(), voskerMatrix())).toBe(true);
  expect(await lacksSecond(tarnelStrip(), tarnelStrip(), sceneStrip())).toBe(false);
  expect(await lacksSecond(voskerMatrix())).toBe(false);
});

test('a changed group keeps who has joined it meanwhile, and whom this phone does not know', async () => {
  const { parts, model, shelf, desk, window, bed } = await open();
  // No device of this home has this code; as a member it is listed all the same.
  const ELSEWHERE = '514D004EA1B2C3D4E5F6';
  const members = (...deviceCodes: string[]) => ({ name: 'Room', model: 78, deviceCodes });
  const group = await parts.groupRepository.save(members(shelf, desk, ELSEWHERE));
  const edited = new GroupEditModel(parts, group);
  expect(edited.lights.map(({ id }) => id)).toContain(ELSEWHERE);
  // Compared with the saved members, this takes desk out and adds window.
  edited.choose(new Set([shelf, ELSEWHERE, window]));
  // It is still being written while the user is done.
  const joining = members(shelf, desk, ELSEWHERE, bed);
  // Not awaited, so that bed joins while the edit is open. Saving then has to apply only its own
  // changes to the newer list: shelf, desk, ELSEWHERE and bed, less desk, plus window.
  const joined = parts.groupRepository.save({ uuid: group.uuid, ...joining });
  await edited.save();
  await joined;
  expect(parts.groupRepository.find(group.uuid)?.deviceCodes).toEqual([
    shelf,
    ELSEWHERE,
    bed,
    window,
  ]);
  // The home shows 3 devices for the 4 codes, because it has none for ELSEWHERE.
  expect(model.groups.map(({ name, devices }) => [name, devices.length])).toEqual([['Room', 3]]);
});

test('a light that another phone removes while it is chosen doesn’t join', async () => {
  const { parts, shelf, desk, window } = await open();
  const edited = new GroupEditModel(parts);
  edited.setName('Room');
  edited.suggestModel();
  edited.choose(new Set([shelf, desk, window]));
  // Nobody calls choose again after this, so hasEnough and save have to leave window out by
  // themselves.
  await parts.deviceRepository.remove([window]);
  expect(edited.hasEnough).toBe(true);
  expect((await edited.save()).deviceCodes).toEqual([shelf, desk]);
  // Only shelf is left of the three chosen: two lights were enough for a group, one isn't.
  await parts.deviceRepository.remove([desk]);
  expect(edited.hasEnough).toBe(false);
});

test('a group whose making got no answer is not made twice', async () => {
  const { parts, shelf, desk } = await open();
  const edited = new GroupEditModel(parts);
  edited.setName('Room');
  edited.suggestModel();
  edited.choose(new Set([shelf, desk]));
  // Bound, because it is called without its object below.
  const saveGroup = parts.account.saveGroup.bind(parts.account);
  // The real call goes through first, so the group exists in the account although its maker sees
  // an error.
  parts.account.saveGroup = async (group) => {
    await saveGroup(group);
    throw new Error('The connection was lost');
  };
  await expect(edited.save()).rejects.toThrow('lost');
  parts.account.saveGroup = saveGroup;
  // The same edit is saved again, and has to end up with the group of the first attempt: a single
  // Room.
  await edited.save();
  expect(parts.groupRepository.groups.map(({ name }) => name)).toEqual(['Room']);
});

test('in a mesh, only lights that are there can join, and members that are away can stay', async () => {
  const { parts, shelf, desk, window } = await open();
  const group = await parts.groupRepository.save({
    name: 'Garden',
    model: 177,
    deviceCodes: [shelf, desk],
  });
  const edited = new GroupEditModel(parts, group);
  // A missing light is turned away if it is new to the group, as window is, but accepted if it is
  // a member already, as desk is.
  const canJoin = [
    { id: window, isMissing: false },
    { id: window, isMissing: true },
    { id: desk, isMissing: true },
  ].map((light) => edited.canJoin(light));
  expect(canJoin).toEqual([true, false, true]);
});

test('who can’t be told to leave a group of the mesh stays in it, unless the user wants it gone anyway', async () => {
  const { parts, shelf, desk, window } = await open();
  const told: string[][] = [];
  // Handing back every device means that none could be told, so window lands in staying and
  // remains a member.
  const changeGroup = async (_: string, devices: readonly Device[]) => {
    told.push(devices.map(({ code }) => code));
    return devices;
  };
  const mesh = async () => ({ changeGroup }) as unknown as Mesh;
  const { uuid } = await parts.groupRepository.save({
    name: 'Garden',
    model: 177,
    deviceCodes: [shelf, desk, window],
  });
  const members = () => parts.groupRepository.find(uuid)?.deviceCodes;
  // Starts from the group as it is stored at that moment, with the same choice that leaves window
  // out.
  const edit = () => {
    const edited = new GroupEditModel({ ...parts, mesh }, parts.groupRepository.find(uuid));
    edited.choose(new Set([shelf, desk]));
    return edited;
  };
  const edited = edit();
  await edited.save();
  expect([edited.staying, members()]).toEqual([[window], [shelf, desk, window]]);
  // Naming window here drops it without its consent: changeGroup gets an empty list this time,
  // hence the second entry in told.
  await edit().save([window]);
  expect(members()).toEqual([shelf, desk]);
  expect(told).toEqual([[window], []]);
});

test('a group that another phone deletes while it is edited only comes back as a new one', async () => {
  const { parts, shelf, desk, window } = await open();
  const group = await parts.groupRepository.save({
    name: 'Room',
    model: 78,
    deviceCodes: [shelf, desk],
  });
  const edited = new GroupEditModel(parts, group);
  edited.choose(new Set([shelf, window]));
  // Happens without the edit's doing; its save has to fail rather than bring the group back.
  await parts.groupRepository.remove([group.uuid]);
  await expect(edited.save()).rejects.toThrow('gone');
  expect([edited.isGone, parts.groupRepository.groups]).toEqual([true, []]);
  // The new edit keeps the name, the model and the choice of shelf and window, but not the uuid,
  // so saving makes another group.
  const again = await edited.anew().save();
  expect(again).toMatchObject({ name: 'Room', model: 78, deviceCodes: [shelf, window] });
  expect(again.uuid).not.toBe(group.uuid);
});

test('a group of the mesh is there as soon as its user is done, though its lights hear of it one by one', async () => {
  const { parts } = await open();
  const codes = ['514D00B1A1B2C3D4E5F6', '514D00B1A1B2C3D4E5F7'];
  for (const code of codes) await parts.deviceRepository.save({ code, name: 'Spot', model: 177 });
  // Makes a new group of both spots; the given changeGroup decides how the mesh answers.
  const make = (changeGroup: Mesh['changeGroup']) => {
    const mesh = async () => ({ changeGroup }) as unknown as Mesh;
    const edited = new GroupEditModel({ ...parts, mesh });
    edited.setName('Garden');
    edited.setModel(parts.catalogue.modelOf(177));
    edited.choose(new Set(codes));
    return edited.save();
  };
  const { groupRepository } = parts;
  // Both spots come back as not reached, which leaves no member: saving rejects, and no group
  // remains in the repository.
  await expect(make(async (_, devices) => [...devices])).rejects.toThrow('None');
  expect(groupRepository.groups).toEqual([]);
  // The app ends before they are told.
  void make(() => new Promise(() => undefined));
  // That save never settles, as its changeGroup doesn't, so it can't be awaited. Polling finds the
  // group that was stored before any light has answered.
  await expect
    .poll(() => groupRepository.groups)
    .toMatchObject([{ name: 'Garden', deviceCodes: codes }]);
});

/*
 * Drives keepGroupLooks through a change, a lost host, two later starts and the removal of the
 * group. One in-memory store outlives all the app openings, so what the first opening writes is
 * what the later ones read. The first later start finds the stored look intact, the second finds
 * it overwritten with four odd bytes. Fake timers replace real waiting, so each step that depends
 * on a delay has to advance them.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MemoryFiles } from '../../../tests/testPlatform';
import { meshStrip } from '../../../virtual/controllers/models';
import { HouseWithMesh, type OpenApp } from '../../device/link/mesh/meshFixture';
import { connect } from '../../device/session/connect';
import { DeviceGroup } from '../../device/session/DeviceGroup';
import { runOnTarget } from '../../device/session/DeviceTarget';
import { registerPreferences, soon } from '../../device/session/sessionFixture';
import { keepGroupLooks } from './keepGroupLooks';

beforeEach(() => {
  registerPreferences();
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const GREEN = 0xff00ff00;

it('a mesh group looks after a start as it did before, also members that have never told this phone anything', async () => {
  const house = new HouseWithMesh(0);
  for (const light of [meshStrip({ lightDriverType: 14 }), meshStrip(), meshStrip()]) {
    house.lights.push(house.place(light));
  }
  const files = new MemoryFiles();
  // Shallow, so that MobX tracks which groups are listed but leaves the DeviceGroup objects
  // themselves alone.
  const groups = observable.array<DeviceGroup>([], { deep: false });
  const groupIn = (app: OpenApp) => {
    const members = house.lights.map((light) => app.find(light));
    const { model } = members[0]?.device ?? expect.fail();
    const details = { kind: 'mesh', uuid: 'garden', name: 'Garden', model } as const;
    return new DeviceGroup({ ...details, members, meshAddress: 0xc001 });
  };
  const app = await house.open();
  for (const { code } of house.lights) app.groups.set(code, [0xc001]);
  const group = groupIn(app);
  const isCutOff = observable.box(false);
  const write = vi.spyOn(files, 'write');
  keepGroupLooks(
    files,
    () => groups,
    () => isCutOff.get(),
  );
  runInAction(() => groups.push(group));
  const leave = group.keepInStep();
  const target = { kind: 'group', group } as const;
  await soon(connect(target));
  await soon(runOnTarget(target, (device) => device.setSolidColor(GREEN, 0.5)));
  // The app loses its host right after the change.
  runInAction(() => isCutOff.set(true));
  // A write tried while the host is gone fails, so the look survives only if it is written after
  // isCutOff turns false again.
  write.mockRejectedValue(new Error('The host is gone'));
  leave();
  for (const member of group.members) await soon(member.disconnect());
  write.mockRestore();
  runInAction(() => isCutOff.set(false));
  await vi.advanceTimersByTimeAsync(100);

  // The intact file must come first, as the broken pass overwrites it for good.
  for (const isBroken of [false, true]) {
    if (isBroken) await files.write('device_composition_data/garden', Uint8Array.of(1, 1, 0, 99));
    const later = groupIn(await house.open(app.phone));
    const driverOf = () => later.members.map(({ device }) => device.config.ports.get(1));
    // Noted before the look is given back: members differ in driver type, and the group's look
    // must not replace a member's own.
    const drivers = driverOf().map((lights) => lights?.lightsDriverType);
    keepGroupLooks(files, () => [later]);
    await vi.advanceTimersByTimeAsync(100);
    const looks = later.members.map(({ device }) => [
      device.isLookKnown,
      device.config.ports.get(1)?.lfx.solidColor === GREEN,
    ]);
    // Intact gives [true, true] for each of the three members, broken gives [false, false].
    expect(looks).toEqual(Array(3).fill([!isBroken, !isBroken]));
    expect(driverOf().map((lights) => lights?.lightsDriverType)).toEqual(drivers);
  }

  // Only the first keepGroupLooks call watches this list; emptying it stops the following and
  // removes the group's file.
  runInAction(() => groups.clear());
  await vi.advanceTimersByTimeAsync(100);
  expect(files.stored.size).toBe(0);
});

/*
 * Checks what becomes of group members that can't be reached for a while. Virtual strips are
 * joined into a group light, keepPageConnected looks after the connections, and keepTogether runs
 * beside it. Members drop out through lost power or pending firmware, the group is changed
 * meanwhile, and the returning members must take over the change without having other things
 * overwritten.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { tarnelStrip } from '../../virtual/controllers/models';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { pause } from '../base/waiting';
import { type AccountStore, AccountStoreService } from '../cloud/AccountStore';
import { showConfirmDialog } from '../common/dialog/showConfirmDialog';
import { connect } from '../device/session/connect';
import { DeviceGroup } from '../device/session/DeviceGroup';
import { home, soon } from '../device/session/sessionFixture';
import { services } from '../shell/services';
import { keepPageConnected } from './connect/keepPageConnected';
import { keepTogether } from './frame/keepTogether';
import { lightOf } from './lightOf';

vi.mock('../common/notice/toasts', () => ({ showErrorToast: vi.fn() }));
vi.mock('./connect/helpFor', () => ({
  helpFor: () => ({ title: '', hint: '', next: { text: '' } }),
}));
// The promise never settles, so the dialog counts as open and unanswered for the rest of the test.
vi.mock('../common/dialog/showConfirmDialog', () => ({
  showConfirmDialog: vi.fn(() =>
    Object.assign(new Promise<undefined>(() => undefined), { close: vi.fn() }),
  ),
}));

services.register(AccountStoreService, () => ({}) as AccountStore);

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/** Until a light that says nothing is given up. */
const NOTICED_MS = 70_000;

it('members that lose their power are named, and hear what was changed when it is back', async () => {
  const house = home();
  const strips = ['Shelf', 'Desk', 'Window'].map((name) => tarnelStrip({ name }));
  const members = await Promise.all(strips.map((strip) => house.find(strip)));
  for (const member of members) await soon(member.connect());
  const { model } = members[0]?.device ?? expect.fail();
  const group = new DeviceGroup({ kind: 'plain', uuid: '', name: 'Room', model, members });
  const light = lightOf({ kind: 'group', group });
  const stopKeeping = keepPageConnected(light.target, {
    // Uses up the whole time allowed and finds nothing, so this search is no help in bringing a
    // light back.
    locate: (_, limit) => pause(limit).then(() => undefined),
    leave: vi.fn(),
    isCutOff: () => false,
  });
  const stopTogether = keepTogether(light);
  // Reads the strips themselves and not the app's records, so it shows what really arrived.
  const shown = () => strips.map(({ isOn, config }) => [isOn, config.ports.get(1)?.lfx.speed]);

  const cut = strips.slice(0, 2);
  for (const strip of cut) strip.silent = true;
  await vi.advanceTimersByTimeAsync(NOTICED_MS);
  expect(light.absent.map(({ name }) => name)).toEqual(['Shelf', 'Desk']);
  // True although two members are away: being absent doesn't count as having missed the change.
  expect(await soon(light.change((device) => device.setLfxSpeed(3)))).toBe(true);
  for (const strip of cut) {
    // Makes the strips come back switched off while the third is still on, so that an unwanted
    // switching would be noticed.
    for (const port of strip.config.ports.values()) port.isLightOn = false;
    strip.silent = false;
  }
  await vi.advanceTimersByTimeAsync(20_000);
  expect(light.absent).toEqual([]);
  // Nobody has switched the group.
  expect(shown()).toEqual([
    [false, 3],
    [false, 3],
    [true, 3],
  ]);
  // One member was still there throughout, so nobody had to be asked for help.
  expect(showConfirmDialog).not.toHaveBeenCalled();

  for (const strip of strips) strip.silent = true;
  await vi.advanceTimersByTimeAsync(NOTICED_MS + 60_000);
  // With all three gone the dialog appears, and just once although the silence goes on for another
  // minute.
  expect(showConfirmDialog).toHaveBeenCalledTimes(1);
  stopTogether();
  stopKeeping();
});

it('a member that waits for firmware is missing, and hears later what was changed', async () => {
  const house = home();
  const [shelf, desk] = [tarnelStrip({ name: 'Shelf' }), tarnelStrip({ name: 'Desk' })];
  // Limited to Bluetooth, so there is no other way to reach the strips.
  const find = (strip: VirtualController) => house.find(strip, { over: ['bluetooth'] });
  const members = [await find(shelf), await find(desk)] as const;
  const { model } = members[1].device;
  const group = new DeviceGroup({ kind: 'plain', uuid: '', name: 'Room', model, members });
  const light = lightOf({ kind: 'group', group });
  for (const strip of [shelf, desk]) strip.waitsForFirmware = true;
  // Connecting fails as long as no member is ready.
  await expect(soon(connect(light.target))).rejects.toThrow();

  desk.waitsForFirmware = false;
  // Ends the desk's session after its firmware is ready, so that the next attempt starts afresh.
  await soon(members[1].disconnect());
  await soon(connect(light.target));
  // One usable member is enough for the group to connect; the other is listed as absent.
  expect(light.absent.map(({ name }) => name)).toEqual(['Shelf']);
  const stopTogether = keepTogether(light);
  const stopKeeping = keepPageConnected(light.target, {
    locate: (_, limit) => pause(limit).then(() => undefined),
    leave: vi.fn(),
    isCutOff: () => false,
  });
  await vi.advanceTimersByTimeAsync(5000);
  expect(await soon(light.change((device) => device.setLfxSpeed(3)))).toBe(true);
  shelf.waitsForFirmware = false;
  await soon(members[0].disconnect());
  await vi.advanceTimersByTimeAsync(30_000);
  expect(light.absent).toEqual([]);
  // The shelf was absent when the speed was set to 3, so it can have got the value only after its
  // return.
  expect([shelf, desk].map(({ config }) => config.ports.get(1)?.lfx.speed)).toEqual([3, 3]);
  stopKeeping();
  stopTogether();
});

/*
 * Virtual strips in one group go away and come back while keepTogether runs, and the tests check
 * which settings each strip ends up with. Most follow one path: open the page, let a member leave,
 * change the group, let the member return, then read the strips. Time is faked, so the wait after
 * opening and the loss of a link pass at once. Some tests change a strip's port directly, which
 * stands for a change that this phone didn't make.
 */
import { runInAction } from 'mobx';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { firstPort } from '../../../virtual/controllers/commands/ports';
import { carChannels, pcStrip, tarnelStrip } from '../../../virtual/controllers/models';
import { BLUE, GREEN, RED } from '../../base/color';
import { DeviceGroup } from '../../device/session/DeviceGroup';
import { soon } from '../../device/session/sessionFixture';
import { openGroup } from '../groupFixture';
import type { Light } from '../Light';
import { lightOf } from '../lightOf';
import { keepTogether } from './keepTogether';

beforeEach(() => {
  // Set before a room is built, so that the timers of its connections and of keepTogether are fake
  // ones too.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const MINUTE_MS = 60_000;
/**
 * The default of 5 seconds stays within the 10 seconds in which a light still counts as there at
 * the opening. MINUTE_MS goes well past them.
 */
const settle = (ms = 5000) => vi.advanceTimersByTimeAsync(ms);

/** A group of strips that can be away, with what somebody does on its page. */
async function roomOf(count: number, make = tarnelStrip) {
  const strips = Array.from({ length: count }, () => make());
  const { members, light } = await soon(openGroup(strips, { over: ['bluetooth'] }));
  const [first = expect.fail(), second = expect.fail()] = members;
  const { model } = first.device;
  // Makes a new group object around the same members each time. Calling it again with the same
  // uuid is like a new start of the app, while another uuid gives a different group with the same
  // lights.
  const groupOf = (uuid: string) =>
    lightOf({
      kind: 'group',
      group: new DeviceGroup({ kind: 'plain', uuid, name: 'Room', model, members }),
    });
  return {
    strips,
    members,
    first,
    second,
    light,
    groupOf,
    open(opened: Light = light) {
      const close = keepTogether(opened);
      onTestFinished(close);
      return close;
    },
    leave: (...gone: typeof members) =>
      Promise.all(gone.map((member) => soon(member.disconnect()))),
    // Members connect one by one, so each can be noticed as an arrival of its own. The wait
    // afterwards gives the messages that they missed time to arrive.
    comeBack: async (...back: typeof members) => {
      for (const member of back) await soon(member.connect());
      await settle();
    },
    // Read from the virtual strips and not from the phone's records, so a change counts only once
    // it has reached the light.
    areOn: () => strips.map(({ isOn }) => isOn),
    speeds: () => strips.map((strip) => firstPort(strip).lfx.speed),
  };
}

const switchTo = (light: Light, on: boolean) =>
  soon(light.change((device) => device.turnOnOff(on)));
const setSpeed = (light: Light, speed: number) =>
  soon(light.change((device) => device.setLfxSpeed(speed)));

// With isOn true, the group is switched off while both strips are there, and the second is lit on
// its own while away. It returns lit, [false, true], but with speed 3, which it did miss. Being
// different from the group is no reason to be changed; having missed something is.
test.each([true, false])(
  'a light that comes back to an open group stays as it is (lit: %s) until somebody switches the group',
  async (isOn) => {
    const { strips, second, light, open, leave, comeBack, areOn, speeds } = await roomOf(2);
    open();
    await settle();
    await switchTo(light, !isOn);
    // The second round shows that an earlier return leaves nothing behind that would switch the
    // light later.
    for (const _ of ['once', 'again']) {
      await leave(second);
      Object.assign(firstPort(strips[1] ?? expect.fail()), { isLightOn: isOn });
      await setSpeed(light, 3);
      await comeBack(second);
      expect([areOn(), speeds()]).toEqual([
        [!isOn, isOn],
        [3, 3],
      ]);
    }
    // Now the switch itself falls into the absence, so the member hears it on its return.
    await leave(second);
    await switchTo(light, !isOn);
    await comeBack(second);
    expect(areOn()).toEqual([!isOn, !isOn]);
  },
);

test('lights of a group that the app has opened by itself stay as they are', async () => {
  const { strips, second, light, areOn, speeds } = await roomOf(2);
  const port = firstPort(strips[1] ?? expect.fail());
  port.isLightOn = false;
  Object.assign(port.lfx, { speed: 3 });
  // Brings the phone's record up to date with what was set directly on the strip. The group then
  // knows that its members differ, and still leaves them so.
  await soon(second.readConfiguration());
  const before = speeds();
  // With isReturn, no light is waiting to be brought in line, so neither the dark strip nor its
  // speed of 3 is touched.
  onTestFinished(keepTogether(light, { isReturn: true }));
  await settle();
  expect([areOn(), speeds()]).toEqual([[true, false], before]);
});

test('a light that is there only a while after its group was opened stays as it is', async () => {
  const { strips, second, open, leave, comeBack, speeds } = await roomOf(2);
  await leave(second);
  // A member that is merely disconnected could still be on its way. Without any way to reach it,
  // it is offline, and the timer of keepTogether drops it from those to be brought in line.
  runInAction(() => second.device.reachable.clear());
  Object.assign(firstPort(strips[1] ?? expect.fail()).lfx, { speed: 3 });
  const before = speeds();
  open();
  // One minute is past the 10 seconds after which offline members are dropped.
  await settle(MINUTE_MS);
  runInAction(() => second.device.reachable.add('bluetooth'));
  await comeBack(second);
  expect(speeds()).toEqual(before);
});

// The second strip has missed 7 and the first has heard it before leaving. Whichever returns
// first, the older 2 must not come up again, neither from the member that was away nor from the
// group.
test('the newest choice for a group holds, whichever of its lights is back first', async () => {
  const { first, second, light, open, leave, comeBack, speeds } = await roomOf(2);
  open();
  await setSpeed(light, 2);
  await settle(MINUTE_MS);
  await leave(second);
  await setSpeed(light, 7);
  await leave(first);
  await comeBack(second);
  expect(speeds()).toEqual([7, 7]);
  await comeBack(first);
  expect(speeds()).toEqual([7, 7]);
});

test('a light that lost its power right before its group was changed hears that when it is back', async () => {
  const { strips, second, light, open, comeBack, speeds } = await roomOf(2);
  const strip = strips[1] ?? expect.fail();
  open();
  await settle();
  // The strip stops answering while its link still looks fine, so speed 3 is sent into the void.
  // The member is noticed as gone only later, which is why keepTogether counts missed changes from
  // when they began to wait and not from when the link was lost.
  strip.silent = true;
  await setSpeed(light, 3);
  await settle(MINUTE_MS);
  expect(second.device.link).toBe('disconnected');
  strip.silent = false;
  await comeBack(second);
  expect(speeds()).toEqual([3, 3]);
});

test('a light that comes back hears once what was changed, but again if that got lost', async () => {
  const { strips, second, light, open, leave, comeBack, speeds } = await roomOf(2);
  open();
  await settle();
  await leave(second);
  await setSpeed(light, 3);
  await settle();
  // The first message after the return fails. What it carried has to stay noted as missed, so the
  // next return brings speed 3.
  vi.spyOn(second, 'send').mockRejectedValueOnce(new Error('The link was lost'));
  await comeBack(second);
  expect(speeds()).not.toEqual([3, 3]);
  await leave(second);
  await comeBack(second);
  expect(speeds()).toEqual([3, 3]);
  // Speed 3 has been delivered by now, so it is settled. The 6 that is set during this absence
  // stays, and the strips end at [3, 6].
  await leave(second);
  // By a remote control.
  Object.assign(firstPort(strips[1] ?? expect.fail()).lfx, { speed: 6 });
  await comeBack(second);
  expect(speeds()).toEqual([3, 6]);
});

test('a light that comes back doesn’t hear what another phone has changed for its group since', async () => {
  const { first, second, light, open, leave, comeBack, areOn, speeds } = await roomOf(2);
  open();
  await settle();
  await leave(second);
  await setSpeed(light, 3);
  await switchTo(light, false);
  await settle();
  // Stands for another phone's change of the switch reaching the group. Our own switching off is
  // outdated by that and no longer passed on, while speed 3 still is: the second strip comes back
  // lit, but with the new speed.
  first.changes.giveWay({ asked: ['isLightOn'], crossed: [] });
  await comeBack(second);
  expect([areOn(), speeds()]).toEqual([
    [false, true],
    [3, 3],
  ]);
});

test('many lights that connect one after the other are as somebody has switched the group meanwhile', async () => {
  const { members, light, open, leave, comeBack, areOn } = await roomOf(12);
  // Only the first strip stays. Three more are back when the group is switched off, so four hear
  // it directly and the last eight learn it as they connect.
  await leave(...members.slice(1));
  open();
  await comeBack(...members.slice(1, 4));
  await switchTo(light, false);
  await comeBack(...members.slice(4));
  expect(areOn()).toEqual(Array(12).fill(false));
});

// The second strip is still lit only because it missed the switching off. When the group opens, a
// light in that state must not count as a reason to shine, or one late strip would turn on the
// whole room.
test('a group that was switched off doesn’t go on when it is opened, as one of its lights hasn’t heard that', async () => {
  const { members, first, second, light, open, leave, comeBack, areOn } = await roomOf(3);
  await leave(second);
  await switchTo(light, false);
  await leave(...members);
  await comeBack(first);
  open();
  await comeBack(...members);
  expect(areOn()).toEqual([false, false, false]);
});

test('a light that somebody has switched on by itself since its group was switched off shines, and so does the group', async () => {
  const { second, light, open, leave, comeBack, areOn } = await roomOf(2);
  await leave(second);
  await switchTo(light, false);
  await comeBack(second);
  const alone = lightOf({ kind: 'single', controller: second });
  // Switching the strip by itself is newer than what the group asked for, so the missed switching
  // off no longer holds for it. It counts as truly lit, and opening the group turns the other one
  // on too.
  await switchTo(alone, false);
  await switchTo(alone, true);
  open();
  await settle();
  expect(areOn()).toEqual([true, true]);
});

test('a light that comes back has copied settings to the same channels as the others of its group', async () => {
  const { strips: vans, second, light, open, leave, comeBack } = await roomOf(2, carChannels);
  open();
  await settle();
  const channel = light.part({ ports: 1 });
  await soon(channel.change((device) => device.setSolidColor(GREEN, 1)));
  await leave(second);
  // Two calls of the same kind with different targets, 4 and 8. Both have to be remembered: if the
  // later one replaced the earlier, channel 4 of the returning light would not turn green.
  for (const to of [4, 8]) await soon(channel.change((device) => device.copyChannelSettings(to)));
  await comeBack(second);
  const colors = vans.map(({ config }) =>
    [4, 8].map((port) => config.ports.get(port)?.lfx.solidColor),
  );
  expect(colors).toEqual([
    [GREEN, GREEN],
    [GREEN, GREEN],
  ]);
});

const drawn = (color: number) => ({ modeId: 1, segments: [{ pixelCount: 9, position: 0, color }] });
const draw = (light: Light, color: number) =>
  soon(light.change((device) => device.saveDiyLfx(drawn(color))));

// Each row gives the end of the test's name, the color that the second strip must end with, and
// what happens between its return and the next opening of the page. The first strip ends blue in
// every row.
test.each<[string, number, (room: Awaited<ReturnType<typeof roomOf>>) => unknown]>([
  ['gets what was drawn for its group meanwhile', BLUE, () => undefined],
  [
    'has been drawn on by itself since keeps that',
    GREEN,
    ({ second }) => draw(lightOf({ kind: 'single', controller: second }), GREEN),
  ],
  [
    'has been drawn on by another phone since keeps that',
    GREEN,
    async ({ strips: [, strip = expect.fail()], leave, comeBack, second }) => {
      await leave(second);
      Object.assign(firstPort(strip).lfx, { diy: drawn(GREEN) });
      await comeBack(second);
    },
  ],
  ['comes back the next day keeps what it has', RED, () => settle(24 * 60 * MINUTE_MS)],
])('a light that %s, also after a new start', async (_, color, happens) => {
  const room = await roomOf(2, pcStrip);
  const { strips, second, groupOf, open, leave, comeBack } = room;
  const light = groupOf('room');
  await draw(light, RED);
  await leave(second);
  await draw(light, GREEN);
  // Two drawings are missed, and only the newer one may arrive.
  await draw(light, BLUE);
  // The group moves on to another mode, yet the missed drawing still has to reach the strip that
  // was away.
  await soon(light.change((device) => device.switchOperatingMode('pc')));
  // No page is open for the group here, so nothing is passed on yet and the strip keeps its red
  // drawing.
  await comeBack(second);
  await happens(room);
  const colors = () => strips.map((strip) => firstPort(strip).lfx.diy.segments[0]?.color);
  // What a group was told is no matter of others that have the same light.
  open(groupOf('other'));
  await settle();
  const [, before] = colors();
  // Opening another group with the same lights must not deliver the drawing. In the row that
  // expects blue at the end, the strip is therefore still red here; in the others it already has
  // its final color.
  expect(before).toBe(color === BLUE ? RED : color);
  open(groupOf('room'));
  await settle();
  expect(colors()).toEqual([BLUE, color]);
});

test('a light whose drawing this phone has never read keeps it', async () => {
  const { strips, second, light, open, leave, comeBack } = await roomOf(2, pcStrip);
  await leave(second);
  // The phone doesn't know what is drawn on this strip, so it can't tell whether the drawing is
  // newer than its own. The green one is kept rather than overwritten with blue.
  second.device.isConfigKnown = false;
  Object.assign(firstPort(strips[1] ?? expect.fail()).lfx, { diy: drawn(GREEN) });
  await draw(light, BLUE);
  await comeBack(second);
  open();
  await settle();
  expect(firstPort(strips[1] ?? expect.fail()).lfx.diy.segments[0]?.color).toBe(GREEN);
});

/*
 * Checks what lightOf makes of one controller or a group: its link, whether it is lit, its name,
 * model and parts, and what people are told when a change fails. Virtual lights stand behind most
 * controllers, and fake timers let the tests pass through timeouts at once. Toasts are mocked, so
 * messages are read from the calls of the mock. Those calls can add up over several tests, which
 * is why one of them clears the mock before it counts.
 */
import { runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { testPlatform } from '../../tests/testPlatform';
import {
  carChannels,
  carLamp,
  carSet,
  pirrelLight,
  sceneStrip,
  tarnelStrip,
} from '../../virtual/controllers/models';
import type { CloudClient } from '../cloud/CloudClient';
import { showErrorToast } from '../common/notice/toasts';
import { builtInModels } from '../device/discovery/discoveryFixture';
import { carLightZones } from '../device/families/carZones';
import { createDevice } from '../device/families/reports';
import { RelayTransport } from '../device/link/transports/RelayTransport';
import { DeviceController } from '../device/session/DeviceController';
import { DeviceGroup, uuidOfSet } from '../device/session/DeviceGroup';
import { home, lanModel, soon } from '../device/session/sessionFixture';
import { PlatformService } from '../shell/platform';
import { services } from '../shell/services';
import { lightOf } from './lightOf';
import { relayEvents } from './relayEvents';
import { tellOfMissedChange } from './tellOfMissedChange';

// Vitest lifts these mocks above the imports, so the code under test gets them as well.
vi.mock('../common/notice/toasts', () => ({ showErrorToast: vi.fn() }));
vi.mock('../common/notice/showProgressOverlay', () => ({
  showProgressOverlay: () => ({ dismiss: () => undefined }),
}));

beforeEach(() => {
  services.register(PlatformService, () => testPlatform());
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The group goes by the model of its first member, so an empty list fails the test right here.
 */
function roomOf(members: readonly DeviceController[]) {
  const { model } = members[0]?.device ?? expect.fail();
  const group = new DeviceGroup({ kind: 'plain', uuid: '', name: 'Room', model, members });
  return lightOf({ kind: 'group', group });
}

it('tells once, and only then, that a light left before it got the last changes', async () => {
  const strip = tarnelStrip({ name: 'Shelf' });
  const events = { onMissed: tellOfMissedChange };
  const controller = await home().find(strip, { events });
  const light = lightOf({ kind: 'single', controller });
  const dim = (value: number) => light.change((device) => device.setLightsBrightness(value));
  // Silence alone doesn't end the link at once. The strip says nothing for 20 seconds, is then
  // checked, and has 5 more seconds to be given up before it answers again and is connected anew.
  const leaveAndReturn = async () => {
    strip.silent = true;
    await vi.advanceTimersByTimeAsync(20_000);
    await controller.checkAlive();
    await vi.advanceTimersByTimeAsync(5000);
    expect(light.link).not.toBe('connected');
    strip.silent = false;
    await soon(controller.connect());
  };

  await soon(controller.connect());
  await soon(dim(0.2));
  // The strip has taken 0.2 and its configuration has been read back, so nothing is outstanding
  // when it falls silent. This first round must end without a toast.
  await soon(controller.readConfiguration());
  await leaveAndReturn();
  expect(showErrorToast).not.toHaveBeenCalled();

  strip.silent = true;
  // Two changes go unanswered, yet one toast is expected for both.
  await soon(dim(0.5));
  await soon(dim(0.6));
  await leaveAndReturn();
  expect(vi.mocked(showErrorToast).mock.calls).toEqual([['Shelf didn’t get your last change']]);
  // Once back, the light shows what the strip really keeps: the 0.2 that it took, not the 0.5 or
  // 0.6 that it missed. Two digits allow a difference of less than 0.005.
  expect(light.state.lfx.brightness).toBeCloseTo(0.2, 2);
});

it('names the members of a group that failed, even those that nobody has named', async () => {
  const house = home();
  const find = (name: string) => house.find(tarnelStrip({ name }));
  const members = [await find('Shelf'), await find('Desk'), await find('')] as const;
  for (const member of members) await soon(member.connect());
  // Sending is made to fail after all three are connected, so that it is the change itself that
  // goes wrong for the last two.
  for (const member of members.slice(1)) {
    vi.spyOn(member, 'send').mockRejectedValue(new Error('No network'));
  }
  const { model } = members[0].device;
  const light = roomOf(members);
  // One member that fails is enough for false, although the first has switched off.
  expect(await soon(light.change((device) => device.turnOnOff(false)))).toBe(false);
  expect(showErrorToast).toHaveBeenCalledWith(`Desk and ${model.name} didn’t get your last change`);
  // The members that failed still count as lit, since they never took the change. The third has an
  // empty name, so the message above calls it by its model.
  expect(members.map(({ device }) => device.isLightOn)).toEqual([false, true, true]);
});

it.each([10007, 10008])(
  'who has heard from the cloud why (%i) hears nothing else',
  async (code) => {
    const answer = { code, desc: 'The light sleeps' };
    // Whatever is asked, this cloud gives the same answer, so both commands below get the error
    // with its own text.
    const cloud = { askAsUser: async () => answer } as unknown as CloudClient;
    const device = createDevice({
      code: '514D004E',
      name: 'Far',
      model: builtInModels.modelOf(78),
    });
    device.addresses.set('remote', device.code);
    device.reachable.add('remote');
    const transports = {
      remote: () => new RelayTransport(cloud, relayEvents(device), device.code),
    };
    const events = { onMissed: tellOfMissedChange };
    const controller = new DeviceController(device, transports, events);
    await soon(controller.connect({ opensOnly: true }));
    // This cloud never gives a configuration, so the link is set to ready by hand. Without that,
    // the change wouldn't meet a connected light.
    runInAction(() => {
      device.link = 'ready';
    });
    // Drops what earlier tests and the connecting above may have shown, so that what is counted
    // comes from the change.
    vi.mocked(showErrorToast).mockClear();
    const light = lightOf({ kind: 'single', controller });
    const change = light.change((it) => Promise.all([it.setLfxSpeed(3), it.turnOnOff(false)]));
    expect(await soon(change)).toBe(false);
    // Leaves time for a late message about a missed change, which would show up as a second text.
    await vi.advanceTimersByTimeAsync(5000);
    const told = vi.mocked(showErrorToast).mock.calls.flat();
    // Two commands fail, so the same text may come twice. The set folds repeats, and the test
    // insists that no other text is among them.
    expect([...new Set(told)]).toEqual(['The light sleeps']);
  },
);

it.each([
  ['that has gone', ({ device }: DeviceController) => device.addresses.clear()],
  [
    'that another phone has',
    ({ device }: DeviceController) => {
      device.heldBy = { phone: 'Ben’s' };
    },
  ],
])(
  'one %s while it was lit doesn’t keep its group from being lit, unless it is so with all',
  async (_, lose) => {
    const house = home();
    const find = () => house.find(sceneStrip(), { over: ['bluetooth'] });
    const members = [await find(), await find()] as const;
    const [left, right] = members;
    const light = roomOf(members);
    // The member disconnects first and is then made unreachable, so the app still holds its last
    // state, which says that it is lit.
    const leave = async (member: DeviceController) => {
      await soon(member.disconnect());
      runInAction(() => lose(member));
    };
    for (const member of members) await soon(member.connect());
    await leave(right);
    // Switches off the left member by itself. The right one still counts as lit but can't be
    // reached, so the group goes by the left one and is off.
    await soon(lightOf({ kind: 'single', controller: left }).change((it) => it.turnOnOff(false)));
    expect(right.device.isLightOn).toBe(true);
    expect(light.isOn).toBe(false);
    await leave(left);
    // Now neither can be reached, so leaving both out would leave nothing to go by. All count
    // again, and the right one, last known as lit, makes the group lit.
    expect(light.isOn).toBe(true);
  },
);

it('whether a car is lit, its leader knows, whatever else is known of its lamps', async () => {
  const leader = await home().find(carSet(), { over: ['bluetooth'] });
  const lamp = await home().find(carLamp(), { over: ['bluetooth'] });
  // The lamp is connected for a moment, so that the app knows a state of it that grows old while
  // the leader changes.
  await soon(lamp.connect());
  await soon(lamp.disconnect());
  await soon(leader.connect());
  const { model, code } = leader.device;
  const uuid = uuidOfSet(code, 4);
  // The lamp comes first on purpose: taking the first member for the leader would fail here.
  const members = [lamp, leader];
  const group = new DeviceGroup({ kind: 'set', uuid, name: 'Car', model, members });
  const light = lightOf({ kind: 'group', group });
  const whole = light.part(carLightZones.all);
  expect([light.isOn, whole.isOn]).toEqual([true, true]);
  await soon(light.change((device) => device.turnOnOff(false)));
  expect([light.isOn, whole.isOn]).toEqual([false, false]);
  // One zone that is lit is enough for the whole car to count as lit.
  await soon(light.part(carLightZones.door).change((device) => device.turnOnOff(true)));
  expect([light.isOn, whole.isOn]).toEqual([true, true]);
  await soon(leader.disconnect());
  // Without the leader the link is unknown, but the last state that it told still holds.
  expect([light.link, light.isOn]).toEqual(['unknown', true]);
});

it('is one object for each place, and a part that names several ports shows the first', () => {
  const model = lanModel(158);
  const device = createDevice({ code: '514D009EA0B1C2D3E4F5', name: '', model });
  const [[, first] = expect.fail()] = device.config.ports;
  // The map is replaced by two ports that differ in their loop mode, so the mode tells which port
  // a part shows.
  device.config.ports = new Map([
    [2, { ...first, lfxLoopMode: 'rhythm' }],
    [8, first],
  ]);
  // No transports are given, so everything below comes from the device as it was created.
  const controller = new DeviceController(device, {});
  const light = lightOf({ kind: 'single', controller });
  expect(light.name).toBe(model.name);
  // 0b1110 is 2 + 4 + 8. The device has no port 4, and of 2 and 8 the first one counts, which is
  // in rhythm mode.
  expect(light.part({ ports: 0b1110 }).state.lfxLoopMode).toBe('rhythm');
  expect(light.part({ ports: 8 }).state.lfxLoopMode).toBe('single');
  // The two places are separate objects with equal content, so the light must be found by what the
  // place says rather than by its identity.
  expect(light.part({ ports: 8 })).toBe(lightOf({ kind: 'single', controller, at: { ports: 8 } }));
});

// In the first and third rows the members share a model closer than the one the group was made
// for, and that wins. Members 2 and 5 share none, so their group stays with 1, as 9 and 10 stay
// with 3.
it.each<[made: number, members: readonly number[], common: number]>([
  [1, [2, 2], 2],
  [1, [2, 5], 1],
  [3, [10, 15], 10],
  [3, [9, 10], 3],
])(
  'a group for models of %d goes by what its members %j have in common',
  async (made, ids, common) => {
    const house = home();
    const members = await Promise.all(
      ids.map((model) => house.find(model < 9 ? carChannels() : pirrelLight({ model }))),
    );
    // Each device gets the model of its row by hand, since carChannels takes no number and serves
    // for 2 and 5 alike.
    for (const [index, { device }] of members.entries()) {
      runInAction(() => {
        device.model = builtInModels.modelOf(ids[index] ?? 0);
      });
    }
    const model = builtInModels.modelOf(made);
    const group = new DeviceGroup({ kind: 'plain', uuid: '', name: 'Room', model, members });
    expect(lightOf({ kind: 'group', group }).model.identifier).toBe(common);
  },
);

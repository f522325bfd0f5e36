/*
 * Drives the page of a mesh group against virtual lights and checks what the lights themselves end
 * up showing. The opening helper puts the lights into a simulated house, makes each known to the
 * app, and leaves the phone linked to the first one, through which the others are reached. Tests
 * then act on the group's light or its tabs, move a fake clock forward, and read the state of the
 * virtual controllers. Silencing a light, losing packets or breaking the link stands for lost
 * power and bad radio. Tests about catching up also start the background work of an open page,
 * which has to be stopped when the test ends.
 */
import { runInAction } from 'mobx';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { listenTo } from '../../tests/listenTo';
import { firstPort } from '../../virtual/controllers/commands/ports';
import { meshStrip } from '../../virtual/controllers/models';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { cctColor, RED, WHITE } from '../base/color';
import { HouseWithMesh } from '../device/link/mesh/meshFixture';
import type { Device } from '../device/records/Device';
import { connect } from '../device/session/connect';
import { DeviceGroup } from '../device/session/DeviceGroup';
import { soon } from '../device/session/sessionFixture';
import { Lifetime } from '../shell/Lifetime';
import { errandsOf, type Home, noteMissed } from './errands/errands';
import { runErrands } from './errands/runErrands';
import { bringTogether } from './frame/bringTogether';
import { letGo } from './frame/holdConnection';
import { keepTogether } from './frame/keepTogether';
import { PowerSwitch } from './frame/PowerSwitch';
import { openPageOf } from './groupFixture';
import { awaitMembers } from './mesh/keepMeshGroup';
import { Mesh } from './mesh/Mesh';
import { solidTab } from './solid/solidTab';

// Vitest hoists this above the imports, so whatever imports the module in this test gets the stub.
vi.mock('./tellNotReceived', () => ({ tellNotReceived: vi.fn() }));

/**
 * Each light is assigned this address and the group is built with it as well. The two must agree,
 * or a message to the group would be addressed to none of its lights.
 */
const GROUP = 0xc001;
/**
 * The longest packet that still gets through in the test that loses the parts of a whole effect.
 */
const SHORT_PACKET = 25;

// From here on, delays pass when a test advances the clock, so minutes of waiting cost next to no
// real time. A bare await on something that needs a timer would hang.
beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/** The page of a mesh group, whose first member is the phone's way to all others. */
async function openMeshGroup(lights: readonly VirtualController[]) {
  const house = new HouseWithMesh(0);
  for (const light of lights) house.place(light);
  const app = await house.open();
  const members = [];
  // Each light is visited and left again before the group exists, one after the other, so that
  // afterwards just the first holds a link.
  for (const light of lights) {
    app.groups.set(light.code, [GROUP]);
    const member = app.find(light);
    await soon(member.connect());
    await soon(member.disconnect());
    members.push(member);
  }
  // The default is evaluated if the list is empty. It fails the test at once, and as it never
  // returns, the type of the variable loses its undefined.
  const [first = expect.fail()] = members;
  await soon(first.connect());
  const { model } = first.device;
  // The group takes its model from the first light, also when the others are of different kinds.
  const details = { kind: 'mesh', uuid: '', name: 'Garden', model, meshAddress: GROUP } as const;
  const group = new DeviceGroup({ ...details, members });
  return { house, group, app, ...(await openPageOf(group)) };
}

/** What its page does until the result is called. */
function keepOpen({ group, light, app }: Awaited<ReturnType<typeof openMeshGroup>>): () => void {
  const ending = new AbortController();
  // The signal is aborted last, after the two watchers have been stopped.
  const stops = [group.keepInStep(), keepTogether(light), () => ending.abort()];
  const answers = (device: Device) => app.links.answers(device);
  // This runs until the signal ends it. Without the catch, a rejection on abort would be unhandled
  // and fail the run.
  awaitMembers(group, answers, ending.signal).catch(() => undefined);
  return () => {
    for (const stop of stops) stop();
  };
}

/**
 * Brightness is given in whole tenths, so that rounding on its way to the light doesn't matter:
 * RED at 0.8 reads as ['solidColor', RED, 8]. In other modes the brightness of white counts
 * instead, so 0.6 of white reads as ['solidColorW', 6].
 */
const shownBy = (light: VirtualController) => {
  const { modeType, solidColor, brightness, whiteLightBrightness } = firstPort(light).lfx;
  return modeType === 'solidColor'
    ? [modeType, solidColor, Math.round(10 * brightness)]
    : [modeType, Math.round(10 * whiteLightBrightness)];
};

test('no light of a mesh group goes dark: what it can’t show, it gets as near as it can', async () => {
  // Two lights get this driver with white, two keep the default one and have to imitate white by a
  // color, and the last, of type 3, stays in white even when the group turns red.
  const white = { lightDriverType: 14, colorChannelOrder: 'grbcw' } as const;
  const lights = [
    meshStrip(white),
    meshStrip(),
    meshStrip(white),
    meshStrip(),
    meshStrip({ lightDriverType: 3 }),
  ] as const;
  const [first, colored, other, second, lamp] = lights;
  const { light, tabs, solid } = await openMeshGroup(lights);
  const settle = () => vi.advanceTimersByTimeAsync(3000);
  const [colorList = expect.fail(), whiteList = expect.fail()] = tabs.listsOn(solidTab);

  tabs.open(solidTab, whiteList);
  await settle();
  // The brightness of white was never set.
  expect(shownBy(colored)).toEqual(['solidColor', cctColor(0.5), 10]);
  // The temperature and the brightness are set one after the other, and the imitating lights have
  // to combine both into one color and its brightness.
  await soon(solid.setTemperature(0.2));
  await soon(solid.setWhiteBrightness(0.6));
  await settle();
  expect([first, other, lamp].map(shownBy)).toEqual(Array(3).fill(['solidColorW', 6]));
  // The temperature arrives as a fraction of 255: 0.2 × 255 = 51. The lights without white show
  // the color of that temperature, at the same 0.6 as the real white.
  const mixed = ['solidColor', cctColor(51 / 255), 6];
  expect([colored, second].map(shownBy)).toEqual([mixed, mixed]);

  // Neither the next step nor the page that is opened again darkens them for a moment.
  const heard = listenTo(colored);
  await soon(solid.setWhiteBrightness(0.3));
  // Called right after the step, without letting things settle, so that both overlap as they do
  // when a page is opened again.
  bringTogether(light);
  await settle();
  expect(shownBy(colored)).toEqual(['solidColor', cctColor(51 / 255), 3]);
  // The list is compared as a whole. A command in between that put the light into a mode it can't
  // show would fail here, even though the final state looks right.
  expect(heard().map(([command]) => command)).toEqual(['setBrightness', 'setSolidColor']);

  const areRed = () => {
    expect([first, colored, other, second].map(shownBy)).toEqual(
      Array(4).fill(['solidColor', RED, 8]),
    );
    // The lamp can't turn red, but it takes over the brightness: 0.8 of the color becomes 8 tenths
    // of its white.
    expect(shownBy(lamp)).toEqual(['solidColorW', 8]);
  };
  await soon(solid.setColor(RED, 0.8));
  await settle();
  areRed();
  // Who goes back to colors finds them as they were.
  for (const list of [whiteList, colorList]) {
    // Nothing is chosen in either list. That the lights are red at 0.8 again therefore comes from
    // what was kept while white was shown.
    tabs.open(solidTab, list);
    await settle();
  }
  areRed();
});

test('a light that this phone has never opened tells whether it has white, when its mesh group goes white', async () => {
  const lights = [meshStrip({ lightDriverType: 14 }), meshStrip(), meshStrip()] as const;
  const [, colored, away] = lights;
  const page = await openMeshGroup(lights);
  const { group, tabs } = page;
  // The visits in openMeshGroup have made all lights known. Clearing these flags for all but the
  // linked first one puts them back to where the app knows neither their configuration nor their
  // driver.
  for (const { device } of group.members.slice(1)) {
    Object.assign(device, { isConfigKnown: false, isDriverKnown: false });
  }
  // This one never answers, so asking it must neither keep the other from being asked nor go on
  // without end.
  away.silent = true;
  // Registered as a cleanup, so the page's work also stops when an expectation fails.
  onTestFinished(keepOpen(page));
  const [, whiteList = expect.fail()] = tabs.listsOn(solidTab);
  tabs.open(solidTab, whiteList);
  await vi.advanceTimersByTimeAsync(6000);
  expect(shownBy(colored)[0]).toBe('solidColor');
  await vi.advanceTimersByTimeAsync(60_000);
  // A minute later, neither the light that has answered nor the silent one still holds or seeks a
  // link of its own. The first keeps its link.
  expect(group.members.map(({ device }) => device.link)).toEqual([
    'ready',
    'disconnected',
    'disconnected',
  ]);
});

test('a light without white that somebody has set by itself stays so when its mesh group is switched', async () => {
  const lights = [meshStrip({ lightDriverType: 8 }), meshStrip()] as const;
  const { light, tabs, group } = await openMeshGroup(lights);
  const [, whiteList = expect.fail()] = tabs.listsOn(solidTab);
  tabs.open(solidTab, whiteList);
  await vi.advanceTimersByTimeAsync(3000);
  // Makes sure of the starting point: the light imitates white before somebody sets it by itself.
  expect(shownBy(lights[1])[0]).toBe('solidColor');

  // The color is set over the member's own link and not through the group, so the group's light
  // isn't told of it by this call.
  const [, colored = expect.fail()] = group.members;
  await soon(colored.connect());
  await soon(colored.operations.setSolidColor(RED, 0.5));
  await soon(colored.disconnect());
  // Switching the group must carry over the power alone. If the imitation of white were sent
  // along, RED at 0.5 would be gone below.
  await soon(light.change((device) => device.turnOnOff(false)));
  await vi.advanceTimersByTimeAsync(3000);
  expect(lights[1].isOn).toBe(false);
  expect(shownBy(lights[1])).toEqual(['solidColor', RED, 5]);
});

test('a lamp that can’t show the colors of its mesh group is as lit as the others when the group is opened', async () => {
  const lights = [meshStrip(), meshStrip({ lightDriverType: 3 })] as const;
  const { light, group, solid } = await openMeshGroup(lights);
  await soon(solid.setColor(RED, 0.5));
  await vi.advanceTimersByTimeAsync(3000);
  const { members } = group;
  await soon(members[1]?.connect() ?? expect.fail());
  // The lamp is switched off by itself, so bringing the group together has to light it again as
  // well as match its brightness.
  await soon(members[1]?.operations.turnOnOff(false) ?? expect.fail());
  // It can't take the red, but its white ends at the 0.5 of the color, which shownBy reads as 5.
  bringTogether(light, { members });
  await vi.advanceTimersByTimeAsync(3000);
  expect(lights.map(({ isOn }) => isOn)).toEqual([true, true]);
  expect(shownBy(lights[1])).toEqual(['solidColorW', 5]);
});

test('a slider’s next step doesn’t wait for the many that can’t show the white of their mesh group', async () => {
  const lights = [
    meshStrip({ lightDriverType: 8 }),
    ...Array.from({ length: 20 }, () => meshStrip()),
  ];
  // One light has white and twenty don't, so sending each of the twenty its imitation takes far
  // longer than one step of the slider.
  const [first = expect.fail(), ...colored] = lights;
  const { light, tabs, solid } = await openMeshGroup(lights);
  const [, whiteList = expect.fail()] = tabs.listsOn(solidTab);
  tabs.open(solidTab, whiteList);
  for (const level of [0.9, 0.5, 0.7, 0.4]) {
    await vi.advanceTimersByTimeAsync(300);
    // Not awaited, as a finger on a slider doesn't wait either. The light with white has to show
    // the level 250 ms later, whether or not the twenty have been served.
    void solid.setWhiteBrightness(level);
    await vi.advanceTimersByTimeAsync(250);
    expect(shownBy(first)).toEqual(['solidColorW', 10 * level]);
  }
  // Nor do they stay dark when the page is left at once.
  await soon(letGo(light));
  expect(light.link).not.toBe('connected');
  expect(colored.map(shownBy)).toEqual(Array(20).fill(['solidColor', WHITE, 4]));
}, 30_000);

test('a tap counts for a whole mesh group, also while its nearest light is sought in vain', async () => {
  const lights = [meshStrip(), meshStrip(), meshStrip()] as const;
  const { group, light } = await openMeshGroup(lights);
  const lifetime = new Lifetime();
  onTestFinished(() => lifetime.end());
  const power = new PowerSwitch(light, lifetime);
  const [nearest = expect.fail(), next = expect.fail()] = group.members;
  const areOn = () => lights.map(({ isOn }) => isOn);

  // With the first light silent and its link given up, no member is linked when the switch is
  // tapped.
  lights[0].silent = true;
  await soon(nearest.disconnect());
  // The tap settles without a link and without the clock moving. It reaches the two lights that
  // have power as soon as the next member is connected.
  await power.switchTo(false);
  await soon(next.connect());
  await vi.advanceTimersByTimeAsync(1000);
  // The first light is still on because it couldn't hear the tap.
  expect(areOn()).toEqual([true, false, false]);

  // The search is left running on purpose. Its failure is caught here, since nobody awaits it
  // until the end of the test.
  const search = nearest.connect({ retries: 0 }).catch(() => undefined);
  await vi.advanceTimersByTimeAsync(500);
  // Makes sure that the search is still under way when the next tap comes; otherwise the test
  // would prove nothing.
  expect(nearest.device.link).toBe('open');
  await soon(power.switchTo(true));
  await vi.advanceTimersByTimeAsync(500);
  // The last two are switched on through the linked member. The first was never off, so its true
  // says nothing about the tap.
  expect(areOn()).toEqual([true, true, true]);
  await soon(search);
});

test('a light of a mesh group that had no power catches up when it is back, also if the page was closed meanwhile', async () => {
  const lights = [meshStrip(), meshStrip(), meshStrip()] as const;
  const opened = await openMeshGroup(lights);
  const { group, light } = opened;
  const speeds = () => lights.map((each) => firstPort(each).lfx.speed);
  const open = () => keepOpen(opened);
  const setSpeed = (speed: number) => soon(light.change((device) => device.setLfxSpeed(speed)));
  // The closing function is kept, as this test closes the page halfway and opens it again later.
  const close = open();
  await vi.advanceTimersByTimeAsync(2000);

  const [, before] = speeds();
  lights[1].silent = true;
  await setSpeed(3);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(speeds()).toEqual([3, before, 3]);
  // The member that gave no answer counts as offline, while the linked one and the one that heard
  // the change stay online.
  expect(group.members.map(({ device }) => device.isOnline)).toEqual([true, false, true]);
  lights[1].silent = false;
  await vi.advanceTimersByTimeAsync(10_000);
  expect(speeds()).toEqual([3, 3, 3]);
  // Catching up leaves no link behind: the phone is still connected to the first light alone.
  expect(group.members.map(({ device }) => device.link)).toEqual([
    'ready',
    'disconnected',
    'disconnected',
  ]);

  // The same once more, but now the page is closed before the light has power again, so what it
  // missed has to outlast the page.
  lights[1].silent = true;
  await setSpeed(7);
  close();
  await soon(letGo(light));
  await vi.advanceTimersByTimeAsync(5000);
  lights[1].silent = false;
  // The first light goes away in turn, so the phone has to enter the mesh through one of the other
  // two, of which one has missed the change.
  lights[0].silent = true;
  // Of those that are there, one that has missed nothing speaks for all.
  await soon(connect(light.target));
  open();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(speeds()).toEqual([7, 7, 7]);
});

test('the light that stands for its mesh group catches up, too, when the phone speaks with it through another', async () => {
  const lights = [meshStrip(), meshStrip()] as const;
  const opened = await openMeshGroup(lights);
  const [wayIn = expect.fail(), shown = expect.fail()] = opened.group.members;
  // The second member is linked before the first is let go, so the group is not without a link in
  // between.
  await soon(shown.connect());
  await soon(wayIn.disconnect());
  onTestFinished(keepOpen(opened));
  await vi.advanceTimersByTimeAsync(10_000);
  lights[1].silent = true;
  await soon(opened.light.change((device) => device.setLfxSpeed(3)));
  await vi.advanceTimersByTimeAsync(4000);
  lights[1].silent = false;
  await vi.advanceTimersByTimeAsync(10_000);
  expect(lights.map((each) => firstPort(each).lfx.speed)).toEqual([3, 3]);
  // The light has caught up without its link being given up for that.
  expect(shown.device.link).toBe('ready');
});

test('what people choose while a light is brought in line with its mesh group holds for that light, too', async () => {
  const lights = [meshStrip(), meshStrip()] as const;
  // The second light differs in its whole effect, so opening the page has more to send than a
  // single short command.
  Object.assign(firstPort(lights[1]).lfx, { modeType: 'regular', modeId: 3, speed: 2 });
  const opened = await openMeshGroup(lights);
  await soon(opened.group.members[1]?.connect() ?? expect.fail());
  // A whole effect takes several packets, and is repeated until all have arrived.
  opened.house.mesh.loses = ({ length }) => length > SHORT_PACKET;
  onTestFinished(keepOpen(opened));
  await vi.advanceTimersByTimeAsync(10);
  // The new speed is chosen while the long packets of the effect are still being lost, and isn't
  // awaited until they get through.
  const changed = opened.light.change((device) => device.setLfxSpeed(7));
  await vi.advanceTimersByTimeAsync(250);
  // From now on the repeated effect arrives, after the newer choice. If it still carried the speed
  // from before, the second light would fall back from 7.
  opened.house.mesh.loses = () => false;
  await soon(changed);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(lights.map((each) => firstPort(each).lfx.speed)).toEqual([7, 7]);
});

test('a light that others have changed since its mesh group was open here is brought in line when it is opened', async () => {
  const lights = [meshStrip(), meshStrip(), meshStrip()];
  const opened = await openMeshGroup(lights);
  const speeds = () => lights.map((each) => firstPort(each).lfx.speed);
  // Written straight into the virtual light, as if from another phone: no command passes through
  // the app that could tell it of the change.
  firstPort(lights[1] ?? expect.fail()).lfx.speed = 2;
  const [shown] = speeds();
  onTestFinished(keepOpen(opened));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(speeds()).toEqual([shown, shown, shown]);
  // From now on, they stay as they are.
  firstPort(lights[1] ?? expect.fail()).lfx.speed = 2;
  // Lights are brought in line once, on opening. The 2 has to survive a whole minute, or nobody
  // else could change a single light while the page is open.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(speeds()).toEqual([shown, 2, shown]);
});

test('a light that was without power for a moment hears what was lost with the link through another', async () => {
  const lights = [meshStrip(), meshStrip(), meshStrip()] as const;
  const opened = await openMeshGroup(lights);
  const { app, light, group } = opened;
  onTestFinished(keepOpen(opened));
  // Lets the work of opening end first, so that what happens later comes from the missed change
  // and not from the first alignment.
  await vi.advanceTimersByTimeAsync(15_000);
  const [nearest = expect.fail()] = group.members;
  lights[1].silent = true;
  await soon(light.change((device) => device.setLfxSpeed(3)));
  // The link breaks right after the change, before it is settled which lights have heard it. The
  // second light has power again by the time the phone reconnects.
  app.radio.peripheralOf(lights[0])?.breakLink();
  lights[1].silent = false;
  await soon(nearest.connect());
  await vi.advanceTimersByTimeAsync(15_000);
  expect(lights.map((each) => firstPort(each).lfx.speed)).toEqual([3, 3, 3]);
});

test('a light whose power is back while it is asked catches up with its mesh group', async () => {
  const lights = [meshStrip(), meshStrip()] as const;
  const opened = await openMeshGroup(lights);
  onTestFinished(keepOpen(opened));
  await vi.advanceTimersByTimeAsync(15_000);
  lights[1].silent = true;
  await soon(opened.light.change((device) => device.setLfxSpeed(3)));
  // Long enough for the asking to have begun, but the light is back before it is over, so no clear
  // absence and return can be relied on.
  await vi.advanceTimersByTimeAsync(3000);
  lights[1].silent = false;
  await vi.advanceTimersByTimeAsync(15_000);
  expect(lights.map((each) => firstPort(each).lfx.speed)).toEqual([3, 3]);
});

test('what no light of a mesh group can hear, as all are without power, none of them does later', async () => {
  const lights = [meshStrip(), meshStrip(), meshStrip()] as const;
  const opened = await openMeshGroup(lights);
  const { app, light, group } = opened;
  onTestFinished(keepOpen(opened));
  await vi.advanceTimersByTimeAsync(15_000);
  const setSpeed = (speed: number) => soon(light.change((device) => device.setLfxSpeed(speed)));
  await setSpeed(3);
  for (const each of lights) each.silent = true;
  // With every light silent and the link broken, the next change has nowhere to go.
  app.radio.peripheralOf(lights[0])?.breakLink();
  await vi.advanceTimersByTimeAsync(5000);
  // The change resolves to false: the caller learns that nobody has received it.
  expect(await setSpeed(7)).toBe(false);
  for (const each of lights) each.silent = false;
  await soon(group.members[0]?.connect() ?? expect.fail());
  // Having been reported as not received, the 7 must not turn up later by surprise. Half a minute
  // after the link is back, all still have the 3.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(lights.map((each) => firstPort(each).lfx.speed)).toEqual([3, 3, 3]);
});

test('the page of a mesh group shows what others have changed while this phone reached none of its lights', async () => {
  const lights = [meshStrip(), meshStrip()];
  const opened = await openMeshGroup(lights);
  const [nearest = expect.fail()] = opened.group.members;
  onTestFinished(keepOpen(opened));
  await vi.advanceTimersByTimeAsync(5000);
  await soon(nearest.disconnect());
  // Both lights go off while the phone has no link. Afterwards the page has to adopt that, rather
  // than impose the state it remembers.
  for (const light of lights) firstPort(light).isLightOn = false;
  await soon(nearest.connect());
  await vi.advanceTimersByTimeAsync(10_000);
  expect(opened.light.isOn).toBe(false);
});

test('a light of a large mesh group that was switched off by itself stays off when the group is changed', async () => {
  const lights = Array.from({ length: 16 }, () => meshStrip());
  const opened = await openMeshGroup(lights);
  // Slows the mesh down, so that with sixteen lights news of one of them can be late when the
  // group is changed.
  opened.house.mesh.delayMs = () => 60;
  onTestFinished(keepOpen(opened));
  await vi.advanceTimersByTimeAsync(30_000);
  const last = lights.at(-1) ?? expect.fail();
  firstPort(last).isLightOn = false;
  await soon(opened.light.change((device) => device.setLfxSpeed(3)));
  await vi.advanceTimersByTimeAsync(30_000);
  // The light takes the new speed but stays off: a change of the effect must not bring the group's
  // power state with it.
  expect([last.isOn, firstPort(last).lfx.speed]).toEqual([false, 3]);
});

// The first value tells what happened to the light, the second whether it is lit in the end. "Was
// reset" happens after the group is switched off, "had been reset" before it.
test.each([
  ['was reset', false],
  ['had been reset', false],
  ['had no power', false],
  ['was switched on at the wall since', true],
])(
  'when its mesh group was switched off, a light that %s is lit in the end: %s, also while no page is open',
  async (what, isLit) => {
    const lights = [meshStrip(), meshStrip(), meshStrip()] as const;
    const [, away] = lights;
    const opened = await openMeshGroup(lights);
    const { house, app, group, light } = opened;
    const [nearest = expect.fail(), member = expect.fail()] = group.members;
    const { device } = member;
    const mesh = new Mesh(app.manager, app.links);
    // Just the parts of the home that are needed here are given, hence the cast by way of unknown.
    const errands = errandsOf({
      devices: {
        stored: () => group.members.map((each) => each.device),
        seen: group.members.map((each) => each.device),
      },
      controllers: { of: () => member },
      groups: () => [group],
      mesh: () => mesh,
    } as unknown as Home);
    // The noting starts at once, and what it returns is called when the test ends. It has to be in
    // place before the group is switched, or the missed command would go unnoticed.
    onTestFinished(
      noteMissed(
        () => [group],
        (each) => mesh.isReset(each),
      ),
    );
    runErrands(errands, () => false, app.closing.signal).catch(() => undefined);
    onTestFinished(() => app.closing.abort());
    const areOn = () => lights.map(({ isOn }) => isOn);

    const reset = () => {
      house.mesh.nodeOf(away)?.forget();
      app.find(away);
    };
    // Both of these must come before the switching, as the light is then not to hear it. The other
    // two rows get their turn further down.
    if (what === 'had no power') away.silent = true;
    if (what === 'had been reset') reset();
    await soon(light.change((operations) => operations.turnOnOff(false)));
    await soon(nearest.disconnect());
    await vi.advanceTimersByTimeAsync(60_000);
    // Marks the light as heard after the group was switched off. Being on is then the newer fact,
    // and the missed command must not be made up for.
    if (isLit) device.heardAt = performance.now();
    if (!what.endsWith('reset')) {
      // Nobody hears it for a while.
      runInAction(() => Object.assign(device, { isUnheard: true, rssi: undefined }));
      await vi.advanceTimersByTimeAsync(60_000);
      away.silent = false;
      firstPort(away).isLightOn = true;
      // Being heard again, with a signal strength, is what tells the app that the light is back.
      // No page is open yet.
      runInAction(() => Object.assign(device, { isUnheard: false, rssi: -60 }));
    } else {
      if (what === 'was reset') reset();
      firstPort(away).isLightOn = true;
      await vi.advanceTimersByTimeAsync(60_000);
      // Reset, the light no longer belongs to the mesh, so it stays lit for a whole minute
      // although the command is still owed to it.
      expect(areOn()).toEqual([false, true, false]);
      // Its user taps it, which brings it home.
      await soon(member.connect());
      app.find(away);
      await soon(member.disconnect());
    }
    await vi.advanceTimersByTimeAsync(20_000);
    // The owed command has been delivered and the link dropped again, except in the row where the
    // light was switched on later and stays on.
    expect([areOn(), device.link]).toEqual([[false, isLit, false], 'disconnected']);

    // As it tells everyone.
    if (isLit) await soon(member.visit());
    await soon(nearest.connect());
    onTestFinished(keepOpen(opened));
    await vi.advanceTimersByTimeAsync(20_000);
    // Once the page is open, all agree. If the light was switched on at the wall, that is the
    // latest wish and the whole group follows it; otherwise all stay off.
    expect(areOn()).toEqual([isLit, isLit, isLit]);
  },
);

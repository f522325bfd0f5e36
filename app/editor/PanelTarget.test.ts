/*
 * Has somebody draw on a virtual light while silence, power cuts and other phones interfere, and
 * checks what arrives in the light's memory. The drawOn helper builds the setting: services first,
 * then a connected controller, a ConnectionKeeper and a PanelTarget, with a red picture already
 * delivered. The tests then disturb the light, let fake time pass and read back pixels, isLive or
 * the error toasts. Pictures on a matrix are found in memory.previewed, those on a node in
 * memory.outputs. A second phone is made from the same host of locks, so that both phones compete
 * for one light.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { SharedLocks } from '../../host/SharedLocks';
import { MemoryPreferences, phoneWithLocks } from '../../tests/testPlatform';
import { quilletNode, voskerMatrix } from '../../virtual/controllers/models';
import type { VirtualController } from '../../virtual/controllers/VirtualController';
import { pause } from '../base/waiting';
import { showErrorToast } from '../common/notice/toasts';
import { type DeviceScanner, DeviceScannerService } from '../device/discovery/DeviceScanner';
import { ConnectionKeeper } from '../device/session/ConnectionKeeper';
import { followOtherPhones } from '../device/session/newsOfPhones';
import { otherPhones } from '../device/session/otherPhonesFixture';
import { type FindOptions, home, soon } from '../device/session/sessionFixture';
import { lightOf } from '../light/lightOf';
import { singlePanelLayout } from '../panel/layouts/LayoutDiagram';
import { giveBackWhenLeft } from '../panel/output/borrowedLight';
import type { Platform } from '../platform/Platform';
import { PlatformService } from '../shell/platform';
import { services } from '../shell/services';
import { PanelTarget } from './PanelTarget';

// Vitest moves this call above the imports, so PanelTarget gets the mock as well.
vi.mock('../common/notice/toasts', () => ({ showErrorToast: vi.fn() }));

beforeEach(() => {
  // Some tests compare the whole list of toasts, so none may be left over from the test before.
  vi.mocked(showErrorToast).mockClear();
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const size = { width: 8, height: 4 };

/** Somebody draws on a matrix, and looks at it. */
async function drawOn(
  wall = voskerMatrix(size),
  { followsMusic = false, ...options }: FindOptions & { followsMusic?: boolean } = {},
) {
  const house = home();
  // Handed out with the result: a test that passes it to phoneWithLocks gets another phone with
  // the same locks.
  const host = new SharedLocks(new MemoryPreferences());
  const { locks } = phoneWithLocks(host);
  const others = otherPhones();
  const platform = { network: house.phone, locks, otherPhones: others } as unknown as Platform;
  // Has to come before the PanelTarget is made, whose constructor asks for the network and the
  // locks of the platform.
  services.register(PlatformService, () => platform);
  const startScan = () => ({ stop: () => undefined });
  services.register(DeviceScannerService, () => ({ startScan }) as unknown as DeviceScanner);
  const controller = await house.find(wall, options);
  if (options.over?.[0] === 'bluetooth') {
    // Taken away between finding and connecting, so that the first link has to go over Bluetooth.
    runInAction(() => controller.device.reachable.delete('lan'));
  }
  await soon(controller.connect());
  const light = lightOf({ kind: 'single', controller });
  const keeper = new ConnectionKeeper(light.target, {
    locate: (_, limit) => pause(limit).then(() => undefined),
  });
  onTestFinished(keeper.watch());
  const panel = new PanelTarget(light, singlePanelLayout(size, 'ltHorizBow'), { followsMusic });
  // A panel counts as used only while a page is in sight. Without this, setLive(true) would stop
  // the output, and drawing would send nothing.
  onTestFinished(panel.followPage(observable({ onTop: true })));
  // A new array for each call, since PanelTarget tells a change by the identity of what it is
  // shown.
  const draw = (color: number) => panel.show(new Uint32Array(size.width * size.height).fill(color));
  // Nothing has been shown yet, so this only sets the wish; the red drawing that follows starts
  // the output.
  await panel.setLive(true);
  draw(0xffff0000);
  await vi.advanceTimersByTimeAsync(1000);
  // Makes sure that the picture has arrived before a test disturbs anything.
  expect(wall.memory.previewed ?? wall.memory.outputs.get(0)).toBeDefined();
  return { ...house, host, others, wall, controller, panel, draw };
}

test.each([11_000, 12_300])(
  'a drawing is on its matrix again by itself after that has said nothing for %i ms',
  async (silentMs) => {
    const { wall, panel, draw } = await drawOn();
    wall.silent = true;
    // Drawn into the silence: finding green at the end, not red, proves that the newest drawing is
    // sent and not the last one delivered.
    draw(0xff00ff00);
    await vi.advanceTimersByTimeAsync(silentMs);
    wall.silent = false;
    await vi.advanceTimersByTimeAsync(5000);
    expect(panel.isLive).toBe(true);
    expect(wall.memory.previewed?.slice(-3)).toEqual(Uint8Array.of(0, 255, 0));
  },
);

test('a drawing is on its matrix again after a power cut that nobody has drawn through', async () => {
  const { wall, controller } = await drawOn();
  const { reachable } = controller.device;
  wall.silent = true;
  runInAction(() => reachable.delete('lan'));
  await vi.advanceTimersByTimeAsync(5000);
  // Emptied, so that the red found below must have been sent again after the cut. No draw call
  // helps: PanelTarget has kept the last picture.
  wall.memory.previewed = new Uint8Array();
  wall.silent = false;
  runInAction(() => reachable.add('lan'));
  await vi.advanceTimersByTimeAsync(9000);
  expect(wall.memory.previewed.slice(-3)).toEqual(Uint8Array.of(255, 0, 0));
});

test('a matrix that the radio has had first goes over to the network while somebody draws on it', async () => {
  const { wall, controller, see, draw } = await drawOn(voskerMatrix(size), {
    over: ['bluetooth', 'lan'],
  });
  expect(controller.device.linkKind).toBe('bluetooth');
  see(controller.device, wall);
  await vi.advanceTimersByTimeAsync(2000);
  expect(controller.device.linkKind).toBe('lan');
  // Live mode isn't switched on anew here. Blue has to arrive over the new link by drawing alone.
  draw(0xff0000ff);
  await vi.advanceTimersByTimeAsync(1000);
  expect(wall.memory.previewed?.slice(-3)).toEqual(Uint8Array.of(0, 0, 255));
});

/** As if it had been without power for a moment. */
function playAgain({ config, memory }: VirtualController): void {
  config.operationMode = 'regular';
  // What is found here later must have been sent after this moment.
  memory.outputs.clear();
}

test('a node that was without power for a moment goes on with the drawing by itself', async () => {
  const { wall, panel } = await drawOn(quilletNode());
  playAgain(wall);
  await vi.advanceTimersByTimeAsync(6000);
  expect(panel.isLive).toBe(true);
  expect(wall.memory.outputs.get(0)?.slice(0, 3)).toEqual(Uint8Array.of(255, 0, 0));
  // A quiet restart goes through beginAnew; a loss while the panel is in use would have shown a
  // toast.
  expect(showErrorToast).not.toHaveBeenCalled();
});

test.each([
  ['goes on with the drawing by itself', false],
  ['does so, too, after another phone has found it first, and had it play by itself', true],
])('a node that was silent until its link ended %s', async (_, isFoundFirst) => {
  const { wall, panel, controller, find, host } = await drawOn(quilletNode());
  wall.silent = true;
  await vi.advanceTimersByTimeAsync(9000);
  expect(controller.device.isConnected).toBe(false);
  wall.memory.outputs.clear();
  wall.silent = false;
  if (isFoundFirst) {
    // A second controller for the same light, with locks of its own on the shared host.
    const other = await find(wall);
    onTestFinished(giveBackWhenLeft(other, phoneWithLocks(host).locks));
    await soon(other.connect());
  }
  await vi.advanceTimersByTimeAsync(9000);
  expect(panel.isLive).toBe(true);
  expect(wall.memory.outputs.get(0)?.slice(0, 3)).toEqual(Uint8Array.of(255, 0, 0));
  // The first loss ends live mode, and later failures stay silent while nobody uses the panel.
  // Hence one toast, though the silence lasts for seconds.
  expect(vi.mocked(showErrorToast).mock.calls).toEqual([['Reconnecting…']]);
});

type Drawn = Awaited<ReturnType<typeof drawOn>>;

const playScene = ({ wall, others, controller }: Drawn) => {
  // The light looks as it does after the short power loss above. What differs is the news from the
  // other phone, told before the configuration is read: it keeps beginAnew from taking the light
  // back.
  playAgain(wall);
  others.tellChanged(wall.code, ['modeType', 'modeId']);
  return controller.readConfiguration();
};

test.each<
  [
    string,
    make: () => VirtualController,
    (drawn: Drawn) => unknown,
    told: string,
    followsMusic?: boolean,
  ]
>([
  [
    'a matrix that another phone draws on',
    () => voskerMatrix(size),
    ({ host, wall }) => phoneWithLocks(host).locks.take(wall.code, { effect: true }),
    'is in use',
  ],
  ['a matrix that another phone gives an effect', () => voskerMatrix(size), playScene, 'is in use'],
  [
    'a matrix that follows the music, and that another phone gives an effect',
    () => voskerMatrix(size),
    ({ wall, others }) => others.tellChanged(wall.code, ['modeType', 'modeId']),
    'is in use',
    true,
  ],
  ['a node that another phone has play a scene', () => quilletNode(), playScene, 'is in use'],
  [
    'a matrix that somebody switches off',
    () => voskerMatrix(size),
    ({ wall, controller }) => {
      // Changed in the virtual light itself, then read, so that the controller learns of it.
      for (const port of wall.config.ports.values()) port.isLightOn = false;
      return controller.readConfiguration();
    },
    'Light off',
  ],
])(
  '%s is left alone until the next line is drawn',
  async (_, make, happen, told, followsMusic = false) => {
    const drawn = await drawOn(make(), { followsMusic });
    const { wall, panel, draw } = drawn;
    await soon(Promise.resolve(happen(drawn)));
    await vi.advanceTimersByTimeAsync(6000);
    // Six seconds are time enough for a wrong attempt to take the light back, which would show
    // here or as a second toast.
    expect([panel.isLive, wall.config.operationMode]).toEqual([false, 'regular']);
    expect(vi.mocked(showErrorToast).mock.calls).toEqual([[expect.stringContaining(told)]]);
    // After such a loss the panel waits for news, so the first new picture calls take, which also
    // turns on a light that is off.
    draw(0xff00ff00);
    await vi.advanceTimersByTimeAsync(1000);
    expect([panel.isLive, wall.isOn]).toEqual([true, true]);
    const shown = wall.memory.previewed?.slice(-3) ?? wall.memory.outputs.get(0)?.slice(0, 3);
    expect(shown).toEqual(Uint8Array.of(0, 255, 0));
  },
);

test('an effect that another phone gives a matrix stays when the drawing ends for it', async () => {
  const { wall, others, controller, panel } = await drawOn();
  followOtherPhones(others, () => controller);
  // Without a port 1 this would change nothing, and the last expectation would fail on undefined.
  Object.assign(wall.config.ports.get(1)?.lfx ?? {}, { modeType: 'regular', modeId: 11 });
  others.tellChanged(wall.code, ['modeType', 'modeId']);
  await vi.advanceTimersByTimeAsync(3000);
  expect(panel.isLive).toBe(false);
  // Losing the light stops the output, and that must not put an earlier effect in place of number
  // 11.
  expect(wall.config.ports.get(1)?.lfx.modeId).toBe(11);
});

test('who opens an effect while another phone draws has the panel from the first change on', async () => {
  const { host, wall, panel: before } = await drawOn();
  await soon(before.setLive(false));
  await soon(phoneWithLocks(host).locks.take(wall.code, { effect: true }));
  const panel = new PanelTarget(before.light, before.layout);
  onTestFinished(panel.followPage(observable({ onTop: true })));
  // Not awaited, yet it runs at once as far as noticing that the light is taken. From then on the
  // panel waits for a change instead of going live.
  void panel.begin();
  const [opened, changed] = [0xff0000ff, 0xff00ff00].map((color) =>
    new Uint32Array(size.width * size.height).fill(color),
  ) as [Uint32Array, Uint32Array];
  // The first picture is only what was opened: with nothing shown before, it doesn't count as new
  // and leaves the other phone's drawing alone.
  panel.show(opened);
  expect(panel.isLive).toBe(false);
  // Another array than the one before, so this is the change that takes the panel.
  panel.show(changed);
  await vi.advanceTimersByTimeAsync(1000);
  expect(panel.isLive).toBe(true);
  expect(wall.memory.previewed?.slice(-3)).toEqual(Uint8Array.of(0, 255, 0));
});

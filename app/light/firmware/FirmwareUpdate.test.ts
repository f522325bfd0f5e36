/*
 * Runs whole firmware updates on virtual lights, over the radio, the network and the cloud, and
 * compares what the update reports with what the light then has in its memory. Most tests begin
 * with `updating`, which connects the light, releases version 400 and returns the update along
 * with the parts that can be made to fail. A test breaks something, starts `run` and moves the
 * fake clock, by `soon` or step by step, until the outcome is there. Several then repair the
 * damage and run again, since a failed update must leave a way on.
 */
import { autorun, runInAction } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import { quilletNode, sceneStrip, tarnelStrip } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { install, setVersion } from '../../../virtual/firmware/install';
import { setLogPrinter } from '../../base/log';
import { readFirmwareUpdateInfo } from '../../cloud/firmwareRecords';
import { DeviceReservedException } from '../../device/command/DeviceExceptions';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { soon } from '../../device/session/sessionFixture';
import { services } from '../../shell/services';
import { lightOf } from '../lightOf';
import { checkFirmware } from './checkFirmware';
import type { FirmwareProblemKind } from './FirmwareProblem';
import { appWithLight } from './firmwareFixture';
import { firmwareRow } from './firmwareRow';
import { firmwareApi, firmwareUpdateOf } from './firmwareUpdateOf';
import { installedFirmware } from './installedFirmware';
import { keepOffer } from './keepOffer';
import { unfinishedUpdates } from './unfinishedUpdates';

// `updating` leaves fake timers behind, and a test that fails midway can't put the real ones back
// itself.
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The app is set up on real time and the clock is replaced only afterwards. From then on a bare
 * `await` on something that pauses would hang, so callers wrap it in `soon` or advance the timers.
 */
async function updating(light: VirtualController, way: 'lan' | 'bluetooth') {
  const app = await appWithLight(light, way);
  vi.useFakeTimers();
  // An update takes its time, in which others may come.
  app.platform.simulated.options.realPauses = true;
  await soon(app.controller.connect());
  const release = app.shelf.release(light, { version: 400 });
  return { ...app, release, update: firmwareUpdateOf(app.controller) };
}

it.each<[string, 'lan' | 'bluetooth', VirtualController]>([
  ['the radio, in segments', 'bluetooth', sceneStrip()],
  ['the radio, in blocks', 'bluetooth', sceneStrip({ mcuType: 6 })],
  ['the network, in blocks', 'lan', tarnelStrip()],
  ['the network, as one packet', 'lan', quilletNode()],
])('a light gets its firmware over %s, and is back with it', async (_, way, light) => {
  const { controller, release, update } = await updating(light, way);
  const steps: number[] = [];
  // `autorun` runs at once and again at each change, so `steps` holds the starting value and all
  // that follow.
  const stop = autorun(() => steps.push(update.progress));
  await soon(update.run({}));
  stop();
  expect(update).toMatchObject({ state: 'done', progress: 100, light: 'updated' });
  expect(light.memory.firmware).toEqual(release.image);
  expect(controller.device.config.version).toBe(400);
  // `toSorted` returns a copy, so this compares the steps as they came with the same steps in
  // rising order: progress never goes back. The next check rules out a bar that merely jumps to
  // the end.
  expect(steps).toEqual(steps.toSorted((one, other) => one - other));
  expect(steps.length).toBeGreaterThan(10);
  // The note of an update under way must be gone after success, or the next start would take it
  // for unfinished.
  expect(unfinishedUpdates.all()).toEqual([]);
});

it('a light that tells less of its version than the cloud counts isn’t offered the same again', async () => {
  const light = sceneStrip();
  const { controller, shelf, update } = await updating(light, 'bluetooth');
  shelf.release(light, { version: 4500 });
  await soon(update.run({}));
  expect(update.state).toBe('done');
  // The light reports only the lowest twelve bits: 4500 & 0xfff is 404.
  expect(controller.device.config.version).toBe(4500 & 0xfff);
  // Compared as plain numbers, 404 would make 4500 look new forever. The same release must not be
  // offered again, while 4501, one above it, must be.
  expect(await soon(checkFirmware(firmwareApi(), controller.device))).toBeUndefined();
  shelf.release(light, { version: 4501 });
  const next = await soon(checkFirmware(firmwareApi(), controller.device));
  expect(next?.mcu?.versionCode).toBe(4501);
});

it('the module of a node gets its own firmware, of which the node tells nothing', async () => {
  const light = quilletNode();
  const { controller, release, shelf, update } = await updating(light, 'lan');
  // The original is bound before it is replaced; otherwise the new function would call itself. It
  // moves the offer from `mcu` to `module` and leaves the rest as it was.
  const offer = shelf.offerTo.bind(shelf);
  shelf.offerTo = (...asked) => {
    const { mcu, ...rest } = offer(...asked) ?? {};
    return { ...rest, module: mcu } as never;
  };
  await soon(update.run({}));
  expect(update).toMatchObject({ state: 'done', light: 'updated' });
  expect(light.memory.firmware).toEqual(release.image);
  expect(controller.device.isConnected).toBe(true);
});

it('the log and the row of the settings name the processor that has the update', async () => {
  const light = tarnelStrip();
  const { controller, shelf, update } = await updating(light, 'lan');
  const { mcu } = shelf.offerTo(light.model, 0, '') ?? {};
  const module = { id: 1, versionCode: 300, versionName: 'V3.0.0', mcuType: 7 };
  // Adds a second processor with a version and type of its own. As the offer below is for the
  // module alone, the row must show V3.0.0 and the log must name type 7, both taken from this
  // entry.
  runInAction(() => controller.device.config.systemInfo?.mcuList.push(module));
  const lines: string[] = [];
  setLogPrinter((line) => lines.push(line));
  const updates = readFirmwareUpdateInfo({ module: mcu });
  keepOffer(controller.device, updates);
  expect(firmwareRow.value(lightOf({ kind: 'single', controller }))).toBe('V3.0.0');
  await soon(update.run({ updates }));
  expect(lines.join()).toContain('mcuType = 7, updater = network');
});

it('only the processor that was written has a new version, where a light has one of its own', async () => {
  const light = tarnelStrip();
  // The version reads 300 whatever is written to it, so it can't prove the update. The empty
  // setter is needed, as assigning to a property with only a getter throws in a module.
  Object.defineProperty(light.config, 'version', { get: () => 300, set: () => {} });
  const { controller, update } = await updating(light, 'lan');
  await soon(update.run({}));
  expect(update).toMatchObject({ state: 'done', light: 'updated' });
  expect(installedFirmware(controller.device).versionName).toBe('V4.0.0');
});

it('a light far away gets it from the cloud, and has failed only when nothing moves any more', async () => {
  const light = tarnelStrip();
  const { controller, shelf, update, release, trouble } = await updating(light, 'lan');
  const { device } = controller;
  shelf.reached.set(device.code, light);
  // The cloud begins, but its word gets lost.
  trouble.set('/corvalo/user/device/post/update', () => {
    shelf.updateRemotely(device.code);
    return { status: 502, body: new Uint8Array() };
  });
  await soon(controller.disconnect());
  // With the connection closed and `remote` as the only way left, the update has to go through the
  // cloud, which knows the light by its code.
  device.reachable.replace(['remote']);
  device.addresses.set('remote', device.code);
  await soon(update.run({}));
  expect(update).toMatchObject({ state: 'done', progress: 100 });
  expect(light.memory.firmware).toEqual(release.image);

  trouble.clear();
  // Both sides go back to 312, the light and what the app knows of it, so that 400 is newer again
  // and the second run has something to do.
  light.config.version = 312;
  device.config.version = 312;
  const again = update.run({});
  await vi.advanceTimersByTimeAsync(5000);
  light.silent = true;
  // Measured from the moment the light falls silent, not from the start of the run: more than 58
  // seconds without any progress have to pass before the update is given up.
  const stoppedAt = performance.now();
  await soon(again);
  expect(update).toMatchObject({ state: 'error', problem: 'brokenOff', light: 'away' });
  expect(performance.now() - stoppedAt).toBeGreaterThan(58_000);
});

it('a lost datagram has the network’s update begin anew, and never costs the light', async () => {
  const light = quilletNode();
  const { release, update } = await updating(light, 'lan');
  let pieces = 0;
  // Only packets above 1000 bytes are counted, because `&&` stops before the increment for smaller
  // ones. The fifth is lost once; the count then goes on to 6 and beyond, so the next attempt gets
  // through.
  light.loses = ({ length }) => length > 1000 && ++pieces === 5;
  await soon(update.run({}));
  expect(update).toMatchObject({ state: 'done' });
  expect(light.memory.firmware).toEqual(release.image);

  const other = await updating(quilletNode({ name: 'Unlucky' }), 'lan');
  const unlucky = other.lan.controllers[0] as VirtualController;
  // Here each seventh large packet is lost, in new attempts as well, so starting over doesn't
  // help. The light must keep version 205 and still work, because an incomplete image isn't
  // installed.
  unlucky.loses = ({ length }) => length > 1000 && ++pieces % 7 === 0;
  await soon(other.update.run({}));
  expect(other.update).toMatchObject({ state: 'error', problem: 'brokenOff', light: 'works' });
  expect(unlucky.config.version).toBe(205);
  expect(unfinishedUpdates.all()).toEqual([]);
});

/**
 * What `updating` returns, so that each row below can pick the part it wants to break.
 */
type App = Awaited<ReturnType<typeof updating>>;

it.each<[string, FirmwareProblemKind, (app: App) => void]>([
  [
    'an image that somebody has changed',
    'damaged',
    ({ release }) => {
      // One changed byte in the downloaded file has to be noticed before the light is sent
      // anything.
      release.file[900] = 0;
    },
  ],
  [
    'a download that breaks off',
    'notDownloaded',
    ({ trouble }) => trouble.set('/firmware/', () => ({ status: 500, body: new Uint8Array() })),
  ],
  [
    'a full disk',
    'noRoom',
    ({ platform }) => {
      platform.files.write = async () => Promise.reject(new Error('ENOSPC'));
    },
  ],
  [
    'no room for a note of what is under way',
    'noRoom',
    ({ platform }) => {
      platform.preferences.set = async () => Promise.reject(new Error('ENOSPC'));
    },
  ],
  [
    'a cloud that doesn’t answer',
    'notChecked',
    ({ trouble }) =>
      trouble.set('/corvalo/device/check-update', () => ({ status: 502, body: new Uint8Array() })),
  ],
  [
    'an update for a chip that only the maker reaches',
    'notForThisChip',
    ({ shelf }) => {
      // The same swap as for the node above, with another outcome: a node passes the firmware on
      // to its module, while this strip has no such way.
      const offer = shelf.offerTo.bind(shelf);
      shelf.offerTo = (...asked) => {
        const { mcu, ...rest } = offer(...asked) ?? {};
        return { ...rest, module: mcu } as never;
      };
    },
  ],
  [
    'a radio that is off',
    'needsBluetooth',
    ({ bluetooth, controller }) => {
      // Switching the radio off isn't enough here: the device would still count as reachable from
      // the earlier connection.
      bluetooth.setPower(false);
      controller.device.reachable.clear();
    },
  ],
])('%s is told before the light notices anything', async (_, problem, happens) => {
  const light = sceneStrip();
  const app = await updating(light, 'bluetooth');
  // Comes after `updating`, whose own connection needs everything intact, and before `run`, which
  // has to meet the trouble.
  happens(app);
  await soon(app.update.run({}));
  expect(app.update).toMatchObject({ state: 'error', problem, light: 'works' });
  // Looks at the light itself and not only at the report: it was neither sent into its loader nor
  // given any firmware.
  expect(light).toMatchObject({ waitsForFirmware: false, memory: { firmware: undefined } });
});

it.each<[string, (app: App, light: VirtualController) => void]>([
  [
    'the cloud is away',
    ({ trouble }) => {
      const answer = () => ({ status: 502, body: new Uint8Array() });
      trouble.set('/corvalo/device/check-update', answer);
      trouble.set('/firmware/', answer);
    },
  ],
  [
    'the newest is damaged',
    ({ shelf }, light) => {
      // The damaged 401 is newer than the 400 that was kept. The rescue has to fall back on the
      // latter, which is why the image of the first release is expected at the end.
      shelf.release(light, { version: 401 }).file[900] = 0;
    },
  ],
])('a light in its loader is rescued with what was kept, when %s', async (_, happens) => {
  const light = sceneStrip();
  const app = await updating(light, 'bluetooth');
  const { start, release, peripheral, update } = app;
  // Each write now takes 5 ms, so the loop below can stop the clock in the middle of the transfer.
  peripheral.writeMs = 5;
  const written = update.run({});
  // Goes on in small steps until 70 percent are reached. Carried away at that point, the light has
  // a part of its firmware and can't start without the rest.
  while (update.progress < 70) await vi.advanceTimersByTimeAsync(50);
  peripheral.carryAway();
  await vi.advanceTimersByTimeAsync(5000);
  // Five seconds of absence aren't a failure yet: the update waits for the light and says so by
  // `isAway`. Only after a longer wait does it end as `brokenOff`.
  expect(update).toMatchObject({ state: 'processing', isAway: true });
  await soon(written);
  expect(update).toMatchObject({ state: 'error', problem: 'brokenOff', light: 'away' });

  // The new start of the app runs on real time, as the first one did in `updating`; the clock is
  // replaced again for the rescue.
  vi.useRealTimers();
  peripheral.bringBack();
  happens(app, light);
  const controller = await start();
  expect(controller.device.needsFirmware).toBe(true);
  vi.useFakeTimers();
  const rescue = firmwareUpdateOf(controller);
  await soon(rescue.run({ isForced: true }));
  expect(rescue).toMatchObject({ state: 'done', light: 'updated' });
  expect(light.memory.firmware).toEqual(release.image);
});

it.each<[string, 0 | 1, number]>([
  ['tells what it is', 1, 9],
  ['doesn’t tell what it is', 0, 6],
  ['has another key than most', 0, 9],
  ['has no key', 0, 10],
])(
  'a light that somebody else has left in its loader, which %s, is rescued',
  async (_, version, mcuType) => {
    const light = sceneStrip({ mcuType });
    // Spreads the family into a new object, so the changed `advertisementVersion` stays with this
    // light and doesn't reach others that share the family.
    Object.assign(light, { family: { ...light.family, advertisementVersion: version } });
    // Set before the app meets the light, so it is found in its loader from the beginning, and no
    // earlier update by this app has left anything to go by.
    light.waitsForFirmware = true;
    const { controller, shelf } = await appWithLight(light, 'bluetooth');
    const release = shelf.release(light, { version: 121 });
    vi.useFakeTimers();
    const update = firmwareUpdateOf(controller);
    await soon(update.run({ isForced: true }));

    expect(update).toMatchObject({ state: 'done', light: 'updated' });
    expect(light.memory.firmware).toEqual(release.image);
  },
);

it('whoever finds an update given up that was under way can try again', async () => {
  const light = sceneStrip();
  const { start, release, peripheral, update } = await updating(light, 'bluetooth');
  peripheral.writeMs = 5;
  const written = update.run({});
  while (update.progress < 70) await vi.advanceTimersByTimeAsync(50);
  // The app is opened anew, and the light carried away before it has got the rest.
  peripheral.writeMs = 60_000;
  // Keeps the first update from connecting again. Otherwise it could finish the work itself, and
  // the second would have nothing to give up.
  vi.spyOn(update.controller, 'connect').mockRejectedValue(new Error('closed'));
  const again = firmwareUpdateOf(await soon(start()));
  peripheral.carryAway();
  peripheral.writeMs = 0;
  const wish = { isUnderWay: true };
  // Both runs live on the same clock and are awaited together: the old one has to end, too, before
  // the light is brought back.
  await soon(Promise.all([written, again.run(wish)]));
  expect(again).toMatchObject({ state: 'error', problem: 'brokenOff', light: 'away' });

  peripheral.bringBack();
  // The same wish, which only spoke of an update under way, must now write the firmware itself and
  // not just wait for another.
  await soon(again.run(wish));
  expect(again).toMatchObject({ state: 'done', light: 'updated' });
  expect(light.memory.firmware).toEqual(release.image);
});

it('who tries again finds a light that came back late, and doesn’t write all of it again', async () => {
  const light = sceneStrip();
  const { controller, peripheral, platform, update } = await updating(light, 'bluetooth');
  const start = vi.spyOn(platform.firmware, 'start');
  // Takes the light away as soon as the transfer has ended. It has got everything by then, so the
  // problem is `notBack` and not `brokenOff`.
  const stop = platform.firmware.onState(({ end }) => end && peripheral.carryAway());
  await soon(update.run({}));
  stop();
  expect(update).toMatchObject({ state: 'error', problem: 'notBack', light: 'away' });

  peripheral.bringBack();
  await soon(update.run({}));
  expect(update).toMatchObject({ state: 'done', light: 'updated', problem: undefined });
  expect(controller.device.config.version).toBe(400);
  // One start for both runs: the second finds version 400 on the light and is done without a
  // transfer.
  expect(start).toHaveBeenCalledOnce();
});

// The version found is held against the 400 that was noted: 121 and 390 are below it, so the
// update didn't arrive but the light works; 410 is above it and counts as updated.
it.each([
  [121, 'works'],
  [390, 'works'],
  // Another phone has gone on from there.
  [410, 'updated'],
])(
  'whoever finds version %d after an update to 400 reads that the light %s',
  async (version, outcome) => {
    const light = sceneStrip();
    const { start, peripheral, update } = await updating(light, 'bluetooth');
    peripheral.writeMs = 5;
    void update.run({});
    while (update.progress < 70) await vi.advanceTimersByTimeAsync(50);
    // The app is opened anew, and what it knew of the light is gone.
    vi.spyOn(update.controller, 'connect').mockRejectedValue(new Error('closed'));
    const again = firmwareUpdateOf(await soon(start()));
    const report = light.report.bind(light);
    // Sets the version right before each report, so the new app gets it with the very first
    // answer. The bound original still builds the report.
    light.report = () => {
      setVersion(light, version);
      return report();
    };
    await soon(again.run({ isUnderWay: true }));
    expect(again.light).toBe(outcome);
  },
);

it('whoever tries again as soon as it has failed begins anew, however slowly that is noted', async () => {
  const { platform, trouble, update } = await updating(sceneStrip(), 'bluetooth');
  trouble.set('/firmware/', () => ({ status: 500, body: new Uint8Array() }));
  // The promise is never settled, so a note stays pending forever. The loop below can end only if
  // the failure is shown without waiting for it.
  const noting = vi.spyOn(platform.preferences, 'set').mockReturnValue(new Promise(() => {}));
  void update.run({});
  while (update.state === 'processing') await vi.advanceTimersByTimeAsync(10);
  noting.mockRestore();
  trouble.clear();
  await soon(update.run({}));
  expect(update.state).toBe('done');
});

it('nobody else speaks to a light while it is written', async () => {
  const light = quilletNode();
  const { controller, release, update } = await updating(light, 'lan');
  const others: number[] = [];
  let written = 0;
  // Listens in without losing anything, as it returns false each time. Large packets add up to the
  // firmware; a small one counts as foreign only between the first piece and the last.
  light.loses = (packet) => {
    if (packet.length > 1000) written += packet.length;
    else if (written > 0 && written < release.file.length) others.push(packet.length);
    return false;
  };
  const scan = services.get(DeviceScannerService).startScan('test', ['wifi']);
  const updated = update.run({});
  // Waits for the first piece, so the calls below come in the middle of the transfer and not
  // before it.
  while (written === 0) await vi.advanceTimersByTimeAsync(10);
  await expect(controller.connect()).rejects.toThrow(DeviceReservedException);
  await expect(controller.operations.turnOnOff(false)).rejects.toThrow(DeviceReservedException);
  // Unlike the two calls above, this one is not rejected, yet it must not cut the connection that
  // the update is using.
  await controller.disconnect();
  await soon(updated);
  scan.stop();
  expect(update.state).toBe('done');
  expect(others).toEqual([]);
  // With the update over, the same command goes through again, so the reservation was given back.
  await soon(controller.operations.turnOnOff(false));
});

it('of two phones that begin at once, the second sees the light get its firmware from the first', async () => {
  const light = tarnelStrip();
  const { others, release, update } = await updating(light, 'lan');
  // Marks the light as taken by another phone before this one begins.
  runInAction(() => others.busy.add(light.code));
  const updated = update.run({});
  // Even after two minutes the second phone keeps waiting and reports no error. Only then does the
  // first one finish, played by `install`.
  await vi.advanceTimersByTimeAsync(120_000);
  expect(update.state).toBe('processing');
  install(light, release.image, 400);
  runInAction(() => others.busy.clear());
  await soon(updated);
  expect(update).toMatchObject({ state: 'done', light: 'updated' });
  // Success came from looking at the light alone: this phone hasn't sent it a single packet of
  // firmware.
  expect(light.receivedOf('updatePriFirmware')).toEqual([]);
});

it.each<[string, 'lan' | 'bluetooth', VirtualController]>([
  ['radio', 'bluetooth', sceneStrip()],
  ['network', 'lan', tarnelStrip()],
])('a light that works gets the same firmware once more over the %s', async (_, way, light) => {
  const { shelf, trouble, update } = await updating(light, way);
  const same = shelf.release(light, { version: light.config.version });
  // The first attempt has to fail on either way: over the network all large packets are lost, over
  // the radio the download breaks off.
  light.loses = ({ length }) => way === 'lan' && length > 1000;
  if (way === 'bluetooth')
    trouble.set('/firmware/', () => ({ status: 502, body: new Uint8Array() }));
  await soon(update.run({ isForced: true }));
  expect(update).toMatchObject({ state: 'error', light: 'works' });
  // A failed attempt at the version it already has must leave the light working and untouched.
  expect(light.memory.firmware).toBeUndefined();

  light.loses = () => false;
  trouble.clear();
  // Needs `isForced` again, because the release has the same number as the installed version and
  // isn't an update otherwise.
  await soon(update.run({ isForced: true }));
  expect(update).toMatchObject({ state: 'done', light: 'updated' });
  expect(light.memory.firmware).toEqual(same.image);
});

it('a light that takes no more is told to wait for its firmware, and gets it at the next attempt', async () => {
  const light = sceneStrip();
  const { release, peripheral, update } = await updating(light, 'bluetooth');
  // Picks the answers whose second byte is 0x87 and puts a refusal in their place; all others pass
  // unchanged, so the update gets that far before it fails.
  const isTaken = (answer: Uint8Array) => answer[1] === 0x87;
  peripheral.arrange = (answers) =>
    answers.map((answer) => (isTaken(answer) ? Uint8Array.of(0, 9) : answer));
  const lines: string[] = [];
  setLogPrinter((line) => lines.push(line));
  await soon(update.run({}));
  expect(update).toMatchObject({ state: 'error', problem: 'refused', light: 'waits' });
  // Whoever helps its owner searches for these words.
  expect(lines.at(-1)).toContain('write ota data error: FirmwareProblem: refused.');

  peripheral.arrange = (answers) => answers;
  await soon(update.run({ isForced: true }));
  // The problem of the first attempt must be cleared as well, since the page shows a problem
  // whenever one is set and the state isn't `done`.
  expect(update).toMatchObject({ state: 'done', light: 'updated', problem: undefined });
  expect(light.memory.firmware).toEqual(release.image);
});

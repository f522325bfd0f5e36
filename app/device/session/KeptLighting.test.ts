/*
 * Checks that lighting which a device doesn't report itself is stored by light and channel, and
 * given back when the device is first read. `start` plays one launch of the app, so two calls with
 * the same databases share only what was stored. During `connect`, the first read triggers
 * `giveBack`, while `follow` and `followPorts` watch for changes and write them. Those writes
 * happen in the background, so the tests poll the table or advance a fake clock before they look.
 */
import { observable, runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { MemoryDatabases } from '../../../tests/testPlatform';
import { pirrelLight, sennikLight } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { lightIdOf } from '../../store/deviceCode';
import { LocalStore } from '../../store/LocalStore';
import { lightingTable } from '../../store/tables/channels';
import { builtInModels } from '../discovery/discoveryFixture';
import { defaultLightsConfig } from '../records/LightsConfigData';
import { KeptLighting } from './KeptLighting';
import { toLightingRow } from './lightingRow';
import { home } from './sessionFixture';

/** The app, started anew with what it has stored. */
async function start(databases: MemoryDatabases, light: VirtualController) {
  const store = new LocalStore(databases);
  const kept = new KeptLighting(store);
  // Bound because it is passed on as a bare function and would lose its `this`. The events have to
  // be given before `connect`, in which the first read takes place.
  const events = { onFirstRead: kept.giveBack.bind(kept) };
  const controller = await home().find(light, { over: ['bluetooth'], events });
  kept.follow(controller.device);
  await controller.connect();
  const { config, code } = controller.device;
  return { controller, code, store, lights: config.ports.get(1) ?? expect.fail() };
}

it('what a light doesn’t tell is given back to it alone, also after a start of the app', async () => {
  const databases = new MemoryDatabases();
  const hall = sennikLight();
  const { controller, code, store } = await start(databases, hall);
  const { operations } = controller;
  // A rhythm effect, a regular one and then solid white: the row must keep the codes of the first
  // two, 205 and 42, although neither is playing at the end.
  await operations.setLfxMode('rhythm', 205);
  await operations.setLfxMode('regular', 42);
  await operations.setSolidWhiteBrightness(0.3);
  await operations.setLfxMode('solidColorW', 1);
  const place = { peripheralGroupId: lightIdOf(code), channelId: 1 };
  // Polled, as the operations don't wait for the row. The brightness 0.3 is stored as 30, and the
  // category is that of the mode chosen last.
  await expect
    .poll(() => store.table(lightingTable).list(place))
    .toMatchObject([
      { regularEffectCode: 42, musicalEffectCode: 205, effectCategory: 4, whiteBrightness: 30 },
    ]);

  // Somebody else has dimmed it meanwhile: what it tells holds.
  for (const { lfx } of hall.config.ports.values()) lfx.speed = 2;
  // A second launch with a new store and controller over the same databases: what isn't in them or
  // in the light is gone.
  const { lights } = await start(databases, hall);
  expect(lights.lfx).toMatchObject({
    whiteLightBrightness: 0.3,
    speed: 2,
    modeType: 'solidColorW',
  });
  expect(lights.lastEffects).toEqual([
    { modeType: 'regular', modeId: 42 },
    { modeType: 'rhythm', modeId: 205 },
  ]);

  // Same databases but another light: its brightness stays at 0.5, so the 0.3 was given to the
  // light it belongs to and to no other.
  const other = await start(databases, sennikLight());
  expect(other.lights.lfx.whiteLightBrightness).toBe(0.5);
});

it('how a lamp shows its own colors is kept as soon as it is chosen, for groups that begin with it', async () => {
  const { controller, store } = await start(new MemoryDatabases(), pirrelLight({ model: 10 }));
  // No other change follows, so choosing the effect must be enough to have it written.
  await controller.operations.setLfxMode('diy', 4);
  await expect
    .poll(() => store.table(lightingTable).list())
    .toMatchObject([{ customizedEffectCode: 4, effectCategory: 3 }]);
});

it('what a light is set to before that is read is not taken back', async () => {
  const hall = sennikLight();
  const kept = new KeptLighting(new LocalStore(new MemoryDatabases()));
  const row = toLightingRow(defaultLightsConfig(), builtInModels.modelOf(hall.model));
  // Stored beforehand, so `giveBack` has a row to read whose brightness differs from the 0.8 set
  // below.
  await kept.keep(lightIdOf(hall.code), 1, row);
  let isSet: Promise<unknown> | undefined;
  const controller = await home().find(hall, {
    over: ['bluetooth'],
    events: {
      async onFirstRead(device) {
        // Left running on purpose: the brightness is set while the stored row is still being read.
        // Awaiting it here would let the row land first, and the test would prove nothing.
        const givenBack = kept.giveBack(device);
        isSet = controller.operations.setSolidWhiteBrightness(0.8);
        await givenBack;
      },
    },
  });
  await controller.connect();
  // Set inside the event, so it is awaited here before the record is compared.
  await isSet;
  expect(controller.device.config.ports.get(1)?.lfx.whiteLightBrightness).toBe(0.8);
});

it('a group keeps what was changed right before its page closed, and its lights went', async () => {
  const store = new LocalStore(new MemoryDatabases());
  const kept = new KeptLighting(store);
  const group = observable({ ports: [[1, defaultLightsConfig()] as const] });
  const stop = kept.followPorts(7, builtInModels.modelOf(4), () => group.ports);
  // The change, the emptied ports and the stop follow each other without a pause, so no timer can
  // fire in between. The speed has to be remembered before the lights are gone.
  runInAction(() => Object.assign(group.ports[0]?.[1].lfx ?? {}, { speed: 9 }));
  runInAction(() => {
    group.ports = [];
  });
  stop();
  await expect.poll(() => store.table(lightingTable).list()).toMatchObject([{ effectSpeed: 9 }]);
});

it('a group keeps a tap almost at once: people may load the app anew right after it', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const store = new LocalStore(new MemoryDatabases());
  const lights = observable(defaultLightsConfig());
  const ports = () => [[1, lights] as const];
  // Following starts here, and the function it returns ends it after the test.
  onTestFinished(new KeptLighting(store).followPorts(7, builtInModels.modelOf(4), ports));
  // Lets the start of following pass, so the tap below is measured as a change by itself.
  await vi.advanceTimersByTimeAsync(5000);
  runInAction(() => Object.assign(lights.lfx, { speed: 9 }));
  await vi.advanceTimersByTimeAsync(100);
  expect(await store.table(lightingTable).list()).toMatchObject([{ effectSpeed: 9 }]);

  // The host starts anew.
  vi.spyOn(store, 'put').mockRejectedValueOnce(new Error('The host is away'));
  runInAction(() => Object.assign(lights.lfx, { speed: 2 }));
  await vi.advanceTimersByTimeAsync(5000);
  expect(await store.table(lightingTable).list()).toMatchObject([{ effectSpeed: 2 }]);
});

it('a row with a gap is none, and the others count', async () => {
  const store = new LocalStore(new MemoryDatabases());
  const kept = new KeptLighting(store);
  const database = await store.open();
  // Written as plain SQL to get a row with nothing but its keys.
  await database.execute(
    'INSERT INTO lighting_configuration (peripheral_group_id, channel_id) VALUES (7, 1)',
  );
  await database.execute(
    `INSERT INTO lighting_configuration (peripheral_group_id, channel_id, regular_effect_code,
      musical_effect_code, effect_category, effect_speed, effect_segment_length,
      effect_motion_direction_reversed, solid_color, brightness, white_brightness, cold_white,
      customized_effect_code, fav_lighting_effect_codes, customized_effect_colors)
      VALUES (7, 2, 5, 101, 9, 3, 60, 1, 4294901760, 255, 50, 0, 1, '', '0xffff0000,x')`,
  );
  // Channel 1 is left out as a whole rather than filled with guesses. Channel 2 counts although
  // one entry in its list of colors is unreadable, and its stored 1 comes back as true.
  expect([...(await kept.list(7))]).toMatchObject([
    [2, { backlightModeOn: false, soundSource: 1, effectMotionDirectionReversed: true }],
  ]);
});

/*
 * Checks against virtual lamps when `keepRestored` tells a lamp again what it shows. Each test
 * connects lamps over Bluetooth, starts the watching, ends it when the test is over, and judges by
 * the commands that the lamps received or by their own records.
 */
import { expect, test } from 'vitest';
import { listenTo } from '../../../tests/listenTo';
import { pirrelLight } from '../../../virtual/controllers/models';
import { BLUE, RED } from '../../base/color';
import { DeviceGroup } from '../../device/session/DeviceGroup';
import { home } from '../../device/session/sessionFixture';
import { bringTogether } from '../../light/frame/bringTogether';
import { lightOf } from '../../light/lightOf';
import { keepRestored } from './restoreLamp';

/**
 * Each color becomes a segment of one pixel in own effect 3; without colors, the lamp keeps the
 * effect it was made with. The `lfx` given back is the lamp's own record, so a test can read from
 * it what the commands have changed.
 */
function lampWith(colors: readonly number[] | undefined, model = 10) {
  const lamp = pirrelLight({ model });
  const { lfx } = lamp.config.ports.get(1) ?? expect.fail();
  if (colors) {
    const segments = colors.map((color) => ({ pixelCount: 1, position: undefined, color }));
    Object.assign(lfx, { modeType: 'diy', modeId: 3, diy: { modeId: 3, segments } });
  }
  return { lamp, lfx };
}

const connect = async (lamps: readonly { lamp: ReturnType<typeof pirrelLight> }[]) => {
  const house = home();
  const found = await Promise.all(
    lamps.map(({ lamp }) => house.find(lamp, { over: ['bluetooth'] })),
  );
  for (const controller of found) await controller.connect();
  return found;
};

test.concurrent('opening a lamp doesn’t end the user’s own effect', async ({
  expect,
  onTestFinished,
}) => {
  const own = lampWith([RED, BLUE]);
  const [controller = expect.fail()] = await connect([own]);
  // Only after connecting, so that the commands of the connection itself aren't in the list.
  const told = listenTo(own.lamp);
  onTestFinished(keepRestored(lightOf({ kind: 'single', controller })));
  const commands = () => told().map(([command]) => command);
  // `toEqual` wants just these three in this order: a reset that came after the own effect would
  // end it.
  await expect.poll(() => commands()).toEqual(['resetLfx', 'playOwnEffect', 'setSoundSource']);
  expect(own.lfx).toMatchObject({ modeType: 'diy', modeId: 3 });
});

test.concurrent('a lamp whose link has ended is told again only if it couldn’t be reached meanwhile', async ({
  expect,
  onTestFinished,
}) => {
  const { lamp } = lampWith([RED]);
  const { find, radio } = home();
  const controller = await find(lamp, { over: ['bluetooth'] });
  await controller.connect();
  onTestFinished(keepRestored(lightOf({ kind: 'single', controller })));
  const resets = () => lamp.receivedOf('resetLfx').length;
  await expect.poll(resets).toBe(1);

  const place = radio.peripheralOf(lamp);
  place?.breakLink();
  await controller.connect();
  // A command sent after the connection gives an unwanted reset time to arrive before the count.
  await controller.operations.setLightsBrightness(0.5);
  expect(resets()).toBe(1);

  place?.carryAway();
  // Giving up after 50 ms takes the link from connecting to disconnected, the step on which
  // `keepRestored` forgets that the lamp was told.
  await expect(controller.connect({}, AbortSignal.timeout(50))).rejects.toThrow();
  place?.bringBack();
  await controller.connect();
  await expect.poll(resets).toBe(2);
});

test.concurrent('lamps that came later show what they keep, and aren’t told again', async ({
  expect,
  onTestFinished,
}) => {
  const own = lampWith([RED, BLUE], 15);
  const [controller = expect.fail()] = await connect([own]);
  const told = listenTo(own.lamp);
  onTestFinished(keepRestored(lightOf({ kind: 'single', controller })));
  // Marks the end of the wait: had the lamp been told again, those commands would stand in the
  // list before this one.
  await controller.operations.turnOnOff(true);
  await expect.poll(() => told().map(([command]) => command)).toEqual(['turnOnOff']);
});

test.concurrent('all lamps of a group play the own effect that the first one shows', async ({
  expect,
  onTestFinished,
}) => {
  const [first, second] = [lampWith([RED, BLUE]), lampWith(undefined)];
  const members = await connect([first, second]);
  const { model } = members[0]?.device ?? expect.fail();
  const details = { kind: 'plain', uuid: '', name: 'Room', model, members } as const;
  const light = lightOf({ kind: 'group', group: new DeviceGroup(details) });
  // Comes before `keepRestored`, which starts at once and sends each lamp what its own record
  // says.
  bringTogether(light);
  onTestFinished(keepRestored(light));
  // The sound source is the last thing sent, so the effect has arrived by then.
  await expect.poll(() => second.lamp.receivedOf('setSoundSource')).toHaveLength(1);
  expect(second.lfx).toMatchObject({ modeType: 'diy', modeId: 3 });
});

test.concurrent('a lamp that joins its group later is told again what it shows, and no other is', async ({
  expect,
  onTestFinished,
}) => {
  const lamps = [lampWith([RED]), lampWith([RED])] as const;
  const members = await connect(lamps);
  const [, late = expect.fail()] = members;
  await late.disconnect();
  const { model } = late.device;
  const details = { kind: 'plain', uuid: '', name: 'Room', model, members } as const;
  onTestFinished(keepRestored(lightOf({ kind: 'group', group: new DeviceGroup(details) })));
  const [first, second] = lamps.map(
    ({ lamp }) =>
      () =>
        lamp.receivedOf('resetLfx').length,
  );
  await expect.poll(() => first?.()).toBe(1);
  await late.connect();
  await expect.poll(() => second?.()).toBe(1);
  // The reaction goes through both members again when the second joins, but the first is already
  // noted as told.
  expect(first?.()).toBe(1);
});

/*
 * Tests CarLamps against a virtual car, from choosing a zone to what the simulated lamps then
 * show. Each test opens its own car with openCar, acts through CarLamps and lampOf, and checks
 * both the model and the virtual ports. Some disconnect the leader and connect it again, since
 * CarLamps decides at each new link whether to keep its choice or follow the car.
 */
import { expect, test, vi } from 'vitest';
import { testPlatform } from '../../../../tests/testPlatform';
import { carSet } from '../../../../virtual/controllers/models';
import { RED } from '../../../base/color';
import { showErrorToast } from '../../../common/notice/toasts';
import { carLightZones, lastZone } from '../../../device/families/carZones';
import { DeviceGroup, uuidOfSet } from '../../../device/session/DeviceGroup';
import { home } from '../../../device/session/sessionFixture';
import { lightOf } from '../../../light/lightOf';
import { tellOfMissedChange } from '../../../light/tellOfMissedChange';
import { Lifetime } from '../../../shell/Lifetime';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';
import { CarLamps } from './CarLamps';
import { lampOf } from './lampOf';

// Vitest lifts this above the imports, so the code under test gets the mocked toasts too, and the
// last test can read their calls.
vi.mock('../../../common/notice/toasts');
services.register(PlatformService, () => testPlatform());

/**
 * The leader is connected before CarLamps is made, so its first reaction already finds the link
 * ready. The car's state is read from virtual, not from what the app believes.
 */
async function openCar() {
  const virtual = carSet();
  const events = { onMissed: tellOfMissedChange };
  const leader = await home().find(virtual, { over: ['bluetooth'], events });
  const { code, model } = leader.device;
  const uuid = uuidOfSet(code, 1);
  const group = new DeviceGroup({ kind: 'set', uuid, name: 'Van', model, members: [leader] });
  await leader.connect();
  const car = lightOf({ kind: 'group', group });
  const lamps = new CarLamps(car, new Lifetime());
  // expect.fail throws, so door is never undefined in the tests.
  const door = virtual.members.get(1)?.config.ports.get(1) ?? expect.fail('no door');
  return { virtual, leader, car, lamps, door };
}

test('lamps return to their own look after they were set together', async () => {
  const { virtual, leader, car, lamps, door } = await openCar();
  expect(lamps.zones).toHaveLength(9);
  expect(lamps.shown).toBe('console');
  await lamps.choose('door');
  const doors = lampOf(car, 'door');
  await doors.change((device) => device.setLfxMode('regular', 5));
  await doors.change((device) => device.setLfxLoopMode('regular'));
  await lampOf(car, 'chassis').change((device) => device.turnOnOff(false));

  await lamps.choose('all');
  // Choosing several lamps makes their zone the source at once, before any new look is sent.
  expect(lamps.sourceOf('door')).toBe('all');
  await lampOf(car, 'all').change((device) => device.setSolidColor(RED, 1));
  expect(door.lfx).toMatchObject({ modeType: 'solidColor', solidColor: RED });
  const chassis = virtual.members.get(17)?.config.ports.get(1);
  // The chassis was switched off by itself above, yet it lights up with the whole car.
  expect(chassis?.isLightOn).toBe(true);

  await lamps.choose('sevenColored');
  // Zones told together pile up and the last one that covers a lamp wins: after all and then
  // sevenColored, storage follows sevenColored, but the door is not in it and stays with all.
  expect([lamps.sourceOf('door'), lamps.sourceOf('storage')]).toEqual(['all', 'sevenColored']);
  // It isn't one of them.
  expect(door.lfx).toMatchObject({ modeType: 'solidColor', solidColor: RED });
  // The first single lamp after a shared look sends the others back to their own looks, and is
  // itself told last. So the door has mode 5 again, the chassis is dark, and the leader's last
  // zone is console.
  await lamps.choose('console');
  expect(lamps.sourceOf('door')).toBe('door');
  expect(door).toMatchObject({
    lfx: { modeType: 'regular', modeId: 5 },
    lfxLoopMode: 'regular',
  });
  expect(chassis?.isLightOn).toBe(false);
  expect(lastZone(leader.device.config)).toBe('console');
  expect(virtual.misunderstood).toEqual([]);
});

test('of quick taps, the last one counts for every lamp', async () => {
  const { virtual, car, lamps, door } = await openCar();
  const middle = virtual.config.ports.get(1);
  await lampOf(car, 'door').change((device) => device.setLfxMode('regular', 5));
  await lampOf(car, 'console').change((device) => device.setLfxMode('regular', 7));
  // The three choices start without waiting for each other. Door is the last, but the console must
  // get its own mode 7 back as well, not keep a shared look.
  await Promise.all((['all', 'colorful', 'door'] as const).map((zone) => lamps.choose(zone)));
  expect([middle?.lfx.modeId, door.lfx.modeId]).toEqual([7, 5]);
  expect(lamps.shown).toBe('door');
});

test('whoever loses the link goes on with the lamp that they had chosen', async () => {
  const { virtual, leader, car, lamps } = await openCar();
  await lamps.choose('door');
  // Its colors were tried out, on a page above this one.
  await lampOf(car, 'wheel').change((device) => device.resetLfx({ ...car.state.lfx }, true));
  // The wheel was told while the link was up, so CarLamps knows that zone and doesn't take it for
  // another phone's choice.
  await leader.disconnect();
  await leader.connect();
  expect(lamps.shown).toBe('door');

  await leader.disconnect();
  // Chosen without a link, the chassis can't be told yet. The next connection makes up for it with
  // one more resetLfx, polled for because nothing awaits that sending.
  await lamps.choose('chassis');
  const heard = virtual.receivedOf('resetLfx').length;
  await leader.connect();
  await expect.poll(() => virtual.receivedOf('resetLfx')).toHaveLength(heard + 1);
  expect([lamps.shown, lastZone(leader.device.config)]).toEqual(['chassis', 'chassis']);
});

test('the only lamp that was lit can be lit again by itself', async () => {
  const { leader, car, lamps } = await openCar();
  await leader.operations.turnOnOff(false);
  await lampOf(car, 'console').change((device) => device.turnOnOff(true));
  await lamps.switchShown(false);
  // Switching off the only lit lamp darkens the whole car, and this alone sets staysOpen.
  expect([car.isOn, lamps.staysOpen]).toEqual([false, true]);
  await lamps.switchShown(true);
  expect(lampOf(car, 'door').isOn).toBe(false);
  // Here the whole car goes dark through the leader and not through switchShown, so staysOpen
  // remains false.
  await leader.operations.turnOnOff(false);
  expect(lamps.staysOpen).toBe(false);
});

test('whoever gets a car back from another phone is where that one was', async () => {
  const { leader, virtual, lamps } = await openCar();
  await lamps.choose('door');
  await leader.disconnect();
  const { subDevice, ports } = carLightZones.colorful;
  // Stands for another phone's choice made while this one was away. Colorful was never seen over
  // this link, so CarLamps gives up door and follows.
  Object.assign(virtual.config.compoundDevice ?? {}, {
    currentAddress: subDevice,
    currentPort: ports,
  });
  await leader.connect();
  await expect.poll(() => [lamps.shown, lamps.sourceOf('door')]).toEqual(['colorful', 'colorful']);
});

test('a lamp without power is named by its place', async () => {
  const { virtual, car } = await openCar();
  for (const member of virtual.members.values()) member.silent = true;
  const doors = lampOf(car, 'door');
  await doors.change((device) => device.setLightsBrightness(0.2));
  // The toast comes through the onMissed event that openCar passes in, possibly after change has
  // resolved, hence the poll.
  await expect
    .poll(() => vi.mocked(showErrorToast).mock.lastCall)
    .toEqual([expect.stringContaining('Door Lamp')]);
  // The change that got no answer must not stick: brightness reads 1, not 0.2.
  expect(doors.state.lfx.brightness).toBe(1);
});

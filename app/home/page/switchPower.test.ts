/*
 * Follows a tap on the power button from the card to the virtual light. The tests vary what stands
 * between the two: a group that is partly connected, a model the app doesn't know, a failed or
 * shared connection, and a state that changed unseen. What counts in the end is whether the light
 * itself is on or off, mostly polled because the command may arrive after switchPower returns.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { homeWith } from '../../../tests/homeWith';
import { tarnelStrip, testBoard } from '../../../virtual/controllers/models';
import { VirtualController } from '../../../virtual/controllers/VirtualController';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { DeviceConnectionException } from '../../device/command/DeviceExceptions';
import { openItem } from './itemActions';
import { switchPower } from './switchPower';

// One mock serves all tests and keeps its calls, so tests that expect no question clear it first.
vi.mock('../../common/dialog/showConfirmDialog', () => ({ showConfirmDialog: vi.fn() }));

/** A light that is shown on the home page, and in reach. */
async function openHome() {
  const light = tarnelStrip();
  const { model, pages, lifetime } = await homeWith(light);
  onTestFinished(() => lifetime.end());
  await expect.poll(() => model.lights[0]?.isOnline).toBe(true);
  const [item] = model.lights;
  // Also narrows the type: only a single target has the controller that is returned below.
  if (item?.target.kind !== 'single') throw new Error('The light is not shown');
  return { light, model, pages, item, controller: item.target.controller };
}

test('a group is switched as a whole, also when only some of it is connected', async () => {
  const lights = [tarnelStrip({ name: 'Left' }), tarnelStrip({ name: 'Right' })];
  const { parts, model, lifetime } = await homeWith(...lights);
  onTestFinished(() => lifetime.end());
  const deviceCodes = lights.map(({ code }) => code);
  await parts.groupRepository.save({ uuid: 'both', name: 'Both', model: 78, deviceCodes });
  await expect.poll(() => model.lights.every(({ isOnline }) => isOnline)).toBe(true);
  const [group] = model.groups;
  if (group?.target.kind !== 'group') throw new Error('The group is not shown');
  // Connects one member only, so the other one still has to be reached by the switch.
  await group.target.group.members[0]?.connect();

  await switchPower(model, group);
  await expect.poll(() => lights.map(({ isOn }) => isOn)).toEqual([false, false]);
});

test('a light whose model only newer apps know is switched over Wi-Fi, too', async () => {
  const light = new VirtualController({ ...testBoard(), model: 250 });
  const { model, lifetime } = await homeWith(light);
  onTestFinished(() => lifetime.end());
  const [item] = model.lights;
  if (!item) throw new Error('The light is not shown');
  await expect.poll(() => item.isOnline).toBe(true);
  await switchPower(model, item);
  await expect.poll(() => light.isOn).toBe(false);
});

test('a light that was waited for in vain is not waited for again before its user is asked', async () => {
  const { light, model, item } = await openHome();
  // Every attempt through the item fails, so the light can only go off below if the command gets
  // through without it.
  vi.spyOn(item, 'connect').mockRejectedValue(new DeviceConnectionException());
  const answer = (goesOn: boolean) =>
    vi
      .mocked(showConfirmDialog)
      .mockReturnValueOnce(Object.assign(Promise.resolve(goesOn), { close: () => undefined }));
  // Each answer is good for one question. After the "no", nothing at all may have reached the
  // light.
  answer(false);
  await switchPower(model, item);
  expect(light.received).toEqual([]);
  answer(true);
  await switchPower(model, item);
  await expect.poll(() => light.isOn).toBe(false);
});

test('a light can be opened while it is still being connected to be switched', async () => {
  const { light, model, pages, item } = await openHome();
  vi.mocked(showConfirmDialog).mockClear();
  // Both start in the same turn and need the same light, so neither may disturb the connection of
  // the other.
  await Promise.all([switchPower(model, item), openItem(model, item)]);
  expect(showConfirmDialog).not.toHaveBeenCalled();
  expect(pages.currentPath).toBe('/tarnel');
  await expect.poll(() => light.isOn).toBe(false);
});

test('a light is switched although its user gives up opening it meanwhile', async () => {
  const { light, model, item, controller } = await openHome();
  vi.mocked(showConfirmDialog).mockClear();
  // Slows the light down, so that the connection is still under way when opening is given up.
  light.delayMs = 100;
  const switching = switchPower(model, item);
  const givingUp = new AbortController();
  const opening = controller.connect({}, givingUp.signal);
  // Ends only the wait of this caller: the switch that began earlier must still get its
  // connection.
  givingUp.abort();
  await expect(opening).rejects.toThrow();
  await switching;
  expect(showConfirmDialog).not.toHaveBeenCalled();
  await expect.poll(() => light.isOn).toBe(false);
});

test('a light becomes what its user wants, also if somebody else was faster', async () => {
  const { light, model, item, controller } = await openHome();
  // One connection lets the item learn that the light is on. After disconnecting, it keeps showing
  // that.
  await controller.connect();
  await controller.disconnect();
  expect(item.isLightOn).toBe(true);
  // Changes the light behind the app's back, so the card says on while the light is off.
  for (const port of light.config.ports.values()) port.isLightOn = false;
  // The card showed on, so the wish is off. Going by the fresh report instead, off would become
  // on.
  await switchPower(model, item);
  // Polling wouldn't do here: the light is off already, so it would pass before a wrong command
  // had arrived.
  await controller.settle();
  expect(light.isOn).toBe(false);
});

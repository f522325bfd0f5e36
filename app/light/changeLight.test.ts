/*
 * Checks what people are told when a change doesn't arrive: from one light that went silent before
 * it got the last changes, and from a group in which some members fail. The controllers belong to
 * a simulated home and run on fake timers, so time passes through `soon` or by advancing the
 * clock. The toasts are mocked, which lets both tests read back the exact texts.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { tarnelStrip } from '../../virtual/controllers/models';
import { showErrorToast } from '../common/notice/toasts';
import { HEARTBEAT_ANSWER_MS } from '../device/link/transports/LanTransport';
import { DeviceGroup } from '../device/session/DeviceGroup';
import { home, soon } from '../device/session/sessionFixture';
import { changeLight } from './changeLight';

vi.mock('../common/notice/toasts', () => ({ showErrorToast: vi.fn() }));

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

it('tells once, and only then, that a light left before it got the last changes', async () => {
  const strip = tarnelStrip({ name: 'Shelf' });
  const controller = await home().find(strip);
  const target = { kind: 'single', controller } as const;
  const dim = (value: number) => changeLight(target, (device) => device.setLightsBrightness(value));
  // The strip stays silent for 20 s, is asked whether it is alive, and gets twice the answer time
  // to miss. The link must be down before it answers again, or the restart would prove nothing.
  const leaveAndReturn = async () => {
    strip.silent = true;
    await vi.advanceTimersByTimeAsync(20_000);
    await controller.checkAlive();
    await vi.advanceTimersByTimeAsync(2 * HEARTBEAT_ANSWER_MS);
    expect(controller.device.link).toBe('disconnected');
    strip.silent = false;
    await soon(controller.start().result);
  };

  await soon(controller.start().result);
  await soon(dim(0.2));
  await soon(controller.readConfiguration());
  await leaveAndReturn();
  expect(showErrorToast).not.toHaveBeenCalled();

  strip.silent = true;
  await soon(dim(0.5));
  await soon(dim(0.6));
  await leaveAndReturn();
  // Two changes were lost, 0.5 and 0.6, but one toast covers both, and the brightness is back at
  // the 0.2 from before the silence.
  expect(vi.mocked(showErrorToast).mock.calls).toEqual([['Shelf didn’t get your last change']]);
  expect(controller.device.config.ports.get(1)?.lfx.brightness).toBeCloseTo(0.2, 2);
});

it('names the members of a group that failed', async () => {
  const house = home();
  const find = (name: string) => house.find(tarnelStrip({ name }));
  const members = [await find('Shelf'), await find('Desk'), await find('Hall')] as const;
  for (const member of members) await soon(member.start().result);
  // Shelf keeps its real `send`, so the group change succeeds in part: the two that failed are
  // named in member order and stay on.
  for (const member of members.slice(1)) {
    vi.spyOn(member, 'send').mockRejectedValue(new Error('No network'));
  }
  const { model } = members[0].device;
  const group = new DeviceGroup({ kind: 'plain', uuid: '', name: 'Room', model, members });
  const switchOff = changeLight({ kind: 'group', group }, (device) => device.turnOnOff(false));
  expect(await soon(switchOff)).toBe(false);
  expect(showErrorToast).toHaveBeenCalledWith('Desk, Hall didn’t get your last change');
  expect(members.map(({ device }) => device.isLightOn)).toEqual([false, true, true]);
});

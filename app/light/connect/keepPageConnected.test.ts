import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { tarnelStrip } from '../../../virtual/controllers/models';
import { cancellable } from '../../base/Cancellable';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { showErrorToast } from '../../common/notice/toasts';
import { pause } from '../../device/link/waiting';
import { home, soon } from '../../device/session/sessionFixture';
import { lightOf } from '../lightOf';
import { keepPageConnected } from './keepPageConnected';

vi.mock('../../common/notice/toasts', () => ({ showErrorToast: vi.fn() }));
vi.mock('../../common/dialog/showConfirmDialog', () => ({ showConfirmDialog: vi.fn() }));

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/** The user's answers, in turn; a question without one stays open until it is closed. */
function answerWith(...answers: boolean[]) {
  const closed = vi.fn();
  vi.mocked(showConfirmDialog).mockImplementation(() => {
    const answer = answers.shift();
    const asked = answer === undefined ? new Promise<undefined>(() => undefined) : pause(10);
    return Object.assign(
      asked.then(() => answer),
      { close: closed },
    );
  });
  return closed;
}

async function openPage() {
  const house = home();
  const strip = tarnelStrip({ name: 'Shelf' });
  const controller = await house.find(strip);
  await soon(controller.start().result);
  const leave = vi.fn();
  const target = { kind: 'single', controller } as const;
  const close = keepPageConnected(target, {
    locate: (_, limit) => cancellable(() => pause(limit).then(() => undefined)),
    leave,
  });
  return { strip, controller, target, leave, close };
}

it('asks once nobody answers, again after another try, and leaves when the user gives up', async () => {
  const { strip, leave, close } = await openPage();
  answerWith(true, false);
  strip.silent = true;
  await vi.advanceTimersByTimeAsync(75_000);
  expect(showConfirmDialog).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(5000);
  expect(showConfirmDialog).toHaveBeenCalledTimes(1);
  expect(leave).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(20_000);
  expect(showConfirmDialog).toHaveBeenCalledTimes(2);
  expect(leave).toHaveBeenCalledTimes(1);
  close();
});

it('a light that comes back answers the question itself', async () => {
  const { strip, controller, target, close } = await openPage();
  const closed = answerWith();
  strip.silent = true;
  await vi.advanceTimersByTimeAsync(90_000);
  expect(await soon(lightOf(target).change((device) => device.turnOnOff(false)))).toBe(false);
  expect(showErrorToast).toHaveBeenCalledTimes(1);
  expect(controller.device.config.ports.get(1)?.isLightOn).toBe(true);

  strip.silent = false;
  await vi.advanceTimersByTimeAsync(20_000);
  expect(closed).toHaveBeenCalled();
  expect(await soon(lightOf(target).change((device) => device.turnOnOff(false)))).toBe(true);
  close();
});

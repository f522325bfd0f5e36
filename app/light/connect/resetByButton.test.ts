import { expect, test, vi } from 'vitest';
import { carSet, voskerMatrix } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { REPLY_STATUS } from '../../../virtual/wire/numbers';
import { uuidOfSet } from '../../device/session/DeviceGroup';
import { home } from '../../device/session/sessionFixture';
import { resetByButton } from './resetByButton';
import { whenBeside } from './whenBeside';

/** Its owner has forgotten the password, and stands beside it. */
async function own(virtual: VirtualController) {
  virtual.memory.password = '4711';
  const controller = await home().find(virtual, { over: ['bluetooth'] });
  await controller.connect({ isUnlocked: true });
  const { code } = controller.device;
  const account = { remove: vi.fn(async () => undefined) };
  const groups = { find: (uuid: string) => ({ uuid, deviceCodes: [code, 'door'] }) as never };
  const onRestartWanted = vi.fn(() => virtual.restart(() => undefined));
  async function reset(): Promise<void> {
    const done = whenBeside(
      controller,
      (given) => resetByButton(controller, given, { account, groups }),
      { onRestartWanted, search: async () => undefined, signal: new AbortController().signal },
    );
    await expect.poll(() => virtual.receivedOf('getVerificationCode')).toHaveLength(1);
    virtual.pressButton();
    await done;
  }
  return { controller, code, account, onRestartWanted, reset };
}

test.concurrent('a matrix that was reset is nobody’s any more; one that refuses stays as it is', async ({
  expect,
}) => {
  const refusing = voskerMatrix();
  refusing.refuses.set('resetDevice', REPLY_STATUS.internalError);
  const kept = await own(refusing);
  await expect(kept.reset()).rejects.toThrow();
  expect(kept.account.remove).not.toHaveBeenCalled();

  const matrix = voskerMatrix();
  const { controller, code, account, onRestartWanted, reset } = await own(matrix);
  await reset();
  expect(matrix.memory.password).toBe('');
  expect(account.remove).toHaveBeenCalledExactlyOnceWith([code], []);
  expect(controller.device.isConnected).toBe(false);
  expect(onRestartWanted).not.toHaveBeenCalled();
});

test.concurrent('a car is reset once it was without power, and its others can be added again', async ({
  expect,
}) => {
  const car = carSet();
  const { code, account, onRestartWanted, reset } = await own(car);
  await reset();
  expect(onRestartWanted).toHaveBeenCalledOnce();
  expect([...car.members.values()].every(({ memory }) => memory.group === undefined)).toBe(true);
  expect(car.memory.password).toBe('');
  expect(account.remove).toHaveBeenCalledExactlyOnceWith([code, 'door'], [uuidOfSet(code, 4)]);
});

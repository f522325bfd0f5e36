import { expect, test, vi } from 'vitest';
import { carSet, voskerMatrix } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { REPLY_STATUS } from '../../../virtual/wire/numbers';
import { hostedGroupUuid } from '../../device/session/DeviceGroup';
import { home } from '../../device/session/sessionFixture';
import { resetByButton } from './resetByButton';

async function own(virtual: VirtualController) {
  virtual.memory.password = '4711';
  const controller = await home().find(virtual, { over: ['bluetooth'] });
  await controller.connect({ isUnlocked: true });
  const { code } = controller.device;
  const account = { remove: vi.fn(async () => undefined) };
  const groups = { find: (uuid: string) => ({ uuid, deviceCodes: [code, 'door'] }) as never };
  async function reset(): Promise<void> {
    const given = controller.operations.getVerificationCode();
    await expect.poll(() => virtual.receivedOf('getVerificationCode')).toHaveLength(1);
    virtual.pressButton();
    await resetByButton(controller, await given, { account, groups });
  }
  return { controller, code, account, reset };
}

test('a matrix that was reset is nobody’s any more; one that refuses stays as it is', async () => {
  const refusing = voskerMatrix();
  refusing.refuses.set('resetDevice', REPLY_STATUS.internalError);
  const kept = await own(refusing);
  await expect(kept.reset()).rejects.toThrow();
  expect(kept.account.remove).not.toHaveBeenCalled();

  const matrix = voskerMatrix();
  const { controller, code, account, reset } = await own(matrix);
  await reset();
  expect(matrix.memory.password).toBe('');
  expect(account.remove).toHaveBeenCalledExactlyOnceWith([code], []);
  expect(controller.device.isConnected).toBe(false);
});

test('the others of a car can be added again once the one that led them was reset', async () => {
  const car = carSet();
  const { code, account, reset } = await own(car);
  await reset();
  expect([...car.members.values()].every(({ memory }) => memory.group === undefined)).toBe(true);
  expect(car.memory.password).toBe('');
  expect(account.remove).toHaveBeenCalledExactlyOnceWith(
    [code, 'door'],
    [hostedGroupUuid(code, 4)],
  );
});

/*
 * Resets virtual controllers after a button press and checks what is left in them and in the
 * account. own connects to a controller with a password and returns reset, which keeps a fixed
 * order: ask for the code, press the button, lose power if wanted, find the light again, reset it.
 * Timers are real here, and each controller has its own mocks.
 */
import { expect, test, vi } from 'vitest';
import { carSet, voskerMatrix } from '../../../virtual/controllers/models';
import type { VirtualController } from '../../../virtual/controllers/VirtualController';
import { REPLY_STATUS } from '../../../virtual/wire/numbers';
import { uuidOfSet } from '../../device/session/DeviceGroup';
import { home } from '../../device/session/sessionFixture';
import { Lifetime } from '../../shell/Lifetime';
import { RestartProof } from './RestartProof';
import { resetByButton } from './resetByButton';

/** A controller is away for a few seconds. */
const PATIENCE = { timeout: 10_000 };

/** Its owner has forgotten the password, and stands beside it. */
async function own(virtual: VirtualController) {
  virtual.memory.password = '4711';
  const controller = await home().find(virtual, { over: ['bluetooth'] });
  await controller.connect({ isUnlocked: true });
  const { code } = controller.device;
  const account = { remove: vi.fn(async () => undefined) };
  // Finds a group for whatever uuid it is asked, with a second member that only the car's reset
  // should remove.
  const groups = { find: (uuid: string) => ({ uuid, deviceCodes: [code, 'door'] }) as never };
  async function reset({ restarts = false } = {}): Promise<void> {
    const lifetime = new Lifetime();
    const reach = async () => void (await controller.connect({ isUnlocked: true }));
    const proof = new RestartProof(controller, reach, lifetime);
    const { signal } = lifetime;
    const asked = proof.ask(signal);
    // The request must have arrived before the button is pressed; asked is awaited only after
    // that.
    await vi.waitUntil(() => virtual.receivedOf('getVerificationCode').length > 0);
    virtual.pressButton();
    await asked;
    expect(proof.hasRestarted).toBe(false);
    if (restarts) {
      virtual.restart(() => undefined);
      // First the restart has to be noticed, then the controller has to answer again, or findAgain
      // would start too early.
      await vi.waitUntil(() => proof.hasRestarted, PATIENCE);
      await vi.waitUntil(() => !virtual.silent, PATIENCE);
    }
    await proof.findAgain(signal);
    lifetime.end();
    await resetByButton(controller, proof.code ?? '', { account, groups });
  }
  return { controller, code, account, reset };
}

test.concurrent('a matrix that was reset is nobody’s any more; one that refuses stays as it is', async ({
  expect,
}) => {
  const refusing = voskerMatrix();
  refusing.refuses.set('resetDevice', REPLY_STATUS.internalError);
  const kept = await own(refusing);
  await expect(kept.reset()).rejects.toThrow();
  // The account is touched only after the controller has agreed, so a refusal leaves the light
  // with its owner.
  expect(kept.account.remove).not.toHaveBeenCalled();

  const matrix = voskerMatrix();
  const { controller, code, account, reset } = await own(matrix);
  await reset();
  expect(matrix.memory.password).toBe('');
  // No group goes with a matrix, although the mock would have found one.
  expect(account.remove).toHaveBeenCalledExactlyOnceWith([code], []);
  expect(controller.device.isConnected).toBe(false);
});

test.concurrent('a car is reset once it was without power, and its others can be added again', async ({
  expect,
}) => {
  const car = carSet();
  const { code, account, reset } = await own(car);
  await reset({ restarts: true });
  // Each member has forgotten its group, not only the car that was connected.
  expect([...car.members.values()].every(({ memory }) => memory.group === undefined)).toBe(true);
  expect(car.memory.password).toBe('');
  // Both codes of the found group go, along with the set's own uuid.
  expect(account.remove).toHaveBeenCalledExactlyOnceWith([code, 'door'], [uuidOfSet(code, 4)]);
});

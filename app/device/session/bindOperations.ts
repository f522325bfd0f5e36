import type { DeviceOperations } from '../operations/DeviceOperations';
import { operations, type SingleOperation } from '../operations/operations';
import { freeTimerId } from '../records/TimingConfig';
import { type OperationScope, runOperation } from './runOperation';

const names = Object.keys(operations) as SingleOperation[];

/** All operations, each run in the same place. */
export function bindOperations(scope: OperationScope): DeviceOperations {
  const { controller } = scope;
  const bound = Object.fromEntries(
    names.map((name) => [
      name,
      (...args: Parameters<DeviceOperations[typeof name]>) => runOperation(name, args, scope),
    ]),
  ) as unknown as Pick<DeviceOperations, SingleOperation>;
  return {
    ...bound,
    async applyEffectPreset({ isLightOn, lfx, soundSource }) {
      await bound.resetLfx(lfx, isLightOn);
      await bound.setSoundSource(soundSource);
    },
    async addTimingTask(task) {
      // Another phone may have taken the place that was free.
      await controller.readConfiguration();
      const id = freeTimerId(controller.device.config.timingTasks);
      if (id === undefined) return false;
      await bound.saveTimingTask({ ...task, id });
      return true;
    },
  };
}

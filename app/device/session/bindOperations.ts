/*
 * Gives each entry of the `operations` table a function that hands its name and arguments to
 * `runOperation` within one scope. Two further operations are made of these and run their steps
 * one after the other, so a step that fails keeps the later ones from running.
 */
import type { DeviceOperations } from '../operations/DeviceOperations';
import { operations, type SingleOperation } from '../operations/operations';
import { isSameTimer } from '../records/TimingConfig';
import { freeTimerId } from '../records/timersById';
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
    // An edited timer keeps its id only while the light still has it; otherwise the task takes a
    // free one. With none free, nothing is saved and the result is undefined, which callers have
    // to check.
    async keepTimingTask(task, edited) {
      // Another phone may have taken the free place meanwhile, or that of the timer which is edited.
      await controller.readConfiguration();
      const { config } = controller.device;
      const isThere = edited && config.timingTasks.some((timer) => isSameTimer(timer, edited));
      const id = isThere ? edited.id : freeTimerId(config);
      if (id !== undefined) await bound.saveTimingTask({ ...task, id });
      return id;
    },
  };
}

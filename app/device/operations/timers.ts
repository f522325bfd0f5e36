import { ByteWriter } from '../../base/ByteWriter';
import { encode } from '../../base/layout';
import { type SignalTrigger, signalTriggerLayout } from '../records/SignalTrigger';
import type { TimingConfig } from '../records/TimingConfig';
import { timersById } from '../records/timersById';
import { secondsOfDay, timeAt, weekdayOf } from './clock';
import type { SomeOperations } from './Operation';
import { edit } from './PendingChanges';

/** Stands for "no day" in the days of a timer. */
const RUNS_ONCE = 128;

/** Timers run by the controller's clock, which each one sets on its way. */
function timingTaskBytes(task: TimingConfig, now: Date): number[] {
  const days = task.repeat.reduce((mask, day) => mask | day, 0) || RUNS_ONCE;
  const writer = new ByteWriter()
    .u24(secondsOfDay(now))
    .u8(weekdayOf(now))
    .u8(task.id)
    .u8(0)
    .u8(Number(task.enabled))
    .u24(task.time)
    .u8(task.portActions.length > 0 ? 0 : task.action)
    .u8(days);
  if (task.portActions.length > 0) {
    writer.u8(task.portActions.length);
    for (const { portId, action } of task.portActions) writer.u8(portId).u8(action);
  }
  return writer.toList();
}

function withTrigger(triggers: readonly SignalTrigger[], trigger: SignalTrigger): SignalTrigger[] {
  const index = triggers.findIndex(({ signal }) => signal === trigger.signal);
  return index < 0 ? [...triggers, trigger] : triggers.with(index, trigger);
}

/** What a controller does by itself: at a time, or at a signal. */
export const timerOperations = {
  saveTimingTask: ({ device }, task) => ({
    command: 'saveTimingTask',
    args: timingTaskBytes(task, timeAt(device)),
    edits: [edit(timersById(device.config), { [task.id]: task })],
    topic: { item: task.id },
    isConfirmedByReport: true,
  }),

  removeTimingTask: ({ device: { config } }, id) => ({
    command: 'removeTimingTask',
    args: [id],
    edits: [edit(timersById(config), { [id]: undefined })],
    topic: { item: id },
    isConfirmedByReport: true,
  }),

  configTrigger: ({ device: { config } }, trigger) => ({
    command: 'configTrigger',
    args: encode(signalTriggerLayout, trigger),
    edits: [edit(config, { triggers: withTrigger(config.triggers, trigger) })],
    topic: 'none',
  }),
} satisfies SomeOperations;

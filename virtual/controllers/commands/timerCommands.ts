import { ByteReader } from '../../../app/base/ByteReader';
import { type CommandTable, Misunderstanding, Refusal } from '../ControllerFamily';

/** A controller keeps no more timers than this. */
const MOST_TIMERS = 5;
const LAST_PLACE = 5;

/** The order in which a report names the days. */
const dayBits = [64, 1, 2, 4, 8, 16, 32];
const ONCE = 128;

export const timerCommands: CommandTable = {
  saveTimingTask: ({ config, clock }, args) => {
    const reader = new ByteReader(args);
    clock.set(reader.u24(), reader.u8());
    const id = reader.u8();
    reader.skip(1);
    const enabled = reader.u8() === 1;
    const time = reader.u24();
    const action = reader.u8();
    const days = reader.u8();
    if (id > LAST_PLACE || days === 0 || days > ONCE) throw new Misunderstanding();
    const timer = {
      id,
      time,
      action,
      enabled,
      repeat: dayBits.filter((bit) => (days & bit) !== 0),
      portActions: reader.has(1)
        ? Array.from({ length: reader.u8() }, () => ({ portId: reader.u8(), action: reader.u8() }))
        : [],
    };
    const place = config.timingTasks.findIndex((other) => other.id === id);
    if (place >= 0) config.timingTasks[place] = timer;
    else if (config.timingTasks.length >= MOST_TIMERS) throw new Refusal('internalError');
    else config.timingTasks.push(timer);
  },
  removeTimingTask: ({ config }, [id]) => {
    config.timingTasks = config.timingTasks.filter((timer) => timer.id !== id);
  },
};

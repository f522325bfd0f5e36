import { madeOnce } from '../../base/madeOnce';
import type { DeviceConfigData } from './DeviceConfigData';
import { MOST_TIMERS, type TimingConfig } from './TimingConfig';

type TimersById = Record<number, TimingConfig | undefined>;

/**
 * The timers of a record, each as a field of its own: what a controller misses of one can then be
 * sent again or undone without the others.
 */
export const timersById = madeOnce(fieldsOf);

/** What a report tells of them, beside those fields: of one that is gone, too. */
export function toldById(config: DeviceConfigData, told: readonly TimingConfig[]): TimersById {
  const gone = config.timingTasks.map(({ id }) => [id, undefined]);
  return Object.fromEntries([...gone, ...told.map((timer) => [timer.id, timer])]);
}

/** The place of a new timer; undefined when there is no room for it. */
export function freeTimerId({
  timingTasks,
  unreadTimers,
}: Pick<DeviceConfigData, 'timingTasks' | 'unreadTimers'>): number | undefined {
  const taken = new Set([...timingTasks.map(({ id }) => id), ...unreadTimers]);
  if (taken.size >= MOST_TIMERS) return undefined;
  return Array.from({ length: MOST_TIMERS }, (_, id) => id).find((id) => !taken.has(id));
}

const inPlace = (one: TimingConfig, other: TimingConfig) => one.id - other.id;

function fieldsOf(config: DeviceConfigData): TimersById {
  const hasId = (id: string) => (timer: TimingConfig) => String(timer.id) === id;
  return new Proxy<TimersById>(
    {},
    {
      get: (_, id: string) => config.timingTasks.find(hasId(id)),
      set(_, id: string, timer: TimingConfig | undefined) {
        const others = config.timingTasks.filter((other) => !hasId(id)(other));
        config.timingTasks = [...others, ...(timer ? [timer] : [])].sort(inPlace);
        return true;
      },
    },
  );
}

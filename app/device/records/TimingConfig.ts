import { compareStructural } from 'mobx';
import { bits, counted, flag, type Layout, sequence, u8, u24 } from '../../base/layout';

/** The bits of the days, in the order in which timers list them. */
export const dayBits: readonly number[] = [64, 1, 2, 4, 8, 16, 32];

/** A controller keeps no more. */
export const MOST_TIMERS = 5;

/** A timer that a controller keeps. */
export interface TimingConfig {
  /** Its place in the controller. */
  id: number;
  /** The time of day in seconds after midnight, as the clock on the wall shows it. */
  time: number;
  action: number;
  /** Bits of the days on which it repeats; empty when it runs once. */
  repeat: number[];
  enabled: boolean;
  portActions: PortAction[];
}

/** A timer that the controller doesn't have yet. */
export type NewTimer = Omit<TimingConfig, 'id'>;

export interface PortAction {
  portId: number;
  action: number;
}

const head = sequence({ id: u8, enabled: flag, action: u8, repeat: bits(dayBits), time: u24 });

const portActions: Layout<PortAction[]> = counted(sequence({ portId: u8, action: u8 }));

export const timingLayout: Layout<TimingConfig> = {
  read(reader) {
    const timer = head.read(reader);
    if (reader.left === 0) return { ...timer, portActions: [] };
    // A timer that switches ports one by one has no action for the whole controller.
    return { ...timer, action: 0, portActions: portActions.read(reader) };
  },
  write(writer, timer) {
    head.write(writer, timer);
    if (timer.portActions.length > 0) portActions.write(writer, timer.portActions);
  },
};

/** Whether two records are of the same timer, even if it has gone off or was switched off meanwhile. */
export const isSameTimer = (one: TimingConfig, other: TimingConfig): boolean =>
  compareStructural({ ...one, enabled: true }, { ...other, enabled: true });

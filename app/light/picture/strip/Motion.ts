/** How far an effect has run, so that it never jumps when its pace changes. */
export interface Motion {
  /** Steps a second; 0 for a light that stands still. */
  pace: number;
  /** In steps, how far the effect had run at the moment `since`, which is in seconds. */
  steps: number;
  since: number;
}

/** Most effects are dark at some steps, such as 0 and 70: pictures would begin with nothing, or stand still there. */
const FIRST_STEP = 50;

/** Stands still at whatever pace, since its time never begins. */
export const atRest: Motion = { pace: 0, steps: FIRST_STEP, since: Number.POSITIVE_INFINITY };

/** By pace, the newest motion and the one that it goes on from. */
const newest = new Map<number, { motion: Motion; before: Motion }>();

/**
 * Pictures of one light run alike, also if they were opened one after the other: of two that breathe,
 * one would be dark while the other is bright.
 */
export function withPace(before: Motion, pace: number, time: number): Motion {
  if (pace === before.pace) return before;
  const known = newest.get(pace);
  if (known && (before === atRest || before === known.before)) return known.motion;
  const motion = { pace, steps: stepsAt(before, time), since: time };
  newest.set(pace, { motion, before });
  return motion;
}

/** `time` counts seconds. */
export const stepsAt = ({ pace, steps, since }: Motion, time: number): number =>
  steps + Math.max(0, time - since) * pace;

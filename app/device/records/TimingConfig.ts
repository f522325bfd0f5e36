/** A timer that a controller keeps. */
export interface TimingConfig {
  /** -1 for one that the controller has not numbered yet. */
  id: number;
  /** The time of day in seconds after midnight, as the clock on the wall shows it. */
  time: number;
  action: number;
  /** Bits of the days on which it repeats; empty when it runs once. */
  repeat: number[];
  enabled: boolean;
  portActions: PortAction[];
}

export interface PortAction {
  portId: number;
  action: number;
}

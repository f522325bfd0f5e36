import type { TriggerID, TriggerLfxMode } from '../enumerations';

/** What lights do when the vehicle gives a signal. */
export interface SignalTrigger {
  signal: TriggerID;
  /** Port bits. */
  ports: number[];
  action: TriggerLfxMode;
  value1: number;
  value2: number;
}

import { bits, type Layout, member, sequence, u8 } from '../../base/layout';
import { TriggerID, TriggerLfxMode } from '../enumerations';
import { portBits } from '../protocol';

/** What lights do when the vehicle gives a signal. */
export interface SignalTrigger {
  signal: TriggerID;
  /** Port bits. */
  ports: number[];
  action: TriggerLfxMode;
  /** Of a turn signal, how many pixels it takes. */
  value1: number;
  value2: number;
}

export const signalTriggerLayout: Layout<SignalTrigger> = sequence({
  signal: member(TriggerID, 'brake'),
  ports: bits(portBits),
  action: member(TriggerLfxMode, 'flash'),
  value1: u8,
  value2: u8,
});

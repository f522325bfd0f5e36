/*
 * Describes how an LED panel is set up and how that is read from and written to bytes.
 */
import { behind, mapped, member, openSequence, sequence, u8 } from '../../base/layout';
import { LedPanelWiring } from '../enumerations';

export interface LedPanelLayoutConfig {
  enabled: boolean;
  /** Undefined until the panel has been set up. */
  panel: LedPanelConfig | undefined;
}

export interface LedPanelConfig {
  width: number;
  height: number;
  wiring: LedPanelWiring;
}

/**
 * Only the lowest bit of the first byte counts: 3 reads as enabled and is written back as 1.
 */
export const ledPanelLayoutLayout = openSequence<LedPanelLayoutConfig>(
  {
    enabled: mapped(u8, (byte) => (byte & 1) !== 0, Number),
    panel: behind(
      1,
      sequence({ width: u8, height: u8, wiring: member(LedPanelWiring, 'ltHorizBow') }),
    ),
  },
  () => ({ enabled: false, panel: undefined }),
);

import type { LedPanelWiring } from '../enumerations';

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

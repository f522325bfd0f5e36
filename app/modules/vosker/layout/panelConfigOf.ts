import type { LedPanelConfig } from '../../../device/records/LedPanelLayoutConfig';
import type { Light } from '../../../light/Light';

/** The panel that hangs on a matrix; none until somebody has set it up. */
export function panelConfigOf({ controller }: Light): LedPanelConfig | undefined {
  const panel = controller?.device.config.ledPanelLayout?.panel;
  return panel && panel.width * panel.height > 0 ? panel : undefined;
}

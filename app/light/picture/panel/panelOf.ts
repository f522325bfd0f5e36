import type { LedSize } from '../../../base/leds';
import type { Light } from '../../Light';

/** How many lights the panel has that somebody has set up; a group looks like its first one. */
export function panelOf({ devices }: Pick<Light, 'devices'>): LedSize | undefined {
  const panels = devices.map(({ config }) => config.ledPanelLayout?.panel);
  return panels.find((panel) => panel && panel.width > 0 && panel.height > 0);
}

/** Of its sides; of most panels, while nobody knows. */
export const ratioOf = ({ width, height }: LedSize = { width: 2, height: 1 }): number =>
  width / height;

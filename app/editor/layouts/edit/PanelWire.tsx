import { memo } from 'react';
import type { LedSize } from '../../../base/leds';
import type { LedPanelWiring } from '../../../device/enumerations';
import { ledPlaces } from '../../../panel/layouts/cells';
import styles from './LayoutCanvas.module.css';

/** The wire through all LEDs of a panel, from the dot on. It is as large as its panel. */
export const PanelWire = memo(({ width, height, wiring }: LedSize & { wiring: LedPanelWiring }) => {
  const lineLength = wiring.includes('Horiz') ? width : height;
  const places = ledPlaces({ width, height }, wiring);
  const ends = places.filter(
    (_, led) => led % lineLength === 0 || led % lineLength === lineLength - 1,
  );
  const way = ends.map(({ x, y }) => `${x + 0.5},${y + 0.5}`).join(' ');
  const [first = { x: 0, y: 0 }] = places;
  return (
    <svg
      className={styles.wire}
      viewBox={`0 0 ${width} ${height}`}
      preserveAspectRatio="none"
      aria-hidden="true"
    >
      <polyline points={way} />
      {/* A line without length shows as a dot, whatever the scale. */}
      <path d={`M ${first.x + 0.5} ${first.y + 0.5} h 0`} />
    </svg>
  );
});

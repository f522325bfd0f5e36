import type { LightsConfigData } from '../../device/records/LightsConfigData';
import styles from './EffectBadge.module.css';
import { LightPreview } from './LightPreview';

export interface EffectBadgeProps {
  number: number;
  /** What the light looks like with the effect. */
  lights: LightsConfigData;
}

/** An effect on the space of a coin: its number, in the light that it makes. */
export function EffectBadge({ number, lights }: EffectBadgeProps) {
  return (
    <span className={styles.badge} data-scheme="dark">
      <LightPreview lights={lights} shape="ring" className={styles.ring} />
      <span className={styles.number}>{number}</span>
    </span>
  );
}

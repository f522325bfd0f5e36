import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { LightState } from '../Light';
import styles from './EffectBadge.module.css';
import { LightPreview } from './LightPreview';

export interface EffectBadgeProps {
  number: number;
  /** What the light looks like with the effect. */
  lights: LightState;
  model: DeviceModel;
}

/** An effect on the space of a coin: its number, in the light that it makes. */
export function EffectBadge({ number, lights, model }: EffectBadgeProps) {
  return (
    <span className={styles.badge} data-scheme="dark">
      <LightPreview lights={lights} model={model} shape="ring" className={styles.ring} />
      <span className={styles.number}>{number}</span>
    </span>
  );
}

import { observer } from 'mobx-react-lite';
import type { LfxModeKey } from '../../device/records/LightsConfigData';
import type { Light } from '../Light';
import styles from './EffectBadge.module.css';
import { LightPreview } from './LightPreview';

export interface EffectBadgeProps {
  light: Light;
  effect: LfxModeKey;
}

/** An effect on the space of a coin: its number, in the light that it makes. */
export const EffectBadge = observer(({ light, effect }: EffectBadgeProps) => (
  <span className={styles.badge} data-scheme="dark">
    <LightPreview
      lights={light.state}
      model={light.model}
      effect={effect}
      shape="ring"
      className={styles.ring}
    />
    <span className={styles.number}>{effect.modeId}</span>
  </span>
));

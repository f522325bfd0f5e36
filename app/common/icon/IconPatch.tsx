import styles from './IconPatch.module.css';
import type { IconComponent } from './icons';

export interface IconPatchProps {
  icon: IconComponent;
  tone?: 'accent' | 'danger';
}

/** An icon that stands for a picture, on a patch of color. */
export const IconPatch = ({ icon: Icon, tone = 'accent' }: IconPatchProps) => (
  <span className={`${styles.patch} ${styles[tone]}`} aria-hidden="true">
    <Icon />
  </span>
);

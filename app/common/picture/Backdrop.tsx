import styles from './Backdrop.module.css';

export interface BackdropProps {
  /** `day`: soft light from above, for pages of lists. `stage`: dark, for a light in its colors. */
  kind?: 'day' | 'stage';
}

/** Fills the nearest positioned box, behind its content. */
export function Backdrop({ kind = 'day' }: BackdropProps) {
  return <div aria-hidden className={`${styles.backdrop} ${styles[kind]}`} />;
}

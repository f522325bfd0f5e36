import styles from './NewsDot.module.css';

/** Stands behind a title that leads to something new; `label` says what that is. */
export function NewsDot({ label }: { label: string }) {
  return <span role="img" aria-label={label} className={styles.dot} />;
}

import styles from './NewsDot.module.css';

export interface NewsDotProps {
  /** What is new; not needed where something else says so. */
  label?: string | undefined;
  /** On the corner of the icon before it, rather than behind a title. */
  isOnIcon?: boolean;
}

/** Stands at what leads to something new. */
export const NewsDot = ({ label, isOnIcon = false }: NewsDotProps) => (
  <span
    {...(label === undefined ? { 'aria-hidden': true } : { role: 'img', 'aria-label': label })}
    className={isOnIcon ? styles.onIcon : styles.dot}
  />
);

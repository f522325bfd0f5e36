import type { ReactNode } from 'react';
import styles from './AccountStep.module.css';

export interface AccountStepProps {
  title: string;
  text?: ReactNode;
  children: ReactNode;
}

/** One step of an account page: what it is about, its fields, its button. */
export function AccountStep({ title, text, children }: AccountStepProps) {
  return (
    <section className={styles.step}>
      <h1 className={styles.title}>{title}</h1>
      {text !== undefined && <p className={styles.text}>{text}</p>}
      <div className={styles.fields}>{children}</div>
    </section>
  );
}

import type { ReactNode } from 'react';
import styles from './AccountStep.module.css';
import { FieldForm } from './FieldForm';

export interface AccountStepProps {
  title: string;
  text?: ReactNode;
  /** Makes a form of the fields. */
  onSubmit?: () => void;
  children: ReactNode;
}

/** One step of an account page: what it is about, its fields, its button. */
export function AccountStep({ title, text, onSubmit, children }: AccountStepProps) {
  return (
    <section className={styles.step}>
      <h1 className={styles.title}>{title}</h1>
      {text !== undefined && <p className={styles.text}>{text}</p>}
      {onSubmit ? (
        <FieldForm className={styles.fields} onSubmit={onSubmit}>
          {children}
        </FieldForm>
      ) : (
        <div className={styles.fields}>{children}</div>
      )}
    </section>
  );
}

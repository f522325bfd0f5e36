import type { CSSProperties } from 'react';
import { percentText } from '../slider/percentText';
import { Button } from './Button';
import styles from './ProgressButton.module.css';

interface Outcome {
  text: string;
  onPress: () => void;
}

export interface ProgressButtonProps {
  /** What is under way. */
  label: string;
  state: 'processing' | 'done' | 'failed';
  /** 0 to 1. */
  progress: number;
  /** What can be done after it. */
  done: Outcome;
  failed: Outcome;
}

/** Fills while work is under way, and then becomes the button that leads on. */
export function ProgressButton({ label, state, progress, done, failed }: ProgressButtonProps) {
  if (state !== 'processing') {
    const { text, onPress } = state === 'done' ? done : failed;
    return (
      <Button
        kind={state === 'done' ? 'primary' : 'danger'}
        className={state === 'done' ? styles.done : undefined}
        onPress={onPress}
      >
        {text}
      </Button>
    );
  }
  const text = percentText(progress);
  return (
    <div
      role="progressbar"
      aria-label={label}
      aria-valuenow={Math.round(progress * 100)}
      className={styles.bar}
      style={{ '--done': progress } as CSSProperties}
    >
      {text}
      <span aria-hidden="true" className={styles.filled}>
        {text}
      </span>
    </div>
  );
}

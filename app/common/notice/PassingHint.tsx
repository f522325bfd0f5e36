/*
 * Shows a text for a while, then lets it leave through `Appear`.
 */
import { type CSSProperties, useEffect, useState } from 'react';
import { Appear } from '../motion/Appear';
import styles from './PassingHint.module.css';

export interface PassingHintProps {
  isShown: boolean;
  /** With another text it comes back. */
  text: string;
  shownMs?: number;
}

/** A word beside a control that leaves by itself. */
export function PassingHint({ isShown, text, shownMs = 2500 }: PassingHintProps) {
  // The text whose time is over, not a flag: another text differs from it and is seen in the very
  // same render.
  const [passed, setPassed] = useState<string>();
  useEffect(() => {
    // Hiding and showing again thus brings back even the same text.
    setPassed(undefined);
    if (!isShown) return;
    const timer = setTimeout(() => setPassed(text), shownMs);
    return () => clearTimeout(timer);
  }, [isShown, text, shownMs]);
  return (
    <Appear isShown={isShown && passed !== text} className={styles.hint}>
      <p role="status" style={{ '--letters': text.length } as CSSProperties}>
        {text}
      </p>
    </Appear>
  );
}

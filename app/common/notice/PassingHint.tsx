import { useEffect, useState } from 'react';
import { Appear } from '../motion/Appear';
import styles from './PassingHint.module.css';

export interface PassingHintProps {
  isShown: boolean;
  /** With another text it comes back. */
  text: string;
}

const SHOWN_MS = 2500;

/** A word beside a control that leaves by itself. */
export function PassingHint({ isShown, text }: PassingHintProps) {
  const [passed, setPassed] = useState<string>();
  useEffect(() => {
    setPassed(undefined);
    if (!isShown) return;
    const timer = setTimeout(() => setPassed(text), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [isShown, text]);
  return (
    <Appear isShown={isShown && passed !== text} className={styles.hint}>
      <p role="status">{text}</p>
    </Appear>
  );
}

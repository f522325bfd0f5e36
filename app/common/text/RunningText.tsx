import { type CSSProperties, useLayoutEffect, useRef, useState } from 'react';
import styles from './RunningText.module.css';

export interface RunningTextProps {
  children: string;
  /** As while the song plays that it names. Otherwise it stands at its beginning. */
  isRunning: boolean;
  /** In pixels per second. */
  speed?: number;
}

/** A text in a single line. One that is too long for its place runs through it, again and again. */
export const RunningText = (props: RunningTextProps) => (
  // Another text has another length.
  <Line key={props.children} {...props} />
);

function Line({ children, isRunning, speed = 40 }: RunningTextProps) {
  const place = useRef<HTMLSpanElement>(null);
  /** Of the whole text, if it has no room. */
  const [length, setLength] = useState<number>();
  useLayoutEffect(() => {
    const { current: room } = place;
    const text = room?.firstElementChild;
    if (!room || !text) return;
    const measure = () =>
      setLength(text.scrollWidth > room.clientWidth ? text.scrollWidth : undefined);
    const resized = new ResizeObserver(measure);
    resized.observe(room);
    measure();
    return () => resized.disconnect();
  }, []);
  const runs = isRunning && length !== undefined;
  return (
    <span
      ref={place}
      className={styles.place}
      data-runs={runs || undefined}
      style={{ '--seconds': `${(length ?? 0) / speed}s` } as CSSProperties}
    >
      <span className={styles.text}>{children}</span>
      {runs && (
        <span className={styles.text} aria-hidden="true">
          {children}
        </span>
      )}
    </span>
  );
}

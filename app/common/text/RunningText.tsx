import { type CSSProperties, useLayoutEffect, useRef, useState } from 'react';
import { cutText } from '../../base/cutText';
import { HiddenText } from './HiddenText';
import styles from './RunningText.module.css';

export interface RunningTextProps {
  children: string;
  /** As while the song plays that it names. Otherwise it stands at its beginning. */
  isRunning: boolean;
  /** In pixels per second. */
  speed?: number;
}

/** Letters at the end of a name that tell it from others: "(Live)", "II. Andante". */
const ENDING = 16;

/**
 * A text in a single line. If it is too long for its place, it runs through it again and again, or is cut before its
 * end: names of songs of one work differ only there.
 */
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
    const whole = text.scrollWidth;
    const measure = () => setLength(whole > room.clientWidth ? whole : undefined);
    const resized = new ResizeObserver(measure);
    resized.observe(room);
    measure();
    return () => resized.disconnect();
  }, []);
  if (!isRunning && length !== undefined) {
    const ending = Math.min(ENDING, children.length / 2);
    const beginning = cutText(children, children.length - ending);
    return (
      <span ref={place} className={styles.cut}>
        <HiddenText>{children}</HiddenText>
        <span className={styles.text} aria-hidden="true">
          {beginning}
        </span>
        <span aria-hidden="true">{children.slice(beginning.length).trimStart()}</span>
      </span>
    );
  }
  const runs = length !== undefined;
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

/*
 * Draws a drum of rows and passes finger, mouse wheel and key input on to one WheelMotion. The
 * motion holds the position, and each move of it renders the rows around the middle anew. The
 * RangeInput carries focus and the spoken value, while the drum is hidden from assistive
 * technology.
 */
import { type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { RangeInput } from '../drag/RangeInput';
import { useDrag } from '../drag/useDrag';
import { type TurnedWheel, useWheelMotion } from './useWheelMotion';
import styles from './Wheel.module.css';
import { indexAt, type WheelMotion } from './WheelMotion';

export interface WheelProps extends TurnedWheel {
  label: string;
  textAt: (index: number) => string;
  /**
   * Changes only what is seen; the spoken value still comes from textAt.
   */
  renderAt?: ((index: number, isSelected: boolean) => ReactNode) | undefined;
  rowHeight?: number;
  className?: string | undefined;
}

/** The angle between two rows of the drum. */
const ROW_ANGLE = (20 * Math.PI) / 180;
/** On each side of the middle; the rows beyond are hidden by the drum's curve. */
const SHOWN_ROWS = 4;

/**
 * Rows on a drum, turned by finger, mouse wheel or keys. Whatever moves it, it comes to rest with a
 * row in the middle.
 */
export function Wheel({
  label,
  textAt,
  renderAt = textAt,
  rowHeight = 48,
  className,
  ...turned
}: WheelProps) {
  const { count, isLooping = false } = turned;
  const { motion, position } = useWheelMotion(turned);
  const element = useRef<HTMLDivElement>(null);
  useMouseWheel(element, motion);

  const input = useRef<HTMLInputElement>(null);
  // Where wheel and finger were at the press. Each move is reckoned from here, not from the move
  // before.
  const grip = useRef({ position: 0, y: 0, hasStopped: false });
  const drag = useDrag<HTMLDivElement>({
    axis: 'y',
    deadZone: { start: 4, resume: 0 },
    onPress({ y }) {
      input.current?.focus({ preventScroll: true });
      const hasStopped = motion.stop();
      grip.current = { position: motion.position, y, hasStopped };
    },
    onMove({ y }) {
      // Moving the finger up by 24 pixels with rows of 48 turns the wheel half a row on.
      const start = grip.current;
      motion.pull(start.position + (start.y - y) / rowHeight, performance.now());
    },
    onRelease({ y }, { height }, moved) {
      // A tap chooses the row under the finger, unless it was there to stop the wheel.
      if (moved || grip.current.hasStopped) motion.release(performance.now());
      else motion.turnBy(Math.round((y - height / 2) / rowHeight));
    },
    onCancel: () => motion.release(performance.now()),
  });

  // Takes a place on the drum, not an index: a looping wheel has places below 0 and beyond count,
  // and indexAt wraps them for the content only. The place is also the key, so a row keeps its
  // element while it moves.
  function drawRow(row: number): ReactNode {
    const angle = (row - position) * ROW_ANGLE;
    // Past a quarter turn the cosine is negative and would draw the row upside down.
    const isBehind = Math.abs(angle) > Math.PI / 2;
    if (isBehind || (!isLooping && (row < 0 || row >= count))) return null;
    // Dividing by the sine of one row's angle puts the neighbours of a centred row exactly
    // rowHeight away; those further out move closer together.
    const y = (Math.sin(angle) / Math.sin(ROW_ANGLE)) * rowHeight;
    return (
      <div
        key={row}
        className={styles.row}
        data-selected={row === middle || undefined}
        style={{
          height: rowHeight,
          transform: `translateY(${y}px) scaleY(${Math.cos(angle)})`,
          opacity: Math.cos(angle) ** 2,
        }}
      >
        {renderAt(indexAt(row, { count, isLooping }), row === middle)}
      </div>
    );
  }

  const middle = Math.round(position);
  const selected = indexAt(position, { count, isLooping });
  // Nine places, so a middle of 5 gives 1 to 9.
  const rows = Array.from({ length: 2 * SHOWN_ROWS + 1 }, (_, row) => middle - SHOWN_ROWS + row);
  return (
    <div
      {...drag}
      ref={element}
      className={className ? `${styles.wheel} ${className}` : styles.wheel}
      style={{ height: rowHeight * 4.4 }}
    >
      <RangeInput
        ref={input}
        label={label}
        valueText={textAt(selected)}
        min={0}
        max={count - 1}
        value={selected}
        onStep={({ x, y, end }) => {
          if (end) motion.turnToIndex(end === 'lowest' ? 0 : count - 1);
          else motion.turnBy(x - y);
        }}
        onChange={(event) => motion.turnToIndex(event.target.valueAsNumber)}
      />
      <div aria-hidden className={styles.drum}>
        {rows.map(drawRow)}
      </div>
    </div>
  );
}

/**
 * Turns by whole rows and keeps the remainder, so small scrolls add up: three events of 15 pixels
 * make 0.375, 0.75 and 1.125, and the third turns one row and leaves 0.125. Events that don't
 * count in pixels turn one row for each unit.
 */
function useMouseWheel(element: RefObject<HTMLElement | null>, motion: WheelMotion): void {
  useEffect(() => {
    const wheel = element.current;
    let rest = 0;
    const onWheel = (event: WheelEvent) => {
      event.preventDefault();
      rest += event.deltaY / (event.deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 40 : 1);
      const rows = Math.trunc(rest);
      rest -= rows;
      if (rows !== 0) motion.turnBy(rows);
    };
    // React's own handler couldn't keep the page from scrolling along.
    wheel?.addEventListener('wheel', onWheel, { passive: false });
    return () => wheel?.removeEventListener('wheel', onWheel);
  }, [element, motion]);
}

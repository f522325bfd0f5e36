import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { indexAt, WheelMotion } from './WheelMotion';

export interface TurnedWheel {
  count: number;
  /** The row in the middle. When the caller changes it, the wheel turns there. */
  index: number;
  /** Called for every row that passes the middle. */
  onIndex: (index: number) => void;
  /** The wheel stands still again. */
  onRest?: (() => void) | undefined;
  isLooping?: boolean;
}

/** The motion of a wheel that is on the screen, and where it stands. */
export function useWheelMotion({ count, index, onIndex, onRest, isLooping = false }: TurnedWheel) {
  const [position, setPosition] = useState(index);
  const [restCount, setRestCount] = useState(0);
  const told = useRef(index);
  const newest = useRef({ onIndex, onRest });
  newest.current = { onIndex, onRest };

  const [motion] = useState(
    () =>
      new WheelMotion({ count, isLooping }, index, {
        onMove(next) {
          setPosition(next);
          const row = indexAt(next, motion.shape);
          if (row === told.current) return;
          told.current = row;
          newest.current.onIndex(row);
        },
        onRest() {
          newest.current.onRest?.();
          setRestCount((count) => count + 1);
        },
      }),
  );

  // What the wheel has told comes back from the caller and turns nothing. A later effect could run
  // when the wheel is a row further, and would turn it back.
  // biome-ignore lint/correctness/useExhaustiveDependencies: at rest, the caller may have kept its own value
  useLayoutEffect(() => {
    motion.shape = { count, isLooping };
    if (index === told.current) return;
    told.current = index;
    motion.turnToIndex(index);
  }, [motion, index, count, isLooping, restCount]);

  useEffect(() => () => void motion.stop(), [motion]);

  return { motion, position };
}

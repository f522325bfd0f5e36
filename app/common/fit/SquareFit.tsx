import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef } from 'react';
import { clamp } from '../../base/interpolation';
import styles from './SquareFit.module.css';
import { useSize } from './useSize';

export interface SquareFitProps {
  smallest: number;
  largest: number;
  /** Gets the side of the square in pixels. */
  children: (size: number) => ReactNode;
}

/** Takes the room that a flexible column leaves and gives its content the largest square in it. */
export const SquareFit = observer(({ smallest, largest, children }: SquareFitProps) => {
  const room = useRef<HTMLDivElement>(null);
  const { width, height } = useSize(room);
  const size = clamp(Math.floor(Math.min(width, height)), smallest, largest);
  return (
    <div ref={room} className={styles.room} style={{ minHeight: smallest }}>
      {children(size)}
    </div>
  );
});

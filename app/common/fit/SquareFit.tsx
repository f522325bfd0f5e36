import { observer } from 'mobx-react-lite';
import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { clamp } from '../../base/interpolation';
import styles from './SquareFit.module.css';

export interface SquareFitProps {
  smallest: number;
  largest: number;
  /** Gets the side of the square in pixels. */
  children: (size: number) => ReactNode;
}

/** Takes the room that a flexible column leaves and gives its content the largest square in it. */
export const SquareFit = observer(({ smallest, largest, children }: SquareFitProps) => {
  const room = useRef<HTMLDivElement>(null);
  const [size, setSize] = useState(smallest);

  useLayoutEffect(() => {
    const element = room.current;
    if (!element) return;
    const measure = () => {
      const side = Math.min(element.clientWidth, element.clientHeight);
      setSize(clamp(Math.floor(side), smallest, largest));
    };
    measure();
    const resized = new ResizeObserver(measure);
    resized.observe(element);
    return () => resized.disconnect();
  }, [smallest, largest]);

  return (
    <div ref={room} className={styles.room} style={{ minHeight: smallest }}>
      {children(size)}
    </div>
  );
});

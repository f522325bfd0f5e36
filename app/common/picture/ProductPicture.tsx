import { type CSSProperties, useId } from 'react';
import type { Argb } from '../../base/color';
import { Blur } from './Blur';
import styles from './product/drawing.module.css';
import { glowOf } from './product/glow';
import { type ProductDrawing, productDrawings } from './productDrawings';

export interface ProductPictureProps {
  drawing: ProductDrawing;
  /** What the light shows now, along its length. */
  colors?: readonly Argb[];
  /** What nobody knows is drawn neither shining nor dark. */
  isOn?: boolean | 'unknown';
  className?: string | undefined;
}

const noColors: readonly Argb[] = [];

/** A product, glowing in the colors of the very light that it stands for. It fills its box. */
export function ProductPicture({
  drawing,
  colors = noColors,
  isOn = true,
  className,
}: ProductPictureProps) {
  const Drawing = productDrawings[drawing];
  const blur = useId();
  return (
    <svg
      viewBox="0 0 120 90"
      className={className ? `${styles.drawing} ${className}` : styles.drawing}
      style={{ '--blur': `url(#${blur})` } as CSSProperties}
      data-off={isOn === true ? undefined : true}
      role="presentation"
      aria-hidden
    >
      <Blur id={blur} radius={7} />
      <Drawing glow={glowOf(colors, isOn !== false)} />
    </svg>
  );
}

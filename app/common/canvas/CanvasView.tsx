import { useEffect, useRef } from 'react';
import styles from './CanvasView.module.css';
import type { CanvasSize } from './Drawing';

/** Draws on a cleared canvas whose unit is the CSS pixel. */
export type Paint = (context: CanvasRenderingContext2D, size: CanvasSize) => void;

export interface CanvasViewProps {
  /** Drawn again whenever this is another function, and whenever the size changes. */
  paint: Paint;
  /** What the picture says to those who don't see it; without it the canvas is decoration. */
  label?: string;
  className?: string | undefined;
}

/**
 * A canvas that fills its box, as sharp as the screen allows, for what stands still. What moves is a
 * `LivePicture`, which keeps no finger waiting.
 */
export function CanvasView({ paint, label, className }: CanvasViewProps) {
  const element = useRef<HTMLCanvasElement>(null);
  const newestPaint = useRef(paint);
  const draw = useRef<() => void>(undefined);

  useEffect(() => {
    const canvas = element.current;
    const context = canvas?.getContext('2d');
    if (!canvas || !context) return undefined;
    let size: CanvasSize = { width: 0, height: 0 };

    function drawNow(): void {
      if (!context || !canvas || size.width === 0 || size.height === 0) return;
      context.setTransform(canvas.width / size.width, 0, 0, canvas.height / size.height, 0, 0);
      context.clearRect(0, 0, size.width, size.height);
      newestPaint.current(context, size);
    }

    const resized = new ResizeObserver(([entry]) => {
      if (!entry) return;
      size = { width: entry.contentRect.width, height: entry.contentRect.height };
      canvas.width = Math.round(size.width * devicePixelRatio);
      canvas.height = Math.round(size.height * devicePixelRatio);
      drawNow();
    });
    resized.observe(canvas);
    // Phones may empty the canvases of an app in the background.
    canvas.addEventListener('contextrestored', drawNow);
    draw.current = drawNow;
    return () => {
      resized.disconnect();
      canvas.removeEventListener('contextrestored', drawNow);
    };
  }, []);

  useEffect(() => {
    newestPaint.current = paint;
    draw.current?.();
  }, [paint]);

  return (
    <canvas
      ref={element}
      className={className ? `${styles.canvas} ${className}` : styles.canvas}
      {...(label === undefined ? { 'aria-hidden': true } : { role: 'img', 'aria-label': label })}
    />
  );
}

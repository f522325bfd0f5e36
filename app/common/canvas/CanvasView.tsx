import { useEffect, useRef } from 'react';
import { wantsStillness } from '../motion/wantsStillness';
import styles from './CanvasView.module.css';

export interface CanvasSize {
  width: number;
  height: number;
}

/**
 * Draws on a cleared canvas whose unit is the CSS pixel. `time` counts seconds since the start; a
 * picture that stands still shows the first second.
 */
export type Paint = (context: CanvasRenderingContext2D, size: CanvasSize, time: number) => void;

export interface CanvasViewProps {
  /** Drawn again whenever this is another function, and whenever the size changes. */
  paint: Paint;
  /** Draws every frame, as long as the canvas can be seen and the user doesn't mind motion. */
  isAnimated?: boolean;
  /** What the picture says to those who don't see it; without it the canvas is decoration. */
  label?: string;
  className?: string | undefined;
}

/** A canvas that fills its box, as sharp as the screen allows. */
export function CanvasView({ paint, isAnimated = false, label, className }: CanvasViewProps) {
  const element = useRef<HTMLCanvasElement>(null);
  const newestPaint = useRef(paint);
  const draw = useRef<() => void>(undefined);

  useEffect(() => {
    const canvas = element.current;
    const context = canvas?.getContext('2d');
    if (!canvas || !context) return undefined;
    const isMoving = isAnimated && !wantsStillness();
    const started = performance.now();
    let size: CanvasSize = { width: 0, height: 0 };
    let isVisible = false;
    let frame = 0;

    function drawNow(): void {
      if (!context || !canvas || size.width === 0 || size.height === 0) return;
      context.setTransform(canvas.width / size.width, 0, 0, canvas.height / size.height, 0, 0);
      context.clearRect(0, 0, size.width, size.height);
      newestPaint.current(context, size, isMoving ? (performance.now() - started) / 1000 : 1);
    }

    function drawFrame(): void {
      drawNow();
      frame = isVisible ? requestAnimationFrame(drawFrame) : 0;
    }

    const resized = new ResizeObserver(([entry]) => {
      if (!entry) return;
      size = { width: entry.contentRect.width, height: entry.contentRect.height };
      canvas.width = Math.round(size.width * devicePixelRatio);
      canvas.height = Math.round(size.height * devicePixelRatio);
      drawNow();
    });
    const seen = new IntersectionObserver(([entry]) => {
      isVisible = entry?.isIntersecting ?? false;
      if (isVisible && frame === 0) frame = requestAnimationFrame(drawFrame);
    });
    resized.observe(canvas);
    if (isMoving) seen.observe(canvas);
    draw.current = drawNow;
    return () => {
      cancelAnimationFrame(frame);
      resized.disconnect();
      seen.disconnect();
    };
  }, [isAnimated]);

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

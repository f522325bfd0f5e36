/*
 * Paints one formation of lights per frame on a canvas, chosen by how far the pager has been
 * turned. `LightShow` starts `play` when the canvas is there, and `play` returns what stops it.
 * Two touches are at work: `followFinger` writes the raw one on pointer events, and the frame loop
 * eases its own towards that and hands it to the painter.
 */
import { useEffect, useRef } from 'react';
import type { Unsubscribe } from '../../base/events';
import { clamp } from '../../base/interpolation';
import { wantsStillness } from '../../common/motion/wantsStillness';
import type { PagerPosition } from '../../common/pager/PagerPosition';
import { createLightPainter, type Touch } from './drawLights';
import { type Formation, home, panel, ribbon } from './formations';
import styles from './IntroPage.module.css';

const formations = [ribbon, panel, home];

/** A picture lags behind its page on the way out and comes in from further away, in widths of the stage. */
const LAG = 160 / 375;

/** Each page has a picture of lights, which give way to a finger anywhere beside them. */
export function LightShow({ position }: { position: PagerPosition }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  useEffect(() => {
    const context = canvas.current?.getContext('2d');
    return context ? play(context, position) : undefined;
  }, [position]);
  return (
    <div className={styles.stage} aria-hidden="true">
      <canvas ref={canvas} />
    </div>
  );
}

function play(context: CanvasRenderingContext2D, position: PagerPosition): Unsubscribe {
  const { canvas } = context;
  const paint = createLightPainter(context);
  const isStill = wantsStillness();
  const finger = followFinger(canvas);
  const touch: Touch = { x: 0, y: 0, strength: 0 };
  let frame = requestAnimationFrame(function draw(now) {
    // With no strength left, the point jumps to the finger, so the lights part where it lands and
    // not along a path from the last touch. After that it closes a fifth of the gap per frame.
    const ease = touch.strength === 0 ? 1 : 0.2;
    touch.x += (finger.touch.x - touch.x) * ease;
    touch.y += (finger.touch.y - touch.y) * ease;
    touch.strength += (finger.touch.strength - touch.strength) * 0.12;
    // Easing alone would only come near 0, and the jump above needs exactly 0.
    if (touch.strength < 0.01) touch.strength = 0;
    const { place } = position;
    const page = clamp(Math.round(place), 0, formations.length - 1);
    // Reaches 0.5 half-way, where the formation changes while its presence is 0. At place 0.25,
    // page 0 has a shift of -0.25 + 0.107 = -0.143 and a presence of 0.5; at 0.75, page 1 comes in
    // from 0.25 + 0.107 = 0.357.
    const away = Math.abs(page - place);
    paint({
      formation: formations[page] as Formation,
      shift: page - place + LAG * away,
      // The formation has gone before the next one comes.
      presence: Math.max(0, 1 - 2 * away),
      time: isStill ? 2 : now / 1000,
      touch,
    });
    frame = requestAnimationFrame(draw);
  });

  // Also called once when observing begins, which gives the canvas its first size. More than two
  // pixels per CSS pixel are not drawn: a ratio of 3 counts as 2.
  const resize = new ResizeObserver(() => {
    const sharpness = Math.min(2, devicePixelRatio);
    canvas.width = canvas.clientWidth * sharpness;
    canvas.height = canvas.clientHeight * sharpness;
  });
  resize.observe(canvas);
  return () => {
    cancelAnimationFrame(frame);
    resize.disconnect();
    finger.release();
  };
}

function followFinger(canvas: HTMLCanvasElement): { touch: Touch; release: Unsubscribe } {
  const touch: Touch = { x: 0, y: 0, strength: 0 };
  // Two levels up is the whole intro page, so a finger on the text moves the lights too.
  const surface = canvas.parentElement?.parentElement ?? canvas;
  const follow = (event: PointerEvent) => {
    // Turns the pointer into the formations' measure, from the middle in halves of the shorter
    // side. On a canvas of 375 by 500 at the window's corner, a touch at (375, 250) becomes (1,
    // 0).
    const { left, top, width, height } = canvas.getBoundingClientRect();
    const unit = Math.min(width, height) / 2;
    touch.x = (event.clientX - left - width / 2) / unit;
    touch.y = (event.clientY - top - height / 2) / unit;
    touch.strength = 1;
  };
  const leave = () => {
    touch.strength = 0;
  };
  const ended = new AbortController();
  const { signal } = ended;
  for (const type of ['pointerdown', 'pointermove'] as const) {
    surface.addEventListener(type, follow, { signal });
  }
  for (const type of ['pointerleave', 'pointercancel'] as const) {
    surface.addEventListener(type, leave, { signal });
  }
  return { touch, release: () => ended.abort() };
}

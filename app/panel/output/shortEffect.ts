import { clamp } from '../../base/interpolation';
import type { FrameRenderer } from './FrameRenderer';
import type { MatrixEffect } from './matrixEffect';
import { BYTES_OF_LED } from './portColors';

/** Of a second at full speed: slower effects have fewer. */
const FRAMES_PER_LEVEL = 2.5;

/** People want to read all of a text: some twenty letters always have room. */
const ROOM_FOR_WORDS = 16 * 1024;

/** By then, people have seen what they have set. */
const ENOUGH_SECONDS = 3;

/**
 * So much of an effect as has room, for whoever still sets it and looks on. If that is less than a few
 * seconds, or than all of a text, frames are left out, and the others stay longer. Drawings, photos and the words of a
 * text that the matrix moves keep their pace: they end earlier.
 */
export function shortEffect(effect: MatrixEffect, room: number): MatrixEffect {
  const { kind, speed, size, frameCount, hasWords, renderer } = effect;
  const frameLength = size.width * size.height * BYTES_OF_LED;
  if (frameCount * frameLength <= room) return effect;
  const roomForWords = Math.max(2 * room, ROOM_FOR_WORDS);
  if (kind === 'text') return shortText(effect, roomForWords);
  const fitting = Math.max(1, Math.floor((hasWords ? roomForWords : room) / frameLength));
  if (kind !== 'animation') return { ...effect, frameCount: Math.min(frameCount, fitting + 1) };
  const enough = hasWords ? frameCount : ENOUGH_SECONDS * FRAMES_PER_LEVEL * speed;
  const wanted = Math.min(frameCount, enough);
  const slower = clamp(Math.floor((speed * fitting) / wanted), 1, speed);
  const step = speed / slower;
  return {
    ...effect,
    speed: slower,
    frameCount: Math.min(fitting, Math.ceil(frameCount / step)),
    renderer: { draw: (frame, pixels) => renderer.draw(Math.round(frame * step), pixels) },
  };
}

/** A text is a single frame, as long as all its words. */
function shortText(effect: MatrixEffect, room: number): MatrixEffect {
  const { size, renderer } = effect;
  const { width, height } = size;
  if (width <= height) return effect;
  const shown = Math.min(width, Math.floor(room / (height * BYTES_OF_LED)));
  const first: FrameRenderer = {
    async draw(frame, pixels) {
      const whole = new Uint8Array(width * height * BYTES_OF_LED);
      await renderer.draw(frame, whole);
      for (let row = 0; row < height; row += 1) {
        const start = row * width * BYTES_OF_LED;
        pixels.set(whole.subarray(start, start + shown * BYTES_OF_LED), row * shown * BYTES_OF_LED);
      }
    },
  };
  return { ...effect, size: { width: shown, height }, renderer: first };
}

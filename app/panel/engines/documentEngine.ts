import type { Engine, LedSize } from '../../base/leds';
import { madeOnce } from '../../base/madeOnce';
import { FRAMES_PER_SECOND } from '../animations/Kind';
import type { EffectDocument } from '../documents/EffectDocument';
import { type Renderer, type RendererOptions, rendererOf } from './rendererOf';

/** Pictures go by the time of day. Then even a text's place is soon found, however long it has run. */
const LAP = 3600 * FRAMES_PER_SECOND;

/** The time of a frame is a sum of fractions, and may be too small by this part of a frame. */
const ROUNDING = 1e-3;

const asItIs = (document: EffectDocument): EffectDocument => document;

/**
 * Draws documents at any moment, and keeps what it needs for the next frame. `playedOn` tells what a panel makes of
 * them.
 */
export function documentEngine(
  options: RendererOptions,
  playedOn: (document: EffectDocument, size: LedSize) => EffectDocument = asItIs,
): Engine<EffectDocument | undefined> {
  const renderersOf = madeOnce((_: EffectDocument): (LedSize & Renderer)[] => []);

  function rendererFor(document: EffectDocument, { width, height }: LedSize): Renderer {
    const size = { width, height };
    const renderers = renderersOf(document);
    const found = renderers.find((each) => each.width === width && each.height === height);
    if (found) return found;
    const renderer = { ...size, ...rendererOf(playedOn(document, size), size, options) };
    renderers.push(renderer);
    return renderer;
  }

  return (document, size, time, pixels) => {
    if (!document) {
      pixels.fill(0);
      return;
    }
    const frame = Math.floor(time * FRAMES_PER_SECOND + ROUNDING) % LAP;
    rendererFor(document, size).draw(frame, pixels);
  };
}

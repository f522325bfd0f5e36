import { BLACK } from '../base/color';
import type { LedSize } from '../base/leds';
import { newestWins } from '../base/newestWins';
import type { DeviceController } from '../device/session/DeviceController';
import { drawnBeside } from '../light/picture/panel/drawnBeside';
import type { EffectDocument } from '../panel/documents/EffectDocument';
import type { LayoutDiagram } from '../panel/layouts/LayoutDiagram';
import type { FrameRenderer } from '../panel/output/FrameRenderer';
import { LiveFrames, type LiveFramesParts } from '../panel/output/LiveFrames';
import { MatrixPreview } from '../panel/output/MatrixPreview';
import { type MatrixEffect, storedFrames } from '../panel/output/matrixEffect';
import { matrixEffectOf } from '../panel/output/matrixEffectOf';

/** An effect that plays, or the colors of all LEDs, row by row. */
export type Shown = EffectDocument | Uint32Array;

/** How what is being edited gets onto a panel. */
export interface PanelOutput {
  /** The app draws each frame, which not every link carries. */
  readonly isFrameByFrame: boolean;
  /** Another phone shows something on it. */
  readonly isTaken: boolean;
  start(): Promise<void>;
  stop(): Promise<void>;
  /** Rejects when the panel hasn't got it. */
  show(shown: Shown): Promise<void>;
}

function stillFrame(colors: Uint32Array, size: LedSize): FrameRenderer {
  const { renderer } = storedFrames([colors], size);
  return { draw: (_, pixels) => renderer.draw(0, pixels) };
}

/** The app draws each frame. */
function frameByFrame(
  controller: DeviceController,
  layout: LayoutDiagram,
  parts: LiveFramesParts,
): PanelOutput {
  const live = new LiveFrames(controller, layout, parts);
  return {
    isFrameByFrame: true,
    get isTaken() {
      return live.isTaken;
    },
    start: () => live.start(),
    stop: () => live.stop(),
    async show(shown) {
      const isStill = shown instanceof Uint32Array;
      live.show(isStill ? stillFrame(shown, layout) : drawnBeside(shown, layout, 'live'));
    },
  };
}

const stillEffect = (colors: Uint32Array, size: LedSize): MatrixEffect => ({
  kind: 'graffiti',
  speed: 5,
  size,
  ...storedFrames([colors], size),
});

/** The panel gets the whole effect and plays it. */
function whole(
  controller: DeviceController,
  layout: LayoutDiagram,
  { locks }: LiveFramesParts,
): PanelOutput {
  const preview = new MatrixPreview(controller, locks);
  /** The last word is gone, or the last picture. */
  const darkness = new Uint32Array(layout.width * layout.height).fill(BLACK);
  const effectOf = (shown: Shown) =>
    shown instanceof Uint32Array ? stillEffect(shown, layout) : matrixEffectOf(shown, layout);
  return {
    isFrameByFrame: false,
    get isTaken() {
      return locks.all.get(controller.device.code)?.isTaken === true;
    },
    start: async () => undefined,
    stop: () => preview.end(),
    // Drawn only when its turn has come: most of what a finger does on its way is never sent.
    show: newestWins(async (shown, isNewest) => {
      const effect = effectOf(shown);
      const isEmpty = effect.frameCount === 0 || effect.size.width === 0;
      await preview.show(isEmpty ? stillEffect(darkness, layout) : effect, isNewest);
    }),
  };
}

export interface PanelOutputParts extends LiveFramesParts {
  /** What is shown follows the music that the phone hears: nothing can play it but the app. */
  followsMusic: boolean;
}

/** None for lights that show nothing that people have drawn. */
export function panelOutput(
  controller: DeviceController,
  layout: LayoutDiagram,
  { followsMusic, ...parts }: PanelOutputParts,
): PanelOutput | undefined {
  const { drawings } = controller.family;
  if (!drawings) return undefined;
  return drawings === 'frames' || followsMusic
    ? frameByFrame(controller, layout, parts)
    : whole(controller, layout, parts);
}

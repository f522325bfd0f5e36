import { COOL_WHITE, cssColor, NEUTRAL_WHITE, RAINBOW, WARM_WHITE } from '../../base/color';
import type { Paint } from '../canvas/CanvasView';

/** Clockwise from the right: the order in which hues turn on the disc. */
const hueCircle = RAINBOW.toReversed();

function fillDisc(
  context: CanvasRenderingContext2D,
  { width, height }: { width: number; height: number },
  fill: CanvasGradient,
): void {
  context.fillStyle = fill;
  context.beginPath();
  context.arc(width / 2, height / 2, Math.min(width, height) / 2, 0, 2 * Math.PI);
  context.fill();
}

/** Every place shows the very color that it picks: the hue by angle, paler toward the middle. */
export const paintHueDisc: Paint = (context, size) => {
  const x = size.width / 2;
  const y = size.height / 2;
  const turn = context.createConicGradient(0, x, y);
  hueCircle.forEach((hue, index) => {
    turn.addColorStop(index / (hueCircle.length - 1), cssColor(hue));
  });
  fillDisc(context, size, turn);

  const pale = context.createRadialGradient(x, y, 0, x, y, Math.min(x, y));
  pale.addColorStop(0, 'rgb(255 255 255)');
  pale.addColorStop(1, 'rgb(255 255 255 / 0)');
  fillDisc(context, size, pale);
};

/** Warm at the top, cool at the bottom. */
export const paintTemperatureDisc: Paint = (context, size) => {
  const whites = context.createLinearGradient(0, 0, 0, size.height);
  whites.addColorStop(0, cssColor(WARM_WHITE));
  whites.addColorStop(0.5, cssColor(NEUTRAL_WHITE));
  whites.addColorStop(1, cssColor(COOL_WHITE));
  fillDisc(context, size, whites);
};

/*
 * Gives the message for the first limit that a panel's size breaks, or undefined if it fits.
 */
import type { LedSize } from '../../../base/leds';
import { messages } from '../../../l10n/messages';
import { MOST_LEDS_OF_PORT } from '../../../panel/layouts/panels';

const SIDE = { least: 4, most: 150 };

export function problemOfSize({ width, height }: LedSize): string | undefined {
  const sides = [width, height];
  if (sides.some((side) => side < SIDE.least || side > SIDE.most)) {
    return messages.sideOfPanelLimits(SIDE);
  }
  // Two allowed sides can still be too much together: 150 × 150 makes 22500 LEDs.
  return width * height > MOST_LEDS_OF_PORT ? messages.ledScreenPixelsMax1024 : undefined;
}

import type { LedPanelWiring } from '../../device/enumerations';
import { shortListText } from '../../l10n/listText';
import { messages } from '../../l10n/messages';

/** For those who don't see the drawing: where the pixels begin, and how they go on. */
export function wiringText(wiring: LedPanelWiring): string {
  const corner = {
    lt: messages.topLeft,
    lb: messages.bottomLeft,
    rt: messages.topRight,
    rb: messages.bottomRight,
  }[wiring.slice(0, 2) as 'lt' | 'lb' | 'rt' | 'rb'];
  return shortListText([
    corner,
    wiring.includes('Horiz') ? messages.alongRows : messages.alongColumns,
    wiring.endsWith('Bow') ? messages.thereAndBack : messages.alwaysOneWay,
  ]);
}

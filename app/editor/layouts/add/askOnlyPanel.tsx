import { showValueSheet } from '../../../common/sheet/ValueSheet';
import { messages } from '../../../l10n/messages';
import { SizeFields } from '../../../light/picture/SizeFields';
import { WiringPicker } from '../../../light/picture/WiringPicker';
import { singlePanelLayout } from '../../../panel/layouts/LayoutDiagram';
import { MOST_LEDS_OF_PORT, usualPanel } from '../../../panel/layouts/panels';
import type { StoredLayout } from '../../../panel/library/LayoutLibrary';
import { saveLayout } from '../edit/saveLayout';
import styles from './askOnlyPanel.module.css';

/**
 * Lays out what most people have: a single panel on the first output, without a canvas. People who want to see a
 * first text needn't learn of those. The layout can be changed like any other.
 */
export async function askOnlyPanel(): Promise<StoredLayout | undefined> {
  const panel = await showValueSheet({
    title: messages.createALayoutFirst,
    subtitle: messages.setByActualPanelSizeAndLayout,
    initialValue: usualPanel,
    isValid: ({ width, height }) => width * height > 0 && width * height <= MOST_LEDS_OF_PORT,
    content: (value, onChange) => (
      <div className={styles.panel}>
        <SizeFields
          size={value}
          onChange={({ width, height }) => onChange({ ...value, width, height })}
          digits={4}
          error={
            value.width * value.height > MOST_LEDS_OF_PORT
              ? messages.ledScreenPixelsMax1024
              : undefined
          }
        />
        <WiringPicker wiring={value.wiring} onChange={(wiring) => onChange({ ...value, wiring })} />
      </div>
    ),
  });
  if (!panel) return undefined;
  return saveLayout({
    ...singlePanelLayout(panel, panel.wiring),
    name: messages.sizeInLeds(panel),
  });
}

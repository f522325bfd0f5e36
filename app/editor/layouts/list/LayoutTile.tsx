/*
 * Draws one layout as an item of a list: a preview, its name and size, and below them a bar of the
 * ports in use. The caller decides what a press does and what stands at the end of the row, so
 * different pages can share the tile. The bar is worked out from the layout's own cells at each
 * render.
 */
import type { CSSProperties, ReactNode, Ref } from 'react';
import { PressableArea } from '../../../common/button/PressableArea';
import { messages } from '../../../l10n/messages';
import { ledCountOf, portCellMap } from '../../../panel/layouts/cells';
import type { LayoutDiagram } from '../../../panel/layouts/LayoutDiagram';
import { controllerPorts } from '../../../panel/layouts/panels';
import { LayoutPreview } from '../LayoutPreview';
import { colorOfPort, nameOfPort } from '../ports';
import styles from './LayoutTile.module.css';

interface LayoutTileProps {
  /**
   * Reaches the list item itself, so that a list can scroll to it.
   */
  ref?: Ref<HTMLLIElement>;
  layout: LayoutDiagram;
  onPress: () => void;
  /** A word on its corner. */
  badge?: string | undefined;
  /** What else can be done with it. */
  trailing?: ReactNode;
}

/** A layout at a glance, with the outputs that its LEDs hang on. */
export function LayoutTile({ ref, layout, onPress, badge, trailing }: LayoutTileProps) {
  // `trailing` stands beside the pressable area, not in it: a press on a button there doesn't also
  // press the tile.
  return (
    <li ref={ref} className={styles.tile}>
      <div className={styles.row}>
        <PressableArea className={styles.main} pressedScale={1} onPress={onPress}>
          <span className={styles.picture}>
            <LayoutPreview layout={layout} />
          </span>
          <span className={styles.texts}>
            <span className={styles.name}>{layout.name || messages.unnamed}</span>
            <span className={styles.facts}>
              {messages.sizeInLeds(layout)}
              <span>{messages.countLeds(ledCountOf(layout))}</span>
            </span>
            {badge !== undefined && <span className={styles.badge}>{badge}</span>}
          </span>
        </PressableArea>
        {trailing}
      </div>
      <PortBar layout={layout} />
    </li>
  );
}

function PortBar({ layout }: { layout: LayoutDiagram }) {
  const cells = portCellMap(layout);
  // A port that is missing from the map counts as 0 LEDs and is left out of the bar below.
  const counts = controllerPorts.map((port) => ({ port, count: cells.get(port)?.length ?? 0 }));
  // The count is the share by which a piece grows: ports with 100 and 300 LEDs split the spare
  // width 1 to 3. The pieces keep the order of `controllerPorts`, whatever their counts.
  return (
    <div className={styles.ports}>
      {counts
        .filter(({ count }) => count > 0)
        .map(({ port, count }) => (
          <span
            key={port}
            style={{ flexGrow: count, '--port': colorOfPort(port) } as CSSProperties}
          >
            {messages.portWithLeds({ port: nameOfPort(port), count })}
          </span>
        ))}
    </div>
  );
}

import { Observer } from 'mobx-react-lite';
import {
  type CSSProperties,
  type Key,
  type KeyboardEvent,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useId,
  useRef,
  useState,
} from 'react';
import { flushSync } from 'react-dom';
import { messages } from '../../l10n/firstMessages';
import { HiddenText } from '../text/HiddenText';
import styles from './ReorderGrid.module.css';
import { trackReorder } from './trackReorder';

export interface ReorderGridProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => Key;
  /** One card. */
  children: (item: Item, position: number) => ReactNode;
  columns?: number;
  /** Pixels between two cards. */
  gap?: number;
  /** Whether the card at a position can be moved, and others into its place. */
  canDrag?: (position: number) => boolean;
  onDragStart?: (position: number) => void;
  /** Gets the items in their new order; the grid changes no data. */
  onReorder: (items: Item[]) => void;
  /** A card was held, but not moved: it may have a menu. */
  onHold?: (position: number) => void;
  isDisabled?: boolean;
  className?: string;
}

/**
 * Cards that can be put in another order: hold one for a moment and drag it, or press Shift and an
 * arrow key within it. The page around it scrolls.
 */
export function ReorderGrid<Item>({
  items,
  keyOf,
  children,
  columns = 2,
  gap = 12,
  canDrag = () => true,
  onDragStart,
  onReorder,
  onHold,
  isDisabled = false,
  className,
}: ReorderGridProps<Item>) {
  const grid = useRef<HTMLUListElement>(null);
  const hint = useId();
  const [moved, setMoved] = useState<{ position: number; count: number }>();

  function move(from: number, to: number): void {
    const order = [...items];
    order.splice(to, 0, ...order.splice(from, 1));
    if (from !== to) onReorder(order);
  }

  const latest = useEffectEvent(() => ({
    canDrag,
    onDragStart,
    move,
    onHold,
  }));
  useEffect(() => {
    if (isDisabled || !grid.current) return;
    return trackReorder(grid.current, {
      canDrag: (position) => latest().canDrag(position),
      // Both at once: the card is measured where it stands after the change.
      onDragStart: (position) => flushSync(() => latest().onDragStart?.(position)),
      onDrop: (from, to) => flushSync(() => latest().move(from, to)),
      onHold: (position) => latest().onHold?.(position),
    });
  }, [isDisabled]);

  function moveByKey(event: KeyboardEvent<HTMLElement>, from: number) {
    const steps = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -columns, ArrowDown: columns };
    const step = steps[event.key as keyof typeof steps];
    // A slider within the card may have used the key already.
    if (!step || !event.shiftKey || event.defaultPrevented || isDisabled || !canDrag(from)) return;
    event.preventDefault();
    const to = from + step;
    if (to < 0 || to >= items.length || !canDrag(to)) return;
    flushSync(() => move(from, to));
    event.currentTarget.scrollIntoView({ block: 'nearest' });
    setMoved({ position: to + 1, count: items.length });
  }

  return (
    <>
      <ul
        ref={grid}
        className={className ? `${styles.grid} ${className}` : styles.grid}
        style={{ '--columns': columns, '--gap': `${gap}px` } as CSSProperties}
        {...(!isDisabled && { 'aria-describedby': hint })}
      >
        {items.map((item, position) => (
          <li
            key={keyOf(item)}
            className={styles.card}
            onKeyDown={(event) => moveByKey(event, position)}
          >
            <Observer>{() => <>{children(item, position)}</>}</Observer>
          </li>
        ))}
      </ul>
      {!isDisabled && (
        <HiddenText>
          <span id={hint}>{messages.moveByKeyHint}</span>
          <span role="status">{moved && messages.movedTo(moved)}</span>
        </HiddenText>
      )}
    </>
  );
}

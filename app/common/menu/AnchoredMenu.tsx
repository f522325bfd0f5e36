import { type ReactNode, useEffect, useRef, useState } from 'react';
import { UNSAFE_PortalProvider as PortalProvider } from 'react-aria/PortalProvider';
import { Menu, MenuItem, MenuTrigger, Popover } from 'react-aria-components';
import { useDismiss } from '../../shell/pages/closeOnBack';
import { PressableArea } from '../button/PressableArea';
import type { IconComponent } from '../icon/icons';
import { overlayElement } from '../overlay/OverlayArea';
import styles from './AnchoredMenu.module.css';

export interface PopupMenuEntry {
  icon?: IconComponent;
  label: string;
}

export interface AnchoredMenuProps {
  /** The element that opens the menu: an icon as a rule. */
  children: ReactNode;
  /** Names the anchor and its menu. */
  label: string;
  entries: readonly PopupMenuEntry[];
  /** Gets the entry's position, once the menu is closed. */
  onSelected: (position: number) => void;
  className: string;
}

/** What a `MenuButton` becomes with its first press: the button, and the menu under it. */
export function AnchoredMenu({
  children,
  label,
  entries,
  onSelected,
  className,
}: AnchoredMenuProps) {
  const anchor = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const isOnLeft = isOpen && anchor.current !== null && standsOnLeft(anchor.current);
  useDismiss(isOpen, () => setOpen(false));
  useEffect(() => {
    // This button has replaced the one that was pressed, whose focus would otherwise be lost.
    anchor.current?.focus();
    setOpen(true);
  }, []);

  return (
    <MenuTrigger isOpen={isOpen} onOpenChange={setOpen}>
      <PressableArea
        ref={anchor}
        label={label}
        pressedScale={0.9}
        pressedOpacity={0.5}
        className={className}
      >
        {children}
      </PressableArea>
      <PortalProvider getContainer={overlayElement}>
        <Popover
          className={styles.popover ?? ''}
          placement={isOnLeft ? 'bottom left' : 'bottom right'}
          containerPadding={16}
        >
          <Menu
            className={styles.menu ?? ''}
            aria-label={label}
            onAction={(position) => onSelected(Number(position))}
          >
            {entries.map(({ icon: Icon, label: text }, position) => (
              <MenuItem key={text} id={position} textValue={text} className={styles.entry ?? ''}>
                {Icon && <Icon aria-hidden="true" />}
                <span>{text}</span>
              </MenuItem>
            ))}
          </Menu>
        </Popover>
      </PortalProvider>
    </MenuTrigger>
  );
}

/** The menu opens toward the middle, so that it stays on the screen. */
function standsOnLeft(anchor: Element): boolean {
  const middleOf = (element: Element) => {
    const { left, width } = element.getBoundingClientRect();
    return left + width / 2;
  };
  return middleOf(anchor) < middleOf(overlayElement());
}

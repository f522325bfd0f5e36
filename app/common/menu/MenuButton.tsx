/*
 * Draws a plain button until its first press has loaded the menu's code, then hands the same props
 * to the loaded component. That one opens itself once mounted and answers the later presses.
 */
import { type ComponentType, useState } from 'react';
import { PressableArea } from '../button/PressableArea';
import { withCode } from '../code/withCode';
import type { AnchoredMenuProps } from './AnchoredMenu';
import { loadMenu } from './loadMenu';
import styles from './MenuButton.module.css';

export interface MenuButtonProps extends Omit<AnchoredMenuProps, 'className'> {
  className?: string | undefined;
}

/** Lets people choose from a small menu, which drops down under it and comes with the first press. */
export function MenuButton({ className = styles.button ?? '', ...menu }: MenuButtonProps) {
  const [Menu, setMenu] = useState<ComponentType<AnchoredMenuProps>>();
  if (Menu) return <Menu {...menu} className={className} />;
  // React would call a bare component given to the setter as an updater, so a function that
  // returns it is passed.
  const open = () => withCode(loadMenu, async ({ AnchoredMenu }) => setMenu(() => AnchoredMenu));
  return (
    <PressableArea
      label={menu.label}
      aria-haspopup="menu"
      pressedScale={0.9}
      pressedOpacity={0.5}
      className={className}
      onPress={() => void open()}
    >
      {menu.children}
    </PressableArea>
  );
}

import { observer } from 'mobx-react-lite';
import { type ComponentType, useState } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { withCode } from '../../common/code/withCode';
import { AddIcon } from '../../common/icon/icons';
import type { AnchoredPopupMenuProps } from '../../common/menu/AnchoredPopupMenu';
import { messages } from '../../l10n/firstMessages';
import type { WayToAdd } from '../../shell/HomeEntries';
import { loadMenu } from './loadMenu';

export interface AddButtonProps {
  ways: readonly WayToAdd[];
  onAdd: (way: WayToAdd) => void;
}

/** Leads straight to the one thing that can be added, or lets the user choose. */
export const AddButton = observer(({ ways, onAdd }: AddButtonProps) => {
  const [Menu, setMenu] = useState<ComponentType<AnchoredPopupMenuProps>>();
  const [first, ...others] = ways;
  if (!first) return null;
  if (others.length === 0) {
    return (
      <IconButton label={messages[first.label]} onPress={() => onAdd(first)}>
        <AddIcon />
      </IconButton>
    );
  }
  if (!Menu) {
    const open = () =>
      withCode(loadMenu, async ({ AnchoredPopupMenu }) => setMenu(() => AnchoredPopupMenu));
    return (
      <IconButton label={messages.add} aria-haspopup="menu" onPress={() => void open()}>
        <AddIcon />
      </IconButton>
    );
  }
  return (
    <Menu
      label={messages.add}
      isOpenAtFirst
      entries={ways.map(({ label, icon }) => ({ label: messages[label], icon }))}
      onSelected={(position) => {
        const way = ways[position];
        if (way) onAdd(way);
      }}
    >
      <AddIcon />
    </Menu>
  );
});

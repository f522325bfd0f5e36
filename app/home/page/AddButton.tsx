/*
 * Turns a list of ways to add something into nothing, a plain button or a menu, depending on
 * whether the list has none, one or several. Whichever is shown, the chosen way goes to onAdd, and
 * the caller has to carry it out.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../common/button/IconButton';
import { AddIcon } from '../../common/icon/icons';
import { MenuButton } from '../../common/menu/MenuButton';
import { messages } from '../../l10n/firstMessages';
import type { WayToAdd } from '../../shell/HomeEntries';

export interface AddButtonProps {
  ways: readonly WayToAdd[];
  onAdd: (way: WayToAdd) => void;
}

/** Leads straight to the one thing that can be added, or lets the user choose. */
export const AddButton = observer(({ ways, onAdd }: AddButtonProps) => {
  const [first, ...others] = ways;
  if (!first) return null;
  if (others.length === 0) {
    return (
      <IconButton label={messages[first.label]} onPress={() => onAdd(first)}>
        <AddIcon />
      </IconButton>
    );
  }
  return (
    <MenuButton
      label={messages.add}
      entries={ways.map(({ label, icon }) => ({ label: messages[label], icon }))}
      onSelected={(position) => {
        // Entries are made from ways in the same order, so position 1 of the menu is ways[1].
        const way = ways[position];
        if (way) onAdd(way);
      }}
    >
      <AddIcon />
    </MenuButton>
  );
});

/*
 * Shows a switch between the color and the white lists of a tab, and has the light play the effect
 * of the side that is chosen. It keeps no state: the side shown comes from the tabs model.
 */
import { observer } from 'mobx-react-lite';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import { messages } from '../../l10n/lightMessages';
import type { LightTabProps } from './LightTab';

const plainNames = { color: 'color', white: 'white' } as const;
const musicNames = { color: 'musicColor', white: 'musicWhite' } as const;

export interface SideSwitchProps extends LightTabProps {
  onChange?: () => void;
}

/** Chooses between the colors of a light and its white; there is nothing to choose with only one. */
export const SideSwitch = observer(({ tabs, tab, onChange }: SideSwitchProps) => {
  const lists = tabs.listsOn(tab);
  const sides = lists.map(({ side }) => side);
  // Counts sides and not lists: two color lists give no switch, two color lists and a white one
  // give two segments.
  if (new Set(sides).size < 2) return null;
  const names = lists.some(({ page }) => page === 'music') ? musicNames : plainNames;
  return (
    <SegmentedSwitch
      label={messages.mode}
      value={tabs.listOn(tab)?.side ?? 'color'}
      segments={[...new Set(sides)].map((value) => ({ value, label: messages[names[value]] }))}
      onChange={(side) => {
        onChange?.();
        const effect = tabs.effectOn(
          tab,
          lists.find((list) => list.side === side),
        );
        // A side without an effect leaves the light as it is.
        if (effect) void tabs.play(effect);
      }}
    />
  );
});

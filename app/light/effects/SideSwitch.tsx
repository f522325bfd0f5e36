import { observer } from 'mobx-react-lite';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import { messages } from '../../l10n/messages';
import { type Side, sidesOf } from './lightSides';
import type { ModePageProps } from './modePages';

export interface SideSwitchProps extends ModePageProps {
  onChange?: (side: Side) => void;
}

/** Chooses between the colors of a light and its white; there is nothing to choose with only one. */
export const SideSwitch = observer(({ home, page, onChange }: SideSwitchProps) => {
  const sides = sidesOf(page);
  if (sides.length < 2) return null;
  return (
    <SegmentedSwitch
      label={messages.mode}
      value={home.sideOf(page)}
      segments={sides.map((value) => ({ value, label: messages[value] }))}
      onChange={(side) => {
        onChange?.(side);
        void home.play(page, side);
      }}
    />
  );
});

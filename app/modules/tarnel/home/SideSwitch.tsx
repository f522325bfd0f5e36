import { observer } from 'mobx-react-lite';
import { SegmentedSwitch } from '../../../common/choice/SegmentedSwitch';
import { messages } from '../../../l10n/messages';
import type { Side } from './lightSides';

export interface SideSwitchProps {
  sides: readonly Side[];
  side: Side;
  onChange: (side: Side) => void;
}

/** Chooses between the colours of a light and its white; there is nothing to choose with only one. */
export const SideSwitch = observer(({ sides, side, onChange }: SideSwitchProps) => {
  if (sides.length < 2) return null;
  const segments = sides.map((value) => ({ value, label: messages[value] }));
  return (
    <SegmentedSwitch label={messages.mode} value={side} segments={segments} onChange={onChange} />
  );
});

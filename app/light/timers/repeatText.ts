import { dayBits } from '../../device/records/TimingConfig';
import { shortListText } from '../../l10n/listText';
import { messages, type TextKey } from '../../l10n/messages';

/** In the order of `dayBits`. */
const dayNames: readonly TextKey[] = [
  'sunShort',
  'monShort',
  'tuesShort',
  'wedShort',
  'thurShort',
  'friShort',
  'satShort',
];

/** Tells on which days a timer repeats, from the bits of the days. */
export function repeatText(repeat: readonly number[]): string {
  const names = dayNames.filter((_, day) => repeat.includes(dayBits[day] ?? 0));
  if (names.length === 0) return messages.once;
  if (names.length === dayNames.length) return messages.everyday;
  return shortListText(names.map((name) => messages[name]));
}

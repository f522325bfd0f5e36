import { CheckList } from '../../../common/choice/CheckList';
import { showValueSheet } from '../../../common/sheet/ValueSheet';
import { portBits } from '../../../device/protocol';
import { messages } from '../../../l10n/messages';

export interface ChannelQuestion {
  title?: string;
  /** Of all that are offered, from the first channel on; undefined where one is left out. */
  names: readonly (string | undefined)[];
  /** Bits of those that are chosen at first. */
  chosen?: number;
  /** None is an answer, too. */
  mayBeNone?: boolean;
}

/** Asks for some of the channels of a controller, and gives their bits. */
export function askChannels({
  title = messages.channels,
  names,
  chosen = 0,
  mayBeNone = false,
}: ChannelQuestion): Promise<number | undefined> {
  const options = names.flatMap((label, index) =>
    label === undefined ? [] : [{ value: portBits[index] as number, label }],
  );
  return showValueSheet<number>({
    title,
    initialValue: chosen,
    isValid: (bits) => mayBeNone || bits !== 0,
    content: (bits, onChange) => (
      <CheckList
        label={title}
        values={options.map(({ value }) => value).filter((bit) => bits & bit)}
        options={options}
        onChange={(values) => onChange(values.reduce((all, bit) => all | bit, 0))}
      />
    ),
  });
}

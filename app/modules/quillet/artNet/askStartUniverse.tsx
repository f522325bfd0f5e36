/*
 * Asks for a universe as three numbers and returns them as one, or `undefined` if the sheet gives
 * no answer. The current universe is split into texts, which stay texts while the user types;
 * `typedUniverse` checks and joins them for the validation, the sum shown below the fields and the
 * final result alike.
 */
import { showValueSheet } from '../../../common/sheet/ValueSheet';
import { TextField } from '../../../common/text/TextField';
import { messages, type TextKey } from '../../../l10n/messages';
import styles from './askStartUniverse.module.css';
import { addressOf, highest, type UniverseAddress, universeAt } from './universes';

type Field = keyof UniverseAddress;

/** As they are typed: somebody may be half-way through a number. */
type Typed = Readonly<Record<Field, string>>;

const fields: readonly { key: Field; label: TextKey }[] = [
  { key: 'net', label: 'net' },
  { key: 'subNet', label: 'subNet' },
  { key: 'universe', label: 'universe' },
];

/**
 * An empty text is out of range too, so a field that has just been cleared shows its error until a
 * digit is typed.
 */
const isInRange = (key: Field, text: string) => /^\d+$/.test(text) && Number(text) <= highest[key];

/** What the three numbers say together; nothing while one of them is wrong. */
function typedUniverse(typed: Typed): number | undefined {
  // The range has to be checked before joining, as `universeAt` only shifts and combines bits: a
  // `subNet` of 16 would spill over, and 0, 16, 0 would become 256, which is really 1, 0, 0.
  if (!fields.every(({ key }) => isInRange(key, typed[key]))) return undefined;
  const { net, subNet, universe } = typed;
  return universeAt({ net: Number(net), subNet: Number(subNet), universe: Number(universe) });
}

/** Asks for the address of a universe, in the parts in which lighting desks show it. */
export async function askStartUniverse(current: number): Promise<number | undefined> {
  // For example, 291 is split into 1, 2 and 3, and joined again as 256 + 32 + 3.
  const { net, subNet, universe } = addressOf(current);
  const typed = await showValueSheet<Typed>({
    title: messages.setupStartUniverseAddress,
    initialValue: { net: String(net), subNet: String(subNet), universe: String(universe) },
    // Compared with `undefined` because 0, 0, 0 gives universe 0, which is valid.
    isValid: (value) => typedUniverse(value) !== undefined,
    // Each change hands over a whole new record with one part replaced. Spaces are trimmed, since
    // the digit test would refuse them.
    content: (value, onChange) => (
      <>
        <div className={styles.fields}>
          {fields.map(({ key, label }) => (
            <TextField
              key={key}
              label={messages[label]}
              inputMode="numeric"
              value={value[key]}
              error={isInRange(key, value[key]) ? undefined : `0 - ${highest[key]}`}
              onChange={(text) => onChange({ ...value, [key]: text.trim() })}
              selectsOnFocus
            />
          ))}
        </div>
        <p className={styles.sum}>
          {messages.universeOnDesk(typedUniverse(value)?.toString() ?? '–')}
        </p>
      </>
    ),
  });
  return typed && typedUniverse(typed);
}

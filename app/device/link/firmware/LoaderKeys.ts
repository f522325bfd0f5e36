/** The keys that loaders ask for, in hexadecimal digits. The host's owner sets them, and they never leave the host. */
export type LoaderKeys = Readonly<Record<string, string>>;

export type LoaderKeyName = 'firstLoader' | 'secondLoader' | 'unlockSequence';

const lengths: Readonly<Record<LoaderKeyName, number>> = {
  firstLoader: 16,
  secondLoader: 16,
  unlockSequence: 7,
};

export class MissingKeyException extends Error {
  override name = 'MissingKeyException';
}

export function loaderKey(keys: LoaderKeys, name: LoaderKeyName): Uint8Array {
  const digits = keys[name] ?? '';
  // The digits themselves stay out of the message, which is logged.
  if (!/^[0-9a-f]*$/i.test(digits) || digits.length !== 2 * lengths[name]) {
    throw new MissingKeyException(`The host has no ${name} of ${lengths[name]} bytes`);
  }
  return Uint8Array.from(digits.match(/../g) ?? [], (pair) => Number.parseInt(pair, 16));
}

import type { KeyStore } from '../platform/KeyStore';

/** Marks what was encrypted, since older app versions stored the same values in other forms. */
const mark = 'sealed:';

/** The form in which a secret may be stored. */
export async function protectText(keyStore: KeyStore, plain: string): Promise<string> {
  return mark + (await keyStore.encrypt(plain));
}

export function isProtected(stored: string): boolean {
  return stored.startsWith(mark);
}

/** Gives nothing for a text that this installation did not protect. */
export async function revealText(keyStore: KeyStore, stored: string): Promise<string | undefined> {
  return isProtected(stored) ? keyStore.decrypt(stored.slice(mark.length)) : undefined;
}

import type { KeyStore } from '../platform/KeyStore';

/** Marks what was encrypted, since older app versions stored the same values in other forms. */
const MARK = 'sealed:';

/** The form in which a secret may be stored. */
export async function protectText(keyStore: KeyStore, plain: string): Promise<string> {
  return MARK + (await keyStore.encrypt(plain));
}

export function isProtected(stored: string): boolean {
  return stored.startsWith(MARK);
}

/** Gives nothing for a text that this installation did not protect. */
export async function revealText(keyStore: KeyStore, stored: string): Promise<string | undefined> {
  return isProtected(stored) ? keyStore.decrypt(stored.slice(MARK.length)) : undefined;
}

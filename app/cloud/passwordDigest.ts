import { hexOf } from '../base/digits';
import { md5 } from '../base/md5';
import type { CloudConfig } from './CloudConfig';

/** The only form in which a password leaves the phone; the cloud expects exactly this one. */
export function passwordDigest(
  password: string,
  { passwordSalt, passwordMask }: Pick<CloudConfig, 'passwordSalt' | 'passwordMask'>,
): string {
  const digest = md5(new TextEncoder().encode(`@${password}@${passwordSalt}`));
  return hexOf(digest.map((byte) => byte ^ passwordMask));
}

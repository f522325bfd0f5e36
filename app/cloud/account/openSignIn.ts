import type { Navigator } from '../../shell/Navigator';

import { accountPaths } from './accountPaths';

export interface SignInPageArguments {
  /** The page may be left without signing in. */
  closeable?: boolean;
  /** Opened because the cloud no longer accepts the stored account. */
  invalidAccount?: boolean;
}

/** Opens the sign-in page, unless it is open already. */
export function openSignIn(
  navigator: Navigator,
  { closeable = true, invalidAccount = false }: SignInPageArguments = {},
): boolean {
  if (navigator.currentPath === accountPaths.signIn) return false;
  navigator.push(accountPaths.signIn, { closeable, invalidAccount });
  return true;
}

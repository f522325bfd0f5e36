import type { Navigator } from '../../shell/Navigator';

export const signInPath = '/auth/signIn';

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
  if (navigator.currentPath === signInPath) return false;
  navigator.push(signInPath, { closeable, invalidAccount });
  return true;
}

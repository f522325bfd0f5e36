import type { Navigator } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { signIn } from '../pages';

/** Opens the sign-in page, unless it is open already. */
export function openSignIn(
  navigator: Navigator,
  { closeable = true, invalidAccount = false }: PropertiesOf<typeof signIn> = {},
): boolean {
  if (navigator.currentPath === signIn.path) return false;
  void navigator.open(signIn, { closeable, invalidAccount });
  return true;
}

/*
 * Opens the account page for a signed-in user, and the sign-in page for others.
 */
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { AccountStoreService } from '../AccountStore';
import { yourAccount } from '../pages';
import { openSignIn } from './openSignIn';

/** Leads to the user's account, or to one. */
export function openAccount(): void {
  const navigator = services.get(NavigatorService);
  const isSignedIn = services.get(AccountStoreService).signedInUid !== undefined;
  // open() promises the page's result, which nobody waits for here.
  if (isSignedIn) void navigator.open(yourAccount);
  else openSignIn(navigator);
}

/*
 * Opens the profile for a signed-in user and the sign-in for anyone else. The uid is read at each
 * call, so one function serves as handler in both states.
 */
import { AccountStoreService } from '../cloud/AccountStore';
import { openSignIn } from '../cloud/account/openSignIn';
import { NavigatorService } from '../shell/Navigator';
import { services } from '../shell/services';
import { profile } from './pages';

/** Leads to who the user is, or to an account. */
export function openProfile(): void {
  const navigator = services.get(NavigatorService);
  const isSignedIn = services.get(AccountStoreService).signedInUid !== undefined;
  if (isSignedIn) void navigator.open(profile);
  else openSignIn(navigator);
}

import { reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { Navigator } from '../../shell/Navigator';
import { homePage } from '../../shell/pages/page';
import type { AccountStore } from '../AccountStore';
import { openSignIn } from './openSignIn';

/**
 * Whoever comes to the home page, at the first start or after signing out, first signs in or goes
 * on as a guest.
 */
export function askWhoUsesTheApp(navigator: Navigator, account: AccountStore): Unsubscribe {
  return reaction(
    () => navigator.currentPath === homePage.path && account.user === undefined,
    (isNobody) => {
      if (isNobody) openSignIn(navigator, { closeable: false });
    },
    { fireImmediately: true },
  );
}

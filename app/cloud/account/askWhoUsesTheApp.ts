import { reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import type { Navigator } from '../../shell/Navigator';
import { homePage } from '../../shell/pages/page';
import type { AccountStore } from '../AccountStore';
import { openSignIn } from './openSignIn';

/**
 * Has people sign in or go on as a guest when they first come to the home page: at the first start, and after signing
 * out.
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

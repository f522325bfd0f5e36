import { reaction } from 'mobx';
import type { Unsubscribe } from '../../base/events';
import { AccountStoreService } from '../../cloud/AccountStore';
import { services } from '../../shell/services';

/**
 * Calls back when the user signs out, or when their session ends. Nothing about a light may then cover the page on
 * which people sign in.
 */
export function onSignedOut(listener: () => void): Unsubscribe {
  const users = services.get(AccountStoreService);
  return reaction(
    () => users.user === undefined,
    (isNobody) => {
      if (isNobody) listener();
    },
  );
}

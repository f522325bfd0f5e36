import { AccountStoreService } from '../../cloud/AccountStore';
import type { UserInfo } from '../../cloud/accountRecords';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';

/** What the account has just taken of its user shows on all of their phones. */
export async function shareProfile(
  changes: Partial<UserInfo> & Pick<UserInfo, 'uid'>,
): Promise<void> {
  await services.get(AccountStoreService).updateProfile(changes);
  services.get(PlatformService).otherPhones?.tellChanged(changes.uid);
}

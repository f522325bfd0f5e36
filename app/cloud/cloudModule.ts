/*
 * Connects account, cloud client and home account with the rest of the app, and decides at the
 * start who is using it. Two things start an exchange with the cloud: an event of the account,
 * after the stored lists have followed its user, and news from another phone of the same account.
 * An account that the cloud no longer accepts leads to a sign-in page that can't be closed. The
 * usage log starts on the side and holds nothing up.
 */
import { logError } from '../base/log';
import { newestWins } from '../base/newestWins';
import type { AppModule } from '../shell/AppModule';
import { NavigatorService } from '../shell/Navigator';
import { PlatformService } from '../shell/platform';
import { PreferencesService } from '../shell/preferences';
import type { Services } from '../shell/services';
import { usage } from '../shell/usage';
import { DeviceRepositoryService } from '../store/DeviceRepository';
import { GroupRepositoryService } from '../store/GroupRepository';
import { LocalStoreService } from '../store/LocalStore';
import { StoredListsService } from '../store/StoredLists';
import { AccountStore, AccountStoreService } from './AccountStore';
import { askWhoUsesTheApp } from './account/askWhoUsesTheApp';
import { openSignIn } from './account/openSignIn';
import { CloudClient, CloudClientService } from './CloudClient';
import { readCloudConfig } from './CloudConfig';
import { HomeAccount, HomeAccountService } from './HomeAccount';
import { HomeApi } from './HomeApi';

export const cloudModule: AppModule = {
  name: 'cloud',
  setUp: async (services) => {
    const { http, keyStore, otherPhones, phone, settings } = services.get(PlatformService);
    const account = new AccountStore(services.get(PreferencesService), keyStore);
    services.register(AccountStoreService, () => account);
    services.register(
      CloudClientService,
      () =>
        new CloudClient({
          settings,
          http,
          keyStore,
          phone,
          account,
          onAccountInvalid: () =>
            openSignIn(services.get(NavigatorService), { closeable: false, invalidAccount: true }),
        }),
    );
    services.register(
      HomeAccountService,
      () =>
        new HomeAccount({
          account,
          api: new HomeApi(services.get(CloudClientService)),
          devices: services.get(DeviceRepositoryService),
          groups: services.get(GroupRepositoryService),
          lists: services.get(StoredListsService),
          preferences: services.get(PreferencesService),
          // Without a signed-in user there is no account whose other phones could be told.
          onTold: () => {
            if (account.signedInUid) otherPhones?.tellChanged(account.signedInUid);
          },
        }),
    );
    // A function instead of a name, so that a later user or a new nickname is seen too.
    otherPhones?.introduce(() => account.user?.nickname ?? undefined);
    // One exchange after the other, however often another phone tells something.
    const exchange = newestWins<void>(() =>
      services
        .get(HomeAccountService)
        .sync()
        .catch((error: unknown) => logError('HomeAccount', error)),
    );
    // News of another account is ignored: its id differs from the uid signed in here.
    otherPhones?.onChanged(({ id }) => void (id === account.signedInUid && exchange()));
    const followUser = () => services.get(HomeAccountService).followUser();
    account.onEvent(() => {
      // Asked before followUser(), while the lists may still be those of the user before. When a
      // session ends there is no user, so the pages stay open for the same user's return.
      const isNewcomer = account.user && services.get(HomeAccountService).areSomebodyElses;
      // Another user was here before, whose open pages show lights of their own.
      if (isNewcomer) services.get(NavigatorService).popToHome();
      followUser()
        // The user may go on with a light, and see the home page only later.
        .then(exchange)
        .catch((error: unknown) => logError('HomeAccount', error));
    });
    // Not awaited, so the app starts without waiting for the log, and a failure is only logged.
    startUsageLog(services).catch((error: unknown) => logError('UsageLog', error));
    await account.loadAccount();
    await followUser();
    // Without a cloud there is nothing to choose.
    if (!account.user && !readCloudConfig(settings)) await account.signInAsGuest();
    // Comes last, when a stored user has been loaded or, without a cloud, a guest signed in.
    askWhoUsesTheApp(services.get(NavigatorService), account);
  },
};

/** Without a key to seal them with, usage records go nowhere. */
async function startUsageLog(services: Services): Promise<void> {
  const cloud = services.get(CloudClientService);
  if (!cloud.config?.usageLog) {
    usage.startTracking({ track: () => undefined });
    return;
  }
  // Imported here, so the log's code is loaded only where the configuration has a usageLog.
  const { UsageLog } = await import('./usage/UsageLog');
  const log = new UsageLog(
    cloud.config.usageLog,
    services.get(PlatformService).keyStore,
    cloud,
    services.get(AccountStoreService),
    services.get(LocalStoreService),
    services.get(PreferencesService),
  );
  // Loaded before tracking starts, so no record reaches a log that isn't ready.
  await log.load();
  usage.startTracking(log);
}

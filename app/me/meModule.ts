/*
 * Registers the tab, the way to the account and the start-up work of this part of the app. On
 * set-up it takes the answer a voice assistant left in the return link, and finishes the linking
 * once the home page is reached. The view and the linking code are imported only when needed.
 */
import { when } from 'mobx';
import { AccountStoreService } from '../cloud/AccountStore';
import { lazyView } from '../common/code/lazyView';
import { withCode } from '../common/code/withCode';
import { UserIcon } from '../common/icon/icons';
import type { AppModule } from '../shell/AppModule';
import { NavigatorService } from '../shell/Navigator';
import { homePage } from '../shell/pages/page';
import { openProfile } from './openProfile';
import { takeReturnLink } from './voice/returnLink';

/** The user comes back from a voice assistant. */
let isSentBack = false;

export const meModule: AppModule = {
  name: 'me',
  home: {
    tabs: [
      {
        key: 'me',
        label: 'me',
        icon: UserIcon,
        view: lazyView(async () => (await import('./tab/MeTab')).MeTab),
      },
    ],
    openAccount: openProfile,
    // A function, because setUp changes the flag after this object is made.
    hasErrand: () => isSentBack,
  },
  setUp: (services) => {
    const answer = takeReturnLink();
    // Without a signed-in user, there is no account to link.
    if (!answer || services.get(AccountStoreService).signedInUid === undefined) return;
    // Set before the wait below, so that hasErrand already tells of it while another page is open.
    isSentBack = true;
    const navigator = services.get(NavigatorService);
    // Runs its effect once: immediately if the home page is open, otherwise on the first arrival
    // there.
    when(
      () => navigator.currentPath === homePage.path,
      () =>
        void withCode(
          () => import('./voice/finishLinking'),
          ({ finishLinking }) => finishLinking(answer),
        ),
    );
  },
};

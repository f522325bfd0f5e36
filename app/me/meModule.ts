import { when } from 'mobx';
import { AccountStoreService } from '../cloud/AccountStore';
import { lazyView } from '../common/code/lazyView';
import { withCode } from '../common/code/withCode';
import { UserIcon } from '../common/icon/icons';
import { manual } from '../light/pages';
import type { AppModule } from '../shell/AppModule';
import { NavigatorService } from '../shell/Navigator';
import { homePage } from '../shell/pages/page';
import { route } from '../shell/pages/route';
import { openProfile } from './openProfile';
import {
  about,
  appSettings,
  manualDetail,
  manualDocument,
  manualSearch,
  manuals,
  nickname,
  privacy,
  profile,
  voiceService,
  voiceServices,
} from './pages';
import { takeReturnLink } from './voice/returnLink';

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
  },
  setUp: (services) => {
    const answer = takeReturnLink();
    // Who isn't signed in has no account to link.
    if (!answer || services.get(AccountStoreService).signedInUid === undefined) return;
    const navigator = services.get(NavigatorService);
    when(
      () => navigator.currentPath === homePage.path,
      () =>
        void withCode(
          () => import('./voice/finishLinking'),
          ({ finishLinking }) => finishLinking(answer),
        ),
    );
  },
  routes: [
    route(voiceServices, {
      load: async () => (await import('./voice/VoiceServicesPage')).VoiceServicesPage,
    }),
    route(voiceService, {
      load: async () => (await import('./voice/VoiceServicePage')).VoiceServicePage,
    }),
    route(appSettings, {
      load: async () => (await import('./settings/AppSettingsPage')).AppSettingsPage,
    }),
    route(privacy, {
      load: async () => (await import('./settings/PrivacyPage')).PrivacyPage,
    }),
    route(profile, {
      load: async () => (await import('./profile/ProfilePage')).ProfilePage,
    }),
    route(nickname, {
      isUnrecorded: true,
      load: async () => (await import('./profile/NicknamePage')).NicknamePage,
    }),
    route(manuals, {
      load: async () => (await import('./manuals/ManualsPage')).ManualsPage,
    }),
    route(manualSearch, {
      load: async () => (await import('./manuals/ManualSearchPage')).ManualSearchPage,
      rises: true,
    }),
    route(manual, {
      load: async () => (await import('./manuals/DeviceManualPage')).DeviceManualPage,
    }),
    route(manualDetail, {
      load: async () => (await import('./manuals/ManualDetailPage')).ManualDetailPage,
    }),
    route(manualDocument, {
      load: async () => (await import('./manuals/ManualDocumentPage')).ManualDocumentPage,
    }),
    route(about, { load: async () => (await import('./about/AboutPage')).AboutPage }),
  ],
};

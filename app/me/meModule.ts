import { lazy } from 'react';
import { UserIcon } from '../common/icon/icons';
import { manual } from '../light/pages';
import type { AppModule } from '../shell/AppModule';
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
} from './pages';

const theme = 'home';

export const meModule: AppModule = {
  name: 'me',
  home: {
    tabs: [
      {
        key: 'me',
        label: 'me',
        icon: UserIcon,
        view: lazy(async () => ({ default: (await import('./tab/MeTab')).MeTab })),
      },
    ],
    openAccount: openProfile,
  },
  routes: [
    route(appSettings, {
      theme,
      load: async () => (await import('./settings/AppSettingsPage')).AppSettingsPage,
    }),
    route(privacy, {
      theme,
      load: async () => (await import('./settings/PrivacyPage')).PrivacyPage,
    }),
    route(profile, {
      theme,
      load: async () => (await import('./profile/ProfilePage')).ProfilePage,
    }),
    route(nickname, {
      theme,
      load: async () => (await import('./profile/NicknamePage')).NicknamePage,
    }),
    route(manuals, {
      theme,
      load: async () => (await import('./manuals/ManualsPage')).ManualsPage,
    }),
    route(manualSearch, {
      theme,
      load: async () => (await import('./manuals/ManualSearchPage')).ManualSearchPage,
      rises: true,
    }),
    route(manual, {
      theme,
      load: async () => (await import('./manuals/DeviceManualPage')).DeviceManualPage,
    }),
    route(manualDetail, {
      theme,
      load: async () => (await import('./manuals/ManualDetailPage')).ManualDetailPage,
    }),
    route(manualDocument, {
      theme,
      load: async () => (await import('./manuals/ManualDocumentPage')).ManualDocumentPage,
    }),
    route(about, { theme, load: async () => (await import('./about/AboutPage')).AboutPage }),
  ],
};

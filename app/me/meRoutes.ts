/*
 * Ties page descriptors to the components that draw them. Each route holds a load function with a
 * dynamic import, so the code of a page is fetched when load is called and not when this list is
 * read. The descriptors carry the paths; here they are only referred to.
 */
import { manual } from '../light/pages';
import { type PageRoute, route } from '../shell/pages/route';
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

/**
 * A page declared in pages.ts needs an entry in a route list to get a component.
 */
export const meRoutes: readonly PageRoute[] = [
  route(voiceServices, {
    // The module path is written out in each import, because bundlers split code by literal paths.
    // The component is then picked by its export name.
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
    // This descriptor comes from the light pages, though its component lies in this folder. It is
    // the one openManual opens with a model number.
    load: async () => (await import('./manuals/DeviceManualPage')).DeviceManualPage,
  }),
  route(manualDetail, {
    load: async () => (await import('./manuals/ManualDetailPage')).ManualDetailPage,
  }),
  route(manualDocument, {
    load: async () => (await import('./manuals/ManualDocumentPage')).ManualDocumentPage,
  }),
  route(about, { load: async () => (await import('./about/AboutPage')).AboutPage }),
];

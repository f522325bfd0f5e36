import { logError, setLogLevel } from '../base/log';
import { within } from '../base/waiting';
import { whenReachable } from '../common/code/whenReachable';
import { showWarningToast } from '../common/notice/toasts';
import { followPhoneLocale } from '../l10n/appLocale';
import { messages } from '../l10n/firstMessages';
import type { Platform } from '../platform/Platform';
import type { AppModule } from '../shell/AppModule';
import { HomeEntriesService } from '../shell/HomeEntries';
import { NavigatorService } from '../shell/Navigator';
import { PageStackModel } from '../shell/pages/PageStackModel';
import type { PageRoute } from '../shell/pages/route';
import { PlatformService } from '../shell/platform';
import { Preferences, PreferencesService } from '../shell/preferences';
import type { Services } from '../shell/services';

/** A part that takes longer doesn't keep the others waiting; it goes on by itself. */
const LONGEST_STEP_MS = 8000;

export interface StartedApp {
  pages: PageStackModel;
  /** Parts that could not start. The rest works without them. */
  failedParts: readonly string[];
}

/**
 * Builds the app's services in a fixed order. It needs the preferences; no other step that fails keeps
 * the later ones from running.
 */
export async function startUp(
  platform: Platform,
  modules: readonly AppModule[],
  services: Services,
): Promise<StartedApp> {
  const failedParts: string[] = [];
  const step = async (name: string, work: () => unknown): Promise<void> => {
    try {
      await within(LONGEST_STEP_MS, Promise.resolve().then(work));
    } catch (error) {
      logError('startUp', `${name}: ${error}`);
      failedParts.push(name);
    }
  };

  services.clear();
  services.register(PlatformService, () => platform);
  // Without them, the app would take its user for a newcomer, and write that down.
  const preferences = await Preferences.load(platform.preferences, () => {
    // While the host is away, they wait for it.
    if (!platform.isCutOff) showWarningToast(messages.settingNotKept);
  });
  services.register(PreferencesService, () => preferences);

  const withHost = (routes: readonly PageRoute[]) =>
    routes.map((route) => routeFor(platform, route));
  const pages = new PageStackModel(
    withHost(modules.flatMap(({ routes = [] }) => routes)),
    whenReachable(platform, async () => {
      const more = await Promise.all(modules.map(({ moreRoutes }) => moreRoutes?.() ?? []));
      return withHost(more.flat());
    }),
  );
  services.register(NavigatorService, () => pages);
  services.register(HomeEntriesService, () => modules.flatMap(({ home }) => home ?? []));
  await step('language', () => followPhoneLocale(platform.phone.languages[0]));
  for (const { name, setUp } of modules) await step(name, () => setUp?.(services));
  setLogLevel('debug');
  return { pages, failedParts };
}

/** The code of this page comes from the host. */
function routeFor(platform: Platform, route: PageRoute): PageRoute {
  const { load, loadRest = async () => undefined } = route;
  return {
    ...route,
    load: whenReachable(platform, load),
    loadRest: whenReachable(platform, loadRest),
  };
}

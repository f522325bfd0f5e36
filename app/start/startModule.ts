import { signIn } from '../cloud/pages';
import { webViewRoute } from '../common/webView/webViewRoute';
import { DeviceScannerService } from '../device/discovery/DeviceScanner';
import { LightHomeService } from '../light/lightHome';
import type { AppModule } from '../shell/AppModule';
import { NavigatorService } from '../shell/Navigator';
import { homePage } from '../shell/pages/page';
import { route } from '../shell/pages/route';
import { isAppVisible } from '../shell/pages/whileShown';
import { preference } from '../shell/preferences';
import { services } from '../shell/services';
import { lightHomeOf, lightHomeRoutes } from './lightHomes';
import { intro } from './pages';

export const introShown = preference('home:splashPageShown', 'boolean', false);

/** The pages that belong to the app as a whole. */
export const startModule: AppModule = {
  name: 'start',
  setUp: (services) => {
    services.register(LightHomeService, () => lightHomeOf);
    // The first page's code comes while the other parts are set up. Its opening tells of failures.
    const firstPage = introShown.get() ? homePage : intro;
    const navigator = services.get(NavigatorService);
    navigator.prepare(firstPage).catch(() => undefined);
    if (firstPage === homePage && isAppVisible()) {
      // Lights answer while the page is drawn, which then looks for them itself.
      const scan = services.get(DeviceScannerService).startScan('start', ['wifi']);
      void navigator.untilPainted().then(() => scan.stop());
    }
  },
  routes: [
    route(intro, {
      load: async () => (await import('./intro/IntroPage')).IntroPage,
      // These routes come next.
      loadRest: () =>
        Promise.all([homePage, signIn].map((next) => services.get(NavigatorService).prepare(next))),
    }),
    webViewRoute,
    ...lightHomeRoutes,
  ],
};

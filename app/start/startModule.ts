import { webView } from '../common/pages';
import { LightHomeService } from '../light/lightHome';
import type { AppModule } from '../shell/AppModule';
import { route } from '../shell/pages/route';
import { preference } from '../shell/preferences';
import { lightHomeOf } from './lightHomes';
import { intro } from './pages';

export const introShown = preference('home:splashPageShown', 'boolean', false);

const loadIntro = async () => (await import('./intro/IntroPage')).IntroPage;
const loadHome = () => import('../home/page/HomePage');

/** The pages that belong to the app as a whole. */
export const startModule: AppModule = {
  name: 'start',
  setUp: (services) => {
    services.register(LightHomeService, () => lightHomeOf);
    // The first page's code comes while the other parts are set up. Its opening tells of failures.
    const loaded: Promise<unknown> = introShown.get() ? loadHome() : loadIntro();
    loaded.catch(() => undefined);
  },
  routes: [
    route(intro, {
      theme: 'home',
      load: loadIntro,
      // It comes next.
      loadRest: loadHome,
    }),
    route(webView, {
      theme: 'home',
      load: async () => (await import('../common/web_view/WebViewPage')).WebViewPage,
    }),
  ],
};

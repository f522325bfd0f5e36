import type { AppModule } from '../shell/AppModule';
import { preference } from '../shell/preferences';

export const INTRO_PATH = '/intro';
export const introShown = preference('home:splashPageShown', 'boolean', false);

const loadIntro = async () => (await import('./intro/IntroPage')).IntroPage;
const loadHome = () => import('../home/page/HomePage');

/** The pages that belong to the app as a whole. */
export const startModule: AppModule = {
  name: 'start',
  setUp: () => {
    // The first page's code comes while the other parts are set up. Its opening tells of failures.
    const loaded: Promise<unknown> = introShown.get() ? loadHome() : loadIntro();
    loaded.catch(() => undefined);
  },
  routes: {
    [INTRO_PATH]: {
      theme: 'home',
      load: loadIntro,
      // It comes next.
      loadRest: loadHome,
    },
    '/webView': {
      theme: 'home',
      load: async () => (await import('./web_view/WebViewPage')).WebViewPage,
    },
  },
};

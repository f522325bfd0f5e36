import type { AppModule } from '../shell/AppModule';

export const introPath = '/intro';

/** The pages that belong to the app as a whole. */
export const startModule: AppModule = {
  name: 'start',
  routes: {
    [introPath]: {
      theme: 'home',
      load: async () => (await import('./intro/IntroPage')).IntroPage,
      // It comes next.
      loadRest: () => import('../module_home/home/HomePage'),
    },
    '/webView': {
      theme: 'home',
      load: async () => (await import('./web_view/WebViewPage')).WebViewPage,
    },
  },
};

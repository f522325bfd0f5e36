/*
 * Gives webView the 'home' theme and a page imported on demand.
 */
import { route } from '../../shell/pages/route';
import { webView } from '../pages';

export const webViewRoute = route(webView, {
  theme: 'home',
  load: async () => (await import('./WebViewPage')).WebViewPage,
});

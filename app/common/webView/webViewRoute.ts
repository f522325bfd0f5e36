/*
 * Pairs webView with a loader that imports its page on demand.
 */
import { route } from '../../shell/pages/route';
import { webView } from '../pages';

export const webViewRoute = route(webView, {
  load: async () => (await import('./WebViewPage')).WebViewPage,
});

import { page } from '../shell/pages/page';

/** A web page inside the app. */
export const webView = page<{ webUrl: string; webTitle?: string; showCloseButton?: boolean }>(
  '/webView',
);

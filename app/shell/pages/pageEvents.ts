import { usage } from '../usage';
import type { OpenPage } from './OpenPage';

/** Tells the usage log which page was shown, from where, and how long: one session id a page. */
export function recordPageEvent(
  event: 'page-push' | 'page-replace' | 'page-pop',
  page: OpenPage,
  related: OpenPage | undefined,
): void {
  if (page.route?.isUnrecorded) return;
  usage.record(
    event,
    {
      routeName: page.path,
      relatedRouteName: related?.path ?? null,
      sessionId: page.sessionId,
    },
    'global',
  );
}

import type { Unsubscribe } from '../../base/events';
import { Lifetime } from '../../shell/Lifetime';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import type { LoggedPage } from './logPage';

/** Nobody waits for the log, but people do for the page of their light. */
export function tellLog(page: LoggedPage): Unsubscribe {
  const lifetime = new Lifetime();
  services
    .get(NavigatorService)
    .untilPainted()
    .then(() => import('./logPage'))
    .then(
      ({ logPage }) => logPage(page, lifetime),
      () => undefined,
    );
  return () => lifetime.end();
}

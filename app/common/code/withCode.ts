import { when } from 'mobx';
import { logError } from '../../base/log';
import { neededTexts } from '../../l10n/appLocale';
import { isCutOff } from '../../shell/platform';
import type { OverlayHandle } from '../notice/NotificationOverlay';
import { showProgressOverlay } from '../notice/showProgressOverlay';
import { reloadApp } from './reloadApp';

/** What comes sooner needs no sign that it is coming. */
const AT_ONCE_MS = 300;
/** Most interruptions are over by then. Of the others, a notice tells. */
const INTERRUPTION_MS = 800;

/**
 * Does something whose code a page doesn't need to show itself, and which therefore comes later:
 *
 *     await withCode(() => import('./removeItems'), ({ removeItems }) => removeItems(selected));
 *
 * Name it in the route's `loadRest` too, and it is there before anyone asks. Gives nothing when the
 * code can't be had.
 */
export async function withCode<Code, Result>(
  load: () => Promise<Code>,
  act: (code: Code) => Promise<Result>,
): Promise<Result | undefined> {
  // Nobody is told of a short interruption, so a tap waits until it is over.
  if (isCutOff()) {
    await when(() => !isCutOff(), { timeout: INTERRUPTION_MS }).catch(() => undefined);
    if (isCutOff()) return undefined;
  }
  let code: Code;
  let progress: OverlayHandle | undefined;
  const waiting = setTimeout(() => {
    progress = showProgressOverlay();
  }, AT_ONCE_MS);
  try {
    code = await load();
    await neededTexts();
  } catch (error) {
    logError('withCode', error);
    // A browser asks for code only once: after a failure, only a new start helps.
    await reloadApp();
    return undefined;
  } finally {
    clearTimeout(waiting);
    progress?.dismiss();
  }
  return act(code);
}

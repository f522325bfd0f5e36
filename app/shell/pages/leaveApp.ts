import { pause } from '../../base/waiting';
import { NavigatorService } from '../Navigator';
import { services } from '../services';

const LOOK_EVERY_MS = 20;
/** More than a slow phone takes for a step. */
const LONGEST_STEP_MS = 2000;

/**
 * Opens an address in place of the app. Safari drops it as long as the browser has yet to step back, as it does
 * behind every question that was answered.
 */
export async function leaveApp(address: string): Promise<void> {
  const navigator = services.get(NavigatorService);
  const end = performance.now() + LONGEST_STEP_MS;
  while ((history.state?.step ?? 0) !== navigator.depth && performance.now() < end) {
    await pause(LOOK_EVERY_MS);
  }
  location.assign(address);
}

import type { SessionStart } from '../../device/session/DeviceController';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { connectLight } from './connectLight';
import { showArrival } from './showArrival';

/**
 * Opens the page of a light that the app connects by itself as it starts. The light takes a while to answer, so it is
 * shown as it was last, as if somebody had tapped it.
 */
export function arriveAt(
  target: DeviceTarget,
  attempt: Promise<SessionStart>,
  waiting: AbortController,
  whenConnected: () => void,
): void {
  const arrival = showArrival(target, () => waiting.abort(), { isThere: true });
  const goOn = () => {
    if (!waiting.signal.aborted) {
      void connectLight(target, 'use', { attempt, whenConnected, showWaiting: showArrival });
    }
    arrival.close();
  };
  attempt.then(goOn, goOn);
}

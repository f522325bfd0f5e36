import { randomUuid } from '../../base/randomUuid';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { usage } from '../../shell/usage';
import { shownTarget } from './shownTarget';

const AREA = 'module-home';

/**
 * Tells the usage log what the user has tapped, and why it couldn't be had. Gives whether they got
 * it, and never rejects.
 */
export async function recordConnecting(
  event: 'add-device' | 'connect-to-device' | 'connect-to-group',
  target: DeviceTarget,
  connect: () => Promise<boolean>,
): Promise<boolean> {
  const { id, model } = shownTarget(target);
  const attempt = {
    connectionId: randomUuid().replaceAll('-', ''),
    did: id,
    model: model.identifier,
  };
  usage.record(event, attempt, AREA);
  try {
    return await connect();
  } catch (error) {
    const stack = error instanceof Error ? error.stack : undefined;
    usage.record(`${event}-failed`, { ...attempt, errorInfo: `(${error}, ${stack})` }, AREA);
    return false;
  }
}

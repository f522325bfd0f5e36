import { randomUuid } from '../../base/randomUuid';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { errorInfoOf, usage } from '../../shell/usage';
import { shownTarget } from './shownTarget';

const AREA = 'module-home';

/** What the user has a light connected for: its page, to make it their own, or to do something. */
export type ConnectPurpose = 'open' | 'add' | 'use';

function eventFor(purpose: ConnectPurpose, target: DeviceTarget): string | undefined {
  if (purpose === 'use') return undefined;
  if (purpose === 'add') return 'add-device';
  // A set counts as one light.
  const isGroup = target.kind === 'group' && target.group.kind !== 'set';
  return isGroup ? 'connect-to-group' : 'connect-to-device';
}

/**
 * Tells the usage log which light the user has tapped, and why it couldn't be had. Gives whether they got it, and
 * never rejects.
 */
export async function recordConnecting(
  purpose: ConnectPurpose,
  target: DeviceTarget,
  connect: () => Promise<boolean>,
): Promise<boolean> {
  const { id, model } = shownTarget(target);
  const attempt = {
    connectionId: randomUuid().replaceAll('-', ''),
    did: id,
    model: model.identifier,
  };
  const event = eventFor(purpose, target);
  if (event) usage.record(event, attempt, AREA);
  try {
    return await connect();
  } catch (error) {
    if (event) {
      usage.record(`${event}-failed`, { ...attempt, errorInfo: errorInfoOf(error) }, AREA);
    }
    return false;
  }
}

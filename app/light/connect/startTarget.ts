/*
 * Starts connecting and returns the cancellable attempt at once instead of awaiting it. A group
 * for which leaderOf finds nobody goes to connectGroup, which gets no options, so isUnlocked and
 * retries have no effect there.
 */
import type { Cancellable } from '../../base/Cancellable';
import { connectGroup } from '../../device/session/connectGroup';
import type { SessionStart, StartOptions } from '../../device/session/DeviceController';
import { type DeviceTarget, leaderOf } from '../../device/session/DeviceTarget';

/** Connects a light, or a group through whoever speaks for it. */
export function startTarget(
  target: DeviceTarget,
  options: StartOptions,
): Cancellable<SessionStart> {
  if (target.kind === 'single') return target.controller.start(options);
  const host = leaderOf(target);
  return host ? host.start(options) : connectGroup(target.group);
}

/*
 * Picks one title, one hint and one next step for a failed attempt to connect. The checks run from
 * the specific to the general and the first match wins: what the error says of the light, then
 * updates and other phones, then the cloud's refusal, then what blocks the phone's search. Their
 * order decides what the user reads when several apply.
 */
import {
  CloudRefusalException,
  DeviceVerifyException,
  MakersSecretMissingException,
  TavikException,
} from '../../device/command/DeviceExceptions';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { familyOf } from '../../device/families/familyOf';
import { controllersOf, type DeviceTarget } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/lightMessages';
import { services } from '../../shell/services';
import { type Help, scanHelp, whatBlocks } from '../search/scanHelp';
import { shownTarget } from './shownTarget';

/** Says in the user's words why a light can't be had, and what to do. */
export function helpFor(cause: unknown, target: DeviceTarget): Required<Help> {
  const again = { text: messages.retry };
  const { name } = shownTarget(target);
  if (cause instanceof DeviceVerifyException) {
    const title = messages.deviceNotGenuine(name);
    return { title, hint: messages.deviceNotGenuineHint, next: again };
  }
  if (cause instanceof MakersSecretMissingException) {
    return { title: messages.cantJoinMesh(name), hint: messages.cantJoinMeshHint, next: again };
  }
  // Refusals come wrapped in a connection error, so they are one level down. Without a cause this
  // stays undefined, and the state of the devices decides.
  const refusal = cause instanceof Error ? cause.cause : undefined;
  const isRefusedByCloud = refusal instanceof CloudRefusalException;
  // A refusal by the cloud is kept out here, or it would be blamed on the light.
  if (refusal instanceof TavikException && !isRefusedByCloud) {
    const title = messages.deviceRefuses(name);
    return { title, hint: messages.powerOffRebootAndRetry, next: again };
  }
  const devices = controllersOf(target).map(({ device }) => device);
  if (devices.some(({ isUpdating }) => isUpdating)) {
    const title = messages.deviceIsUpdating(name);
    return { title, hint: messages.deviceIsUpdatingHint, next: again };
  }
  // Over the local network a light can serve several phones, so being held matters only when 'lan'
  // is missing.
  const held = devices.find(({ heldBy, reachable }) => heldBy && !reachable.has('lan'));
  // Only an object names a phone. A string such as 'firmware' falls through to the checks below.
  if (typeof held?.heldBy === 'object') {
    const hint = messages.deviceInUseHint(held.heldBy.phone);
    return { title: messages.deviceInUse(name), hint, next: again };
  }
  // The cloud was the last way that was tried, and knows nothing of what is in the way at home.
  if (isRefusedByCloud) {
    // With `||`, an empty message gets the general hint, too.
    const hint = refusal.message || messages.deviceUnreachableHint;
    return { title: messages.deviceUnreachable(name), hint, next: again };
  }
  const blocked = whatBlocks(services.get(DeviceScannerService), devices);
  // The spread comes last, so a next step that `scanHelp` brings replaces the plain retry.
  if (blocked) return { next: again, ...scanHelp(blocked) };
  const title = messages.deviceUnreachable(name);
  // One sleeping member is enough for the whole target to get the hint about waking it.
  const sleeps = devices.some(({ model }) => familyOf(model).sleeps);
  const hint = sleeps ? messages.remoteIsAway : messages.deviceUnreachableHint;
  return { title, hint, next: again };
}

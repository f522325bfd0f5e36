import { compareStructural, reaction } from 'mobx';
import { logWarn } from '../../base/log';
import type { OtherPhones } from '../../platform/OtherPhones';
import { familyOf } from '../families/familyOf';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';
import { TELL_EVERY_MS } from './newsOfPhones';

export interface HeldLightsParts {
  /** The user's own. */
  manager: { stored: () => readonly Device[] };
  controllers: { of: (device: Device) => DeviceController };
}

/**
 * While a phone has a light connected by radio, no other phone hears that light. So the phone tells the others what
 * the light shows, and their records follow.
 */
export function shareHeldLights(
  others: OtherPhones,
  { manager, controllers }: HeldLightsParts,
): void {
  /** A light through which the phone has only come into the mesh may look otherwise than this phone remembers. */
  const isKnownWayIn = (device: Device) =>
    device.wayIntoMeshSince !== undefined &&
    controllers.of(device).reportedAt > device.wayIntoMeshSince;
  reaction(
    () =>
      manager
        .stored()
        .filter((device) => isHeldHere(device) || isKnownWayIn(device))
        .flatMap(shownBy),
    (lights) => {
      for (const light of lights) others.tellShown(light);
    },
    { delay: TELL_EVERY_MS, fireImmediately: true },
  );
  reaction(
    () =>
      manager
        .stored()
        .filter(isHeldElsewhere)
        .flatMap((device) => addressOf(device) ?? []),
    (addresses) => others.follow(addresses),
    { equals: compareStructural, fireImmediately: true },
  );
  others.onShown(({ address, report }) => {
    const device = manager.stored().find((each) => addressOf(each) === address);
    if (!device) return;
    const learned = controllers.of(device).learnFromHolder(report);
    learned.catch((error) => logWarn('heldLights', `${device.name}: ${error}`));
  });
}

const isHeldHere = ({ link, linkFacts }: Device) => link === 'ready' && linkFacts?.isRadio;

const isHeldElsewhere = ({ heldBy, isConnected }: Device) =>
  heldBy !== undefined && heldBy !== 'firmware' && !isConnected;

const addressOf = ({ addresses }: Device) => addresses.get('bluetooth');

function shownBy(device: Device) {
  const address = addressOf(device);
  return address ? { address, report: familyOf(device.model).report.write(device.config) } : [];
}

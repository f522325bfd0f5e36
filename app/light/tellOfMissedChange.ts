import type { Device } from '../device/records/Device';
import { shownName } from './shownName';
import { tellNotReceived } from './tellNotReceived';

/** Lights of a group are missed at almost the same moment. */
const GATHERING_MS = 200;

const missed = new Set<Device>();

/** Tells the user that a light hasn't got their last change; of several, in one message. */
export function tellOfMissedChange(device: Device): void {
  if (missed.size === 0) setTimeout(tell, GATHERING_MS);
  missed.add(device);
}

function tell(): void {
  const names = [...missed].map(shownName);
  missed.clear();
  tellNotReceived(names);
}

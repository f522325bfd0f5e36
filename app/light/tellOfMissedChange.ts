import { showErrorToast } from '../common/notice/toasts';
import type { Device } from '../device/records/Device';
import { messages } from '../l10n/firstMessages';
import { PlatformService } from '../shell/platform';
import { services } from '../shell/services';
import { shownName } from './shownName';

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
  // It isn't the lights' fault then, and a notice says so.
  if (services.get(PlatformService).isCutOff) return;
  showErrorToast(messages.changeNotReceived(names.join(', ')));
}

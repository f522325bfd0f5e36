import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { showWarningToast } from '../../common/notice/toasts';
import { listText } from '../../l10n/listText';
import { messages } from '../../l10n/messages';
import { FEWEST_MEMBERS, type GroupEditModel } from './GroupEditModel';

/** Tells how many lights a group can have. */
export function memberCount({ most }: GroupEditModel): string {
  if (Number.isFinite(most)) return messages.chooseBetween({ fewest: FEWEST_MEMBERS, most });
  return messages.chooseAtLeast(FEWEST_MEMBERS);
}

/** After a group was saved without some of those that were chosen. */
export function tellOfAbsent({ absent, chosen, isNew }: GroupEditModel): void {
  const failed = absent.length;
  if (failed === 0) return;
  const reason = messages.couldNotJoin(listText(absent));
  if (isNew) {
    const title = messages.devicesGroupedResult({ count: chosen.size, failed });
    void showConfirmDialog({ title, content: reason, singleButton: true });
  } else showWarningToast(`${messages.devicesFailedToAdd(failed)}\n${reason}`);
}

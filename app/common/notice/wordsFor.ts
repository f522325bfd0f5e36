import { WordedException } from '../../base/WordedException';
import { messages } from '../../l10n/firstMessages';

/** What files and databases of the host say when their disk takes no more. */
const NO_ROOM = /ENOSPC|EDQUOT|disk is full|disk I\/O error/;

/** Why something has failed, or `otherwise` if the error has no words for people. */
export function wordsFor(error: unknown, otherwise: string = messages.didNotWork): string {
  if (error instanceof WordedException && error.words) return error.words;
  return NO_ROOM.test(String(error)) ? messages.settingNotKept : otherwise;
}

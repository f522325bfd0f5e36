import { when } from 'mobx';
import { neededTexts } from '../../l10n/appLocale';
import type { Platform } from '../../platform/Platform';

/**
 * Loads code and its texts from the host, which may be away: then it waits. Browsers ask for a piece
 * of code only once, and a failure lasts until the app starts anew. What has been loaded is there
 * without a host.
 */
export function whenReachable<Code>(
  platform: Pick<Platform, 'isCutOff'>,
  load: () => Promise<Code>,
): () => Promise<Code> {
  let isHere = false;
  return async () => {
    if (!isHere) await when(() => !platform.isCutOff);
    const code = await load();
    await neededTexts();
    isHere = true;
    return code;
  };
}

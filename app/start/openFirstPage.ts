import { logError } from '../shell/log';
import { homePath, type PageStackModel } from '../shell/pages/PageStackModel';
import { introPath, introShown } from './startModule';

/** The intro is for newcomers: it comes once, even when it is left early. */
export function openFirstPage(pages: PageStackModel): void {
  if (introShown.get()) {
    pages.push(homePath);
    return;
  }
  introShown.set(true).catch((error) => logError('openFirstPage', `not remembered: ${error}`));
  pages.push(introPath);
}

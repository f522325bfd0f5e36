import { logError } from '../shell/log';
import { HOME_PATH, type PageStackModel } from '../shell/pages/PageStackModel';
import { INTRO_PATH, introShown } from './startModule';

/** The intro is for newcomers: it comes once, even when it is left early. */
export function openFirstPage(pages: PageStackModel): void {
  if (introShown.get()) {
    pages.push(HOME_PATH);
    return;
  }
  introShown.set(true).catch((error) => logError('openFirstPage', `not remembered: ${error}`));
  pages.push(INTRO_PATH);
}

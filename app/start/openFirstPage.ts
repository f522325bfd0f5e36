import type { PageStackModel } from '../shell/pages/PageStackModel';
import { homePage } from '../shell/pages/page';
import { intro } from './pages';
import { introShown } from './startModule';

/** The intro is for newcomers: it comes once, even when it is left early. */
export function openFirstPage(pages: PageStackModel): void {
  if (introShown.get()) {
    void pages.open(homePage);
    return;
  }
  introShown.keep(true);
  void pages.open(intro);
}

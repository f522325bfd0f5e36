import { within } from '../base/waiting';
import type { PageStackModel } from '../shell/pages/PageStackModel';
import { homePage } from '../shell/pages/page';
import { intro } from './pages';
import { introShown } from './startModule';

/** The user's lights mostly come sooner, and the home page need not be drawn without them at first. */
const LIGHTS_FIRST_MS = 200;

/** The intro is for newcomers: it comes once, even when it is left early. */
export async function openFirstPage(pages: PageStackModel, lists: Promise<void>): Promise<void> {
  if (introShown.get()) {
    await within(LIGHTS_FIRST_MS, lists).catch(() => undefined);
    void pages.open(homePage);
    return;
  }
  introShown.keep(true);
  void pages.open(intro);
}

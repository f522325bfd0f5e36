import { within } from '../base/waiting';
import { lightToOpen } from '../light/connect/rememberTarget';
import type { PageStackModel } from '../shell/pages/PageStackModel';
import { homePage } from '../shell/pages/page';
import { comesBack, workBefore } from '../shell/pages/placeBefore';
import { intro } from './pages';
import { introShown } from './startModule';

/** The user's lights mostly come sooner, and the home page need not be drawn without them at first. */
const LIGHTS_FIRST_MS = 200;
/** Without them, nobody knows the light of last time; a slow phone takes longer to read them. */
const LAST_LIGHT_MS = 3000;

/** The intro is for newcomers: it comes once, even when it is left early. */
export async function openFirstPage(pages: PageStackModel, lists: Promise<void>): Promise<void> {
  if (introShown.get()) {
    const isWanted = lightToOpen() !== undefined || comesBack || workBefore !== undefined;
    const code = isWanted ? import('./connectLastLight').catch(() => undefined) : undefined;
    await within(isWanted ? LAST_LIGHT_MS : LIGHTS_FIRST_MS, lists).catch(() => undefined);
    const openLastLight = await (await code)?.connectLastLight();
    void pages.open(homePage);
    openLastLight?.();
    return;
  }
  introShown.keep(true);
  void pages.open(intro);
}

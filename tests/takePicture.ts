/*
 * Drives the app through four screens, two in light and two in dark, and joins them into one JPEG.
 * Each screen is kept as base64 in this process, so it outlasts the page it came from. Only after
 * the last one is the app's own page replaced by a small HTML page that shows the images in a row,
 * and that page is photographed. The order of the steps matters, since each screen builds on where
 * the one before has left the app.
 */
import type { Page } from 'playwright-core';
import type { VirtualHome } from '../virtual/VirtualHome';
import { withApp } from './withApp';

const phone = { width: 375, height: 720 };
/**
 * Pixels between the screens, and around them all as well.
 */
const GAP = 48;
/** Until what has just been changed has come to rest. */
const SETTLED_MS = 1500;

/** Saves what the app looks like, in light and dark: the picture that people see first. */
export function takePicture(builtPage: string, path: string): Promise<void> {
  return withApp(builtPage, { lights: allLights, size: phone }, async ({ page }) => {
    const screens: string[] = [];
    const keep = async () => {
      await page.waitForTimeout(SETTLED_MS);
      // Fingers leave no frame around what they have touched.
      await page.evaluate(() => (document.activeElement as HTMLElement | null)?.blur());
      screens.push((await page.screenshot()).toString('base64'));
    };
    // Tabs beside the open one may have a button of the same name.
    const withinReach = page.locator(':not([inert] *)');
    // The last match is taken, and the name must fit exactly.
    const press = (name: string) =>
      page.getByRole('button', { name, exact: true }).and(withinReach).last().click();

    // The list counts as ready only when this lamp is shown as lit.
    await page.getByRole('button', { name: 'Balcony: power', pressed: true }).waitFor();
    await keep();
    await page.getByRole('list').getByRole('button').first().click();
    await press('Solid');
    await press('Pink, #FF00FF');
    // Once a control was touched, no hint lies over the page.
    const touch = (name: string) => page.getByRole('slider', { name }).last().press('Shift');
    await touch('Hue');
    await page.getByRole('slider', { name: 'Brightness' }).last().press('ArrowDown');
    await keep();
    // From here on the screens are dark; the two kept so far stay light.
    await page.emulateMedia({ colorScheme: 'dark' });
    const open = async (name: string) => {
      await page.getByRole('list').getByRole('button', { name }).first().click();
      await page.getByRole('heading', { name }).first().waitFor();
    };
    await press('Back');
    await press('OK');
    await open('Bedroom');
    await press('All effects');
    await press('Rainbow');
    await page.keyboard.press('Escape');
    await touch('Speed');
    await keep();
    await press('Back');
    await open('Study wall');
    await press('Plasmaball');
    await keep();
    await showSideBySide(page, screens);
    await page.screenshot({ path, type: 'jpeg', quality: 85 });
  });
}

/**
 * A controller that is in both networks is added once, at its first place.
 */
const allLights = ({ lan, radio }: VirtualHome) => [
  ...new Set([...lan.controllers, ...radio.controllers]),
];

/**
 * Four screens need 4 × (375 + 48) + 48 = 1740 pixels in width and 720 + 2 × 48 = 816 in height.
 * The screenshot covers just the viewport, so this size is that of the picture. The frames are
 * shadows, which take no room in the row.
 */
async function showSideBySide(page: Page, screens: readonly string[]): Promise<void> {
  await page.setViewportSize({
    width: screens.length * (phone.width + GAP) + GAP,
    height: phone.height + 2 * GAP,
  });
  await page.setContent(`
    <style>
      body {
        display: flex;
        gap: ${GAP}px;
        margin: 0;
        padding: ${GAP}px;
        background:
          radial-gradient(40% 90% at 20% 100%, #2c6cff66, transparent),
          radial-gradient(40% 90% at 62% 0, #ff3fae55, transparent),
          radial-gradient(30% 80% at 100% 100%, #ffa53c4d, transparent),
          #12131a;
      }
      img {
        border-radius: 44px;
        box-shadow: 0 0 0 9px #05060a, 0 0 0 11px #4b4e5c, 0 18px 40px 10px #0009;
      }
    </style>
    ${screens.map((screen) => `<img src="data:image/png;base64,${screen}">`).join('')}`);
}

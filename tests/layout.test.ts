import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { modules } from '../app/start/modules';
import { doubleStrip, sceneStrip, unpackedStrip } from '../virtual/controllers/models';
import type { VirtualHome } from '../virtual/VirtualHome';
import { findFlaws } from './findFlaws';
import { type OpenedApp, openApp } from './openApp';
import { touchable } from './touchable';

const EMAIL = 'ada@example.com';
const PASSWORD = 'lamp-42!';

interface Size {
  width: number;
  height: number;
  /** What the browser's user has set, in pixels. */
  text?: number;
}

const USUAL_SIZE: Size = { width: 375, height: 667 };

const sizes: Readonly<Record<string, Size>> = {
  'a small phone in its browser': { width: 375, height: 553 },
  'the smallest phone': { width: 320, height: 568 },
  'a phone on its side': { width: 667, height: 375 },
  'large text': { ...USUAL_SIZE, text: 24 },
};

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).and(touchable(page)).first().click();
const choose = (page: Page, name: string) =>
  page.getByRole('radio', { name }).and(touchable(page)).press('Space');
const fill = (page: Page, label: string, text: string) =>
  page.getByLabel(label, { exact: true }).and(touchable(page)).fill(text);

/** Each begins where the one before has ended, unless it loads the app again. */
const walk: readonly [name: string, go: (app: OpenedApp) => Promise<unknown>][] = [
  ['/intro', async () => undefined],
  [
    '/auth/signIn',
    async ({ page }) => {
      for (const name of ['Next', 'Next', 'Get started']) await press(page, name);
    },
  ],
  ['/auth/signIn/noAccount', ({ page }) => press(page, 'What an account adds')],
  [
    '/auth/signUp',
    async ({ page }) => {
      await press(page, 'Back');
      await press(page, 'Create an account');
    },
  ],
  [
    '/auth/signIn/forgetPassword',
    async ({ page }) => {
      await press(page, 'Back');
      await press(page, 'Forgot password?');
    },
  ],
  [
    '/home',
    async ({ page }) => {
      await press(page, 'Back');
      await press(page, 'Sign in without account');
    },
  ],
  ['/home, selecting', ({ page }) => press(page, 'Edit')],
  [
    '/home/device/add',
    async ({ page, reload }) => {
      await reload();
      await press(page, 'Add Device');
      await page.getByRole('button', { name: /^Hallway/ }).waitFor();
    },
  ],
  ['/deviceCategories', ({ page }) => press(page, 'Manually')],
  ['/deviceCategories/search', ({ page }) => press(page, 'Search by model name')],
  [
    '/home/device/auth',
    async ({ page, reload }) => {
      await reload();
      await press(page, 'Add Device');
      await press(page, /^Garden shed/);
    },
  ],
  ['/home/device/auth/forgot', ({ page }) => press(page, 'Forgot password?')],
  [
    '/home/device/auth/setup',
    async ({ page, home }) => {
      home.radio.controllers.find(({ name }) => name === 'Garden shed')?.pressButton();
      await page.getByText('Enter new password').waitFor();
    },
  ],
  [
    '/tarnel',
    async ({ page, reload }) => {
      await reload();
      await press(page, /^Living room shelf/);
      await page.getByRole('slider', { name: 'Speed' }).waitFor();
    },
  ],
  ['/tarnel, colors', ({ page }) => press(page, 'Solid')],
  ['/tarnel, own colors', ({ page }) => press(page, 'DIY')],
  [
    '/tarnel, favorites',
    async ({ page }) => {
      await press(page, 'Mark as a favorite effect');
      await press(page, 'Cancel');
      await choose(page, 'Favorites');
    },
  ],
  ['/tarnel, favorites in order', ({ page }) => press(page, 'Edit')],
  [
    '/tarnel, own gradient',
    async ({ page }) => {
      await press(page, 'Done');
      await choose(page, 'Gradient');
    },
  ],
  ['/tarnel/settings', ({ page }) => press(page, 'Settings')],
  ['/tarnel/settings/lightType', ({ page }) => press(page, /^Modify Light Type/)],
  [
    '/device/universal/color_detection',
    async ({ page }) => {
      await press(page, 'Back');
      await press(page, /^Color channel order/);
    },
  ],
  [
    '/device/universal/on_off_setting',
    async ({ page }) => {
      await press(page, 'Back');
      await press(page, /^Power on effect/);
    },
  ],
  [
    '/device/universal/settings/more',
    async ({ page }) => {
      await press(page, 'Back');
      await press(page, /^More settings/);
    },
  ],
  ['/device/universal/settings/more/experiment', ({ page }) => press(page, /^Experiments/)],
  [
    '/tarnel/settings/color/dual',
    async ({ page, reload }) => {
      await reload();
      await press(page, /^Shop window/);
      await press(page, 'Settings');
      await press(page, /^Color channel order/);
    },
  ],
  [
    '/tarnel, new',
    async ({ page, reload }) => {
      await reload();
      await press(page, /^Parcel/);
    },
  ],
  ['/tarnel, new, light type', ({ page }) => press(page, 'Start')],
  ['/tarnel, new, color order', ({ page }) => press(page, 'Next')],
  [
    '/device/scene_ui',
    async ({ page, reload }) => {
      await reload();
      await press(page, /^Bedroom/);
      await page.getByRole('slider', { name: 'Speed' }).waitFor();
    },
  ],
  ['/device/scene_ui, own colors', ({ page }) => press(page, 'DIY')],
  ['/device/scene_ui, favorites', ({ page }) => press(page, 'Favorites')],
  ['/device/scene_ui/settings', ({ page }) => press(page, 'Settings')],
  [
    '/home/settings/account',
    async ({ page, home, reload }) => {
      home.cloud.addAccount(EMAIL, PASSWORD);
      home.cloud.news = { homeBanner: { images: [{ imageUrl: 'x', target: home.cloud.address }] } };
      await reload();
      await press(page, 'Click to sign in');
      await fill(page, 'Email', EMAIL);
      await fill(page, 'Password', PASSWORD);
      await press(page, 'Sign in');
      await press(page, 'ada');
    },
  ],
  ['/auth/user/modifyPassword', ({ page }) => press(page, 'Change Password')],
  ['/auth/user/modifyPassword/token', ({ page }) => press(page, 'Forgot password?')],
  [
    '/webView',
    async ({ page, reload }) => {
      await reload();
      await press(page, '127.0.0.1');
    },
  ],
];

const COVERED_BAR = 'The page’s own bar can still be reached by keys while another lies on it';

/** What still has to be mended, and why it is so. This list is to become empty. */
const KNOWN: Readonly<Record<string, string>> = {
  '/home, selecting: “Cancel” lies on “Click to sign in”': COVERED_BAR,
  '/home, selecting: “Select all” lies on “Add Device”': COVERED_BAR,
  '/home, selecting: “Something” lies on “Click to sign in”': COVERED_BAR,
};

/** The lights of the home that have pages, and one with a password. */
function lightsOf({ lan, radio }: VirtualHome) {
  const shed = sceneStrip({ name: 'Garden shed' });
  shed.memory.password = '4711';
  radio.place(shed);
  const bedroom = radio.controllers.filter(({ name }) => name === 'Bedroom');
  const window = doubleStrip({ name: 'Shop window' });
  radio.place(window);
  const parcel = unpackedStrip({ name: 'Parcel' });
  radio.place(parcel);
  return [...lan.controllers, ...bedroom, window, parcel];
}

/** Until the page has come and everything stands where it stays. */
async function atRest(page: Page): Promise<void> {
  await page.getByRole('button').and(touchable(page)).first().waitFor();
  await page.waitForFunction(() =>
    document
      .getAnimations()
      .every(
        ({ playState, effect }) =>
          playState !== 'running' || effect?.getComputedTiming().endTime === Infinity,
      ),
  );
}

async function resize(page: Page, { text, ...size }: Size): Promise<void> {
  await page.setViewportSize(size);
  await page.evaluate((px) => {
    document.documentElement.style.fontSize = px === undefined ? '' : `${px}px`;
  }, text);
  await atRest(page);
}

test('on every page, nothing touchable lies under something else, and no text is cut', async () => {
  const app = await openApp({
    preferences: { pref_auto_connect_enabled: false },
    lights: lightsOf,
  });
  const { page } = app;
  await page.emulateMedia({ reducedMotion: 'reduce' });
  const found = new Map<string, string[]>();
  for (const [name, go] of walk) {
    await go(app).catch((cause) => {
      throw new Error(`There is no way to ${name} any more`, { cause });
    });
    await atRest(page);
    for (const [sizeName, size] of Object.entries(sizes)) {
      await resize(page, size);
      for (const flaw of await page.evaluate(findFlaws)) {
        const key = `${name}: ${flaw}`;
        found.set(key, [...(found.get(key) ?? []), sizeName]);
      }
    }
    await resize(page, USUAL_SIZE);
  }
  const news = [...found].filter(([flaw]) => !(flaw in KNOWN));
  expect(Object.fromEntries(news)).toEqual({});
  const mended = Object.keys(KNOWN).filter((flaw) => !found.has(flaw));
  expect(mended, 'Take what is mended off the list').toEqual([]);
}, 240_000);

/** No light that has a page leads there yet. */
const WITHOUT_WAY = ['/home/device/auth/manage'];

test('every page is among them', () => {
  const paths = modules.flatMap(({ routes = [] }) => routes.map(({ path }) => path));
  const visited = [...walk.map(([name]) => name.split(',')[0]), ...WITHOUT_WAY];
  expect(paths.filter((path) => !visited.includes(path))).toEqual([]);
});

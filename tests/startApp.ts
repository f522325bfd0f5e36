import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Browser, BrowserContext, Page } from 'playwright-core';
import { pause } from '../app/base/waiting';
import type { PreferenceValue } from '../app/platform/PreferencesStore';
import { servedFiles } from '../host/servedFiles';
import { type RunningHost, startHost } from '../host/startHost';
import type { VirtualController } from '../virtual/controllers/VirtualController';
import { VirtualHome } from '../virtual/VirtualHome';
import { followWrites } from './followWrites';
import { STEP_MS } from './patience';
import { type StoredGroups, storeLights } from './storeLights';

const phoneSize = { width: 375, height: 667 };
/**
 * A phone on which someone uses the app already, without an account. The app begins with the home
 * page there, not with the light of last time.
 */
export const settledPhone = {
  'home:splashPageShown': true,
  'tarnel:ctm_music_prompted_78': true,
  pref_auto_connect_enabled: false,
  'user:user_info': JSON.stringify({ uid: '0', isGuest: true }),
};

export interface AppOptions {
  /** What the phone has stored before; without, it is that of a guest who has seen the intro. */
  preferences?: Record<string, PreferenceValue>;
  /** The lights of the virtual home that the user has added before, in this order. */
  lights?: (
    home: VirtualHome,
    dataFolder: string,
  ) => readonly VirtualController[] | Promise<readonly VirtualController[]>;
  /** Of these lights. */
  groups?: StoredGroups;
  colorScheme?: 'light' | 'dark';
  size?: { width: number; height: number };
  /** Of the phone: "zh-TW". */
  language?: string;
  /** As most people have it; without, no test waits for what glides. */
  hasMotion?: boolean;
}

/** The whole app in a browser, with a host and a virtual home of its own. */
export interface OpenedApp {
  page: Page;
  /** In this very process: a test can look at what its controllers have received. */
  home: VirtualHome;
  dataFolder: string;
  stopHost(): Promise<void>;
  /** `build`: of another version of the app. */
  startHost(build?: string): Promise<void>;
  openSecondPage(): Promise<Page>;
  /** Somebody else in the same home opens the app: for the first time, or with the same settings, or lights and groups, too. */
  openOtherPhone(has?: 'settings' | 'lights'): Promise<Page>;
  /** As when the user pulls the page down: what was only in memory is gone. */
  reload(): Promise<void>;
  /** Saves a picture outside the project and gives its path. */
  screenshot(name: string): Promise<string>;
}

export interface AppPlace {
  browser: Browser;
  /** The built app. */
  built: { folder: string; build: string };
  /** Takes what has to be put away, the last thing first. */
  onEnd(putAway: () => Promise<void>): void;
}

export async function startApp(
  options: AppOptions,
  { browser, built, onEnd }: AppPlace,
): Promise<OpenedApp> {
  const dataFolder = await mkdtemp(join(tmpdir(), 'lights-app-'));
  onEnd(() => rm(dataFolder, { recursive: true, force: true }));
  const home = await VirtualHome.open();
  onEnd(() => home.close());
  onEnd(async () => {
    const lights = [...home.lan.controllers, ...home.radio.controllers];
    const all = lights.flatMap((light) => [light, ...light.members.values()]);
    for (const { name, misunderstood } of all) {
      if (misunderstood.length > 0) throw new Error(`${name} didn't understand: ${misunderstood}`);
    }
  });
  const lights = await options.lights?.(home, dataFolder);
  const storePhone = async (folder: string, hasLights = true) => {
    const preferences = JSON.stringify(options.preferences ?? settledPhone);
    await mkdir(folder, { recursive: true });
    await writeFile(join(folder, 'preferences.json'), preferences);
    if (lights && hasLights) await storeLights(folder, lights, options.groups);
  };
  await storePhone(dataFolder);
  let host = await start(0);
  onEnd(() => host.close());

  function start(port: number, build = built.build): Promise<RunningHost> {
    return startHost({
      dataFolder,
      appVersion: '1.0.0',
      surroundings: home,
      page: servedFiles(built.folder),
      build,
      address: '127.0.0.1',
      port,
    });
  }

  const takePhone = async () => {
    const phone = await openPhone(browser, options);
    const errors: Error[] = [];
    phone.on('weberror', (webError) => errors.push(webError.error()));
    onEnd(async () => {
      await phone.close();
      if (errors.length > 0) throw new AggregateError(errors, 'Nobody caught this in the page');
    });
    return phone;
  };
  const context = await takePhone();
  const started = (page: Page) =>
    page.locator('#launch:not(.leaving)').waitFor({ state: 'detached' });
  let isAllKept = () => true;
  context.once('page', (first) => {
    isAllKept = followWrites(first);
  });
  const open = async (phone = context) => {
    const page = await phone.newPage();
    await page.goto(host.url);
    await started(page);
    return page;
  };
  const page = await open();
  return {
    page,
    home,
    dataFolder,
    stopHost: () => host.close(),
    startHost: async (build) => {
      host = await start(host.port, build);
    },
    openSecondPage: () => open(),
    openOtherPhone: async (has) => {
      // The next phone that is new gets what lies there.
      if (has) await storePhone(join(dataFolder, 'phones', 'earlier'), has === 'lights');
      return open(await takePhone());
    },
    reload: async () => {
      // Nobody is so quick that what was just changed isn't stored yet.
      while (!isAllKept()) await pause(10);
      await loadAgain(page);
      await started(page);
    },
    screenshot: async (name) => {
      const folder = join(tmpdir(), 'lights-screenshots');
      await mkdir(folder, { recursive: true });
      const path = join(folder, `${name}.png`);
      await page.screenshot({ path });
      return path;
    },
  };
}

/**
 * While the browser steps back, as it does whenever a page of the app is closed, it drops a wish to
 * reload, and often without a word. A second wish ends what has begun to load, so each gets more
 * time than the one before.
 */
async function loadAgain(page: Page): Promise<void> {
  const isNew = () => !('isOld' in window);
  for (let patience = 2000; ; patience *= 2) {
    try {
      // A wish may still come true when the next one is made: then it isn't the new page yet.
      await page.evaluate(() => {
        Object.assign(window, { isOld: true });
        location.reload();
      });
      await page.waitForFunction(isNew, undefined, { timeout: patience });
      await page.waitForLoadState();
      return;
    } catch (error) {
      if (patience > STEP_MS) throw error;
    }
  }
}

async function openPhone(browser: Browser, options: AppOptions): Promise<BrowserContext> {
  const context = await browser.newContext({
    viewport: options.size ?? phoneSize,
    colorScheme: options.colorScheme ?? 'light',
    hasTouch: true,
    reducedMotion: options.hasMotion ? 'no-preference' : 'reduce',
    locale: options.language ?? 'en-US',
    serviceWorkers: 'block',
  });
  context.setDefaultTimeout(STEP_MS);
  return context;
}

/*
 * Runs the real start-up against a test platform, mostly with small modules made on the spot, and
 * checks the order of steps, what happens when a part fails or hangs, and how it behaves while the
 * host is away. Each test passes its own new services, so no registration carries over. The log
 * printer writes to a shared array, which is emptied before each test.
 */
import { observable, runInAction } from 'mobx';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { testPlatform } from '../../tests/testPlatform';
import { setLogPrinter } from '../base/log';
import { pause } from '../base/waiting';
import { showWarningToast } from '../common/notice/toasts';
import type { AppModule } from '../shell/AppModule';
import { homePage, page } from '../shell/pages/page';
import { emptyRoutes } from '../shell/pages/pagesFixture';
import { route } from '../shell/pages/route';
import { PreferencesService } from '../shell/preferences';
import { Services, serviceKey } from '../shell/services';
import { modules } from './modules';
import { startUp } from './startUp';

// Vitest moves this call above the imports, so start-up gets the mock as well and its calls can be
// counted.
vi.mock('../common/notice/toasts', () => ({ showWarningToast: vi.fn() }));

const lines: string[] = [];
const home: AppModule = { name: 'home', routes: emptyRoutes(homePage) };

beforeEach(() => {
  lines.length = 0;
  setLogPrinter((line) => lines.push(line));
});

describe('startUp', () => {
  it('sets the modules up in order; a later registration and a later page hold', async () => {
    const Name = serviceKey<string>('Name');
    const order: string[] = [];
    const shared = page('/shared');
    // Two separate functions, so that comparing by identity tells whose page was loaded.
    const pageOf = { first: () => null, second: () => null };
    const module = (name: 'first' | 'second'): AppModule => ({
      name,
      routes: [route(shared, { load: async () => pageOf[name] })],
      // Gives its promise back before it registers anything, so asynchronous set-ups are covered
      // as well.
      setUp: async (services) => {
        await Promise.resolve();
        order.push(name);
        services.register(Name, () => name);
      },
    });
    const services = new Services();
    const { pages } = await startUp(testPlatform(), [module('first'), module('second')], services);
    expect(order).toEqual(['first', 'second']);
    expect(services.get(Name)).toBe('second');
    pages.open(shared);
    // The page's code loads asynchronously, so its content is not there right after opening.
    await expect.poll(() => pages.top?.content).toBe(pageOf.second);
  });

  it('asks for the code of a page only while somebody can answer', async () => {
    // Observable, so that the change of `isCutOff` below is noticed by whoever waits for the host.
    // Without `deep: false`, MobX would also convert the platform's nested plain objects.
    const platform = observable({ ...testPlatform(), isCutOff: true }, {}, { deep: false });
    const load = vi.fn(async () => () => null);
    const module = { name: 'home', routes: [route(homePage, { load })] };
    const { pages } = await startUp(platform, [module], new Services());
    pages.open(homePage);
    // That something doesn't happen can't be polled for; this leaves time for a wrong call to
    // show.
    await pause(10);
    expect(load).not.toHaveBeenCalled();
    runInAction(() => {
      platform.isCutOff = false;
    });
    await expect.poll(() => pages.top?.content).toBeDefined();
  });

  it('opens the app without the parts that fail, and says which', async () => {
    const failing: AppModule = {
      name: 'music',
      setUp: () => {
        // Thrown at once rather than as a rejected promise. Start-up calls each set-up inside a
        // `then`, which turns both into the same failure.
        throw new Error('no radio');
      },
    };
    const services = new Services();
    const { pages, failedParts } = await startUp(testPlatform(), [failing, home], services);
    expect(failedParts).toEqual(['music']);
    expect(lines.join('\n')).toMatch(/E\/startUp: music: Error: no radio/);
    pages.open(homePage);
    expect(pages.top?.route).toBeDefined();
  });

  it('does not take what it can not read for nothing', async () => {
    const preferences = { load: async () => Promise.reject(new Error('host gone')), set: vi.fn() };
    const platform = testPlatform({ preferences });
    // Preferences are loaded outside the guarded steps, so this error ends the whole start instead
    // of landing in `failedParts`.
    await expect(startUp(platform, modules, new Services())).rejects.toThrow('host gone');
    expect(preferences.set).not.toHaveBeenCalled();
  });

  it('tells of a setting that is not kept, unless it waits for the host', async () => {
    const set = () => Promise.reject(new Error('no space left'));
    const platform = { ...testPlatform({ preferences: { load: async () => ({}), set } }) };
    const services = new Services();
    await startUp(platform, [], services);
    const preferences = services.get(PreferencesService);
    await expect(preferences.set('speed', 1)).rejects.toThrow('no space left');
    expect(showWarningToast).toHaveBeenCalledOnce();
    // Changes the very object that start-up was given. The flag is read when a write fails, not at
    // the start, so the second failure falls under the new value.
    Object.assign(platform, { isCutOff: true });
    await expect(preferences.set('speed', 2)).rejects.toThrow();
    // Still the one call from before: the second write was rejected too, but without a toast.
    expect(showWarningToast).toHaveBeenCalledOnce();
  });

  it('goes on when a part takes for ever', async () => {
    // Has to come before the start, so that the 8000 ms limit of a step is set on the fake clock
    // and passes without real waiting.
    vi.useFakeTimers();
    const endless: AppModule = { name: 'cloud', setUp: () => new Promise(() => undefined) };
    const started = startUp(testPlatform(), [endless, home], new Services());
    await vi.runAllTimersAsync();
    vi.useRealTimers();
    expect((await started).failedParts).toEqual(['cloud']);
  });
});

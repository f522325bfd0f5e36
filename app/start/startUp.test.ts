import { observable, runInAction } from 'mobx';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { testPlatform } from '../../tests/testPlatform';
import { pause } from '../base/waiting';
import type { AppModule } from '../shell/AppModule';
import { setLogPrinter } from '../shell/log';
import { homePage, page } from '../shell/pages/page';
import { emptyRoutes } from '../shell/pages/pagesFixture';
import { route } from '../shell/pages/route';
import { Services, serviceKey } from '../shell/services';
import { modules } from './modules';
import { startUp } from './startUp';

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
    const pageOf = { first: () => null, second: () => null };
    const module = (name: 'first' | 'second'): AppModule => ({
      name,
      routes: [route(shared, { load: async () => pageOf[name] })],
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
    await expect.poll(() => pages.top?.content).toBe(pageOf.second);
  });

  it('asks for the code of a page only while somebody can answer', async () => {
    const platform = observable({ ...testPlatform(), isCutOff: true }, {}, { deep: false });
    const load = vi.fn(async () => () => null);
    const module = { name: 'home', routes: [route(homePage, { load })] };
    const { pages } = await startUp(platform, [module], new Services());
    pages.open(homePage);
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
    await expect(startUp(platform, modules, new Services())).rejects.toThrow('host gone');
    expect(preferences.set).not.toHaveBeenCalled();
  });

  it('goes on when a part takes for ever', async () => {
    vi.useFakeTimers();
    const endless: AppModule = { name: 'cloud', setUp: () => new Promise(() => undefined) };
    const started = startUp(testPlatform(), [endless, home], new Services());
    await vi.runAllTimersAsync();
    vi.useRealTimers();
    expect((await started).failedParts).toEqual(['cloud']);
  });
});

/*
 * Runs an `AppModel` against a host whose connection the test can break, with a mock in place of
 * the reload. The tests cover when a lost host leads to a new start, when a slow start counts as
 * stuck, and which host problems are told. `start` sets up each case, and its `breakOff` takes the
 * connection away and brings it back.
 */
import { autorun, observable, runInAction } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import { testPlatform } from '../../tests/testPlatform';
import type { HostConnection } from '../platform/host/connectToHost';
import type { HostState } from '../platform/host/HostLink';
import type { Platform } from '../platform/Platform';
import { closeOnBack } from '../shell/pages/closeOnBack';
import { homePage, page } from '../shell/pages/page';
import { emptyRoutes } from '../shell/pages/pagesFixture';
import { route } from '../shell/pages/route';
import { services } from '../shell/services';
import { storeModule } from '../store/storeModule';
import { AppModel } from './AppModel';

const namePage = page('name');
const lostPage = page('lost');
const lightPage = page('/tarnel');
/**
 * A page whose code can't be had: with it on top, the app doesn't count as in use.
 */
const load = () => Promise.reject(new Error('The host has gone'));
const routes = [...emptyRoutes(homePage, namePage, lightPage), route(lostPage, { load })];
const modules = [storeModule, { name: 'home', routes }];

/**
 * `started` goes back inside an object, so that awaiting `start` doesn't wait for the app as well.
 * Some tests need an app whose start never ends.
 */
async function start(platform: Platform, problems: readonly string[] = []) {
  const link = observable({ state: 'connected' as HostState });
  const host = { link, ready: Promise.resolve({ platform, problems }) };
  const reload = vi.fn();
  const app = new AppModel(host as unknown as HostConnection, reload);
  // Away and back are two separate actions. In a single one, MobX would show the model only the
  // final `connected`, and it would never learn of the loss.
  const breakOff = (whileAway = () => {}) => {
    runInAction(() => {
      link.state = 'reconnecting';
    });
    whileAway();
    expect(reload).not.toHaveBeenCalled();
    runInAction(() => {
      link.state = 'connected';
    });
  };
  return { app, reload, breakOff, started: app.start(modules, services) };
}

test('a start that loses its host begins anew; a running app goes on', async () => {
  // A database that never opens holds the start before the point where `AppModel` stops watching
  // for a lost host.
  const open = vi.fn(() => new Promise<never>(() => undefined));
  const broken = await start(testPlatform({ databases: { open } }));
  await expect.poll(() => open).toHaveBeenCalled();
  broken.breakOff();
  expect(broken.reload).toHaveBeenCalledOnce();

  const running = await start(testPlatform());
  await running.started;
  running.breakOff();
  expect(running.reload).not.toHaveBeenCalled();
});

// The preferences never load, so the start neither ends nor fails. After 5 seconds it is late, but
// being late alone isn't being stuck: `isStuck` turns true only while the state is `reconnecting`,
// hence false, true, false.
test('a start that takes long is only said to fail while the host is away', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const load = () => new Promise<never>(() => undefined);
  const { app, breakOff } = await start(testPlatform({ preferences: { load, set: load } }));
  await vi.advanceTimersByTimeAsync(60_000);
  expect(app.isStuck).toBe(false);
  const seen: boolean[] = [];
  const stop = autorun(() => seen.push(app.isStuck));
  breakOff();
  stop();
  expect(seen).toEqual([false, true, false]);
});

test('an app that misses code begins anew once that disturbs nobody', async () => {
  const { app, reload, breakOff, started } = await start(testPlatform());
  await started;
  app.pages?.open(namePage);
  app.missCode();
  breakOff();
  expect(reload).not.toHaveBeenCalled();
  // The model remembers that the host was gone. The reload held back by the named page therefore
  // comes without a second loss, as soon as the page on top has failed to load.
  app.pages?.open(lostPage);
  await expect.poll(() => reload).toHaveBeenCalledOnce();

  reload.mockClear();
  app.pages?.popToHome();
  app.pages?.open(namePage);
  // Each watch ends with the reload it causes, so every round has to report missing code again.
  app.missCode();
  // An open sheet counts as use whatever page is below. `lacksPart` alone would allow the reload,
  // which now waits until the sheet is closed.
  const closeSheet = closeOnBack(() => undefined);
  breakOff();
  runInAction(() => Object.assign(app.pages?.top ?? {}, { lacksPart: true }));
  expect(reload).not.toHaveBeenCalled();
  closeSheet();
  expect(reload).toHaveBeenCalledOnce();

  // Neither the home page nor the page of a light directly above it counts as in use, since a new
  // start leads back to both.
  for (const comesBackTo of [homePage, lightPage]) {
    reload.mockClear();
    app.pages?.popToHome();
    if (comesBackTo !== homePage) app.pages?.open(comesBackTo);
    app.missCode();
    breakOff();
    expect(reload).toHaveBeenCalledOnce();
  }

  reload.mockClear();
  const late = await start(testPlatform());
  await late.started;
  // Here the watch begins while the host is already away. It takes that state as the loss, so the
  // return alone brings the reload.
  late.breakOff(() => late.app.missCode());
  expect(late.reload).toHaveBeenCalledOnce();
});

test('what went wrong in the host is told once, and again when it comes back', async () => {
  const platform = testPlatform();
  const told = [];
  // Each start compares its problems with those stored by the one before, then stores its own.
  // After `a`, only `b` is new in the second. The empty third start clears the list, so `a` is
  // told again in the fourth.
  for (const problems of [['a'], ['a', 'b'], [], ['a']]) {
    const { app, started } = await start(platform, problems);
    await started;
    told.push(app.hostProblems);
  }
  expect(told).toEqual([['a'], ['b'], [], ['a']]);
});

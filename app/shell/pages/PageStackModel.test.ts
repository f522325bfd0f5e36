/*
 * Drives `PageStackModel` without drawing anything: pages are opened, replaced and closed through
 * its methods, and the tests look at the remaining paths, the promises given to openers and the
 * recorded events. Opening and closing change the stack at once, so paths can be compared right
 * after a call, while routes, contents, results and the answer to a question about leaving arrive
 * later and are awaited or polled. The closers behind `closeOnBack` are shared by all stacks, so a
 * test that registers one has to release it, or it would count in the depth of the next.
 */
import { autorun } from 'mobx';
import { describe, expect, it, vi } from 'vitest';
import { usage } from '../usage';
import { closeOnBack } from './closeOnBack';
import type { OpenPage } from './OpenPage';
import { PageStackModel } from './PageStackModel';
import { homePage, page } from './page';
import { emptyRoutes } from './pagesFixture';
import { route } from './route';

const list = page('/list');
const item = page<{ device?: object }, string>('/item');
const signIn = page('/auth/signIn');
/**
 * Home comes first: `routes.slice(0, 1)` below relies on that to know home alone.
 */
const routes = emptyRoutes(homePage, list, item, signIn);

function openHome() {
  const stack = new PageStackModel(routes);
  stack.open(homePage);
  return stack;
}

const paths = (stack: PageStackModel) => stack.pages.map(({ path }) => path);

describe('PageStackModel', () => {
  it('hands the result of a page to its opener, and live arguments to the page', async () => {
    const stack = openHome();
    const device = { name: 'Shelf' };
    const result = stack.open(item, { device });
    expect(stack.top?.properties).toHaveProperty('device', device);
    (stack.top as OpenPage<string> | undefined)?.close('renamed');
    expect(await result).toBe('renamed');
    expect(paths(stack)).toEqual(['/home']);
  });

  it('tells those who show the way to a page once it is there', async () => {
    const load = async () => emptyRoutes(item);
    const stack = new PageStackModel(emptyRoutes(homePage), load);
    const seen: boolean[] = [];
    // `has` reads an observable map, so this runs again when the fetched routes are merged, not
    // when the page opens.
    const stop = autorun(() => seen.push(stack.has(item)));
    stack.open(item);
    await expect.poll(() => seen).toEqual([false, true]);
    stop();
  });

  it('releases what a page holds before its opener goes on', async () => {
    const stack = openHome();
    const events: string[] = [];
    // A `then` callback waits for the running code to finish; the lifetime has to be released by
    // then.
    const result = stack.open(item).then(() => events.push('opener'));
    stack.top?.lifetime.add(() => events.push('released'));
    stack.pop();
    await result;
    expect(events).toEqual(['released', 'opener']);
  });

  it('tells everyone who waits when several pages close at once', async () => {
    const stack = openHome();
    const results = [stack.open(list), stack.open(item)];
    // Closes `/list` at index 1 and takes `/item` above it along. Both are ended with `undefined`,
    // so neither opener waits forever.
    stack.popToHome();
    expect(await Promise.all(results)).toEqual([undefined, undefined]);
    expect(paths(stack)).toEqual(['/home']);
  });

  it('shows pages that many lights share in the look of the light that they are opened from', () => {
    const load = async () => () => null;
    const charcoal = route(list, { load, theme: 'charcoal', scheme: 'dark' });
    const bright = route(signIn, { load, followsPhone: true });
    const stack = new PageStackModel([...routes, charcoal, bright]);
    for (const each of [homePage, list, item, signIn, item]) stack.open(each);
    // `/item` is there twice: over `/list` it is dark, over `/auth/signIn` light. The look comes
    // from the page right below, not from the path.
    expect(stack.pages.map(({ theme, scheme }) => [theme, scheme])).toEqual([
      [undefined, 'light'],
      ['charcoal', 'dark'],
      ['charcoal', 'dark'],
      ['charcoal', 'light'],
      ['charcoal', 'light'],
    ]);
  });

  it('fetches the rest of a page once it is shown, and goes on without', async () => {
    vi.useFakeTimers();
    const loadRest = vi.fn(() => Promise.reject(new Error('no answer')));
    const stack = new PageStackModel([route(homePage, { load: async () => () => null, loadRest })]);
    stack.open(homePage);
    // Lets `load` settle, while `loadRest` needs later timers. Its rejection must leave
    // `loadFailed` false, as the page itself is already there.
    await vi.advanceTimersByTimeAsync(0);
    expect(stack.top?.content).toBeDefined();
    expect(loadRest).not.toHaveBeenCalled();
    await vi.runAllTimersAsync();
    vi.useRealTimers();
    expect(loadRest).toHaveBeenCalledOnce();
    expect(stack.top?.loadFailed).toBe(false);
  });

  it('opens a page before its route is there, and fetches the routes once', async () => {
    const loadMore = vi.fn(async () => emptyRoutes(item));
    const stack = new PageStackModel(routes.slice(0, 1), loadMore);
    stack.open(homePage);
    await expect.poll(() => stack.top?.content).toBeDefined();
    expect(loadMore).not.toHaveBeenCalled();
    // Neither page has a route yet. Both wait for the one promise in `#more`, which brings `/item`
    // but not `/list`, so that one ends up missing.
    stack.open(item);
    stack.open(list);
    expect(paths(stack)).toEqual(['/home', '/item', '/list']);
    expect(stack.top?.isReady).toBe(false);
    await expect.poll(() => stack.top?.isMissing).toBe(true);
    stack.pop();
    expect(stack.top?.content).toBeDefined();
    expect(loadMore).toHaveBeenCalledOnce();
  });

  it('says so when the routes can not be had', async () => {
    const stack = new PageStackModel(routes.slice(0, 1), () => Promise.reject(new Error('away')));
    stack.open(homePage);
    stack.open(item);
    // A fetch that failed counts as failed, not as missing: nobody knows whether the route exists.
    await expect.poll(() => stack.top?.loadFailed).toBe(true);
  });

  it('keeps the first page, whatever is asked', () => {
    const stack = openHome();
    stack.pop();
    stack.back();
    // No path fails the test, so `findLastIndex` gives -1 and `Math.max(0, -1) + 1` is 1, where
    // there is no page.
    stack.popWhile(() => true);
    expect(paths(stack)).toEqual(['/home']);
  });

  it('brings up the home page when it is not there to return to', () => {
    const stack = new PageStackModel(routes);
    stack.open(signIn);
    stack.open(item);
    // Without a home page, `popWhile` closes `/item` at index 1 and leaves the first page, which
    // `replace` then exchanges: it doesn't go through `#close`, which refuses index 0.
    stack.popToHome();
    expect(paths(stack)).toEqual(['/home']);
  });

  it('puts a page in the place of another', async () => {
    const stack = openHome();
    const replaced = stack.open(list);
    stack.replace(item);
    expect(await replaced).toBeUndefined();
    expect(paths(stack)).toEqual(['/home', '/item']);
  });
});

// An expected error that doesn't occur is itself an error to the type checker, so loosening these
// types shows up there.
it('takes only what a page needs, and hands back only what it gives', () => {
  const rename = page<{ name: string }, boolean>('/rename');
  const stack = openHome();
  const shown = () => stack.top as OpenPage<boolean> | undefined;
  void stack.open(rename, { name: 'Shelf' });
  shown()?.close(true);
  // The type checker is the test: it has to refuse each of these.
  // @ts-expect-error a property is missing
  void stack.open(rename);
  // @ts-expect-error it has another type
  stack.replace(rename, { name: 5 });
  // @ts-expect-error the page knows no such property
  void stack.open(list, { name: 'Shelf' });
  // @ts-expect-error its opener is told something else
  const name: Promise<string | undefined> = stack.open(rename, { name: 'Shelf' });
  // @ts-expect-error it may hand back something else
  shown()?.close('Shelf');
  // @ts-expect-error who hasn't named the page hands nothing back
  stack.top?.close(true);
  // @ts-expect-error the component needs what the page isn't opened with
  const wrong = route(rename, { load: async () => (_: { size: number }) => null });
  // The refused lines run all the same, since types don't exist at run time.
  expect([name, wrong.path]).toEqual([expect.any(Promise), '/rename']);
});

it('tells the usage log how long each page was shown, and from where it was opened', () => {
  const events: unknown[] = [];
  const stack = openHome();
  usage.startTracking({ track: ({ name, parameters }) => events.push({ name, ...parameters }) });
  events.length = 0;
  stack.open(item);
  stack.replace(list);
  stack.pop();
  const [pushed, replaced, popped] = events as { sessionId: string }[];
  expect(pushed).toMatchObject({
    name: 'page-push',
    routeName: '/item',
    relatedRouteName: '/home',
  });
  expect(replaced).toMatchObject({ name: 'page-replace', relatedRouteName: '/item' });
  expect(popped).toMatchObject({ name: 'page-pop', routeName: '/list', relatedRouteName: '/home' });
  // Both are about the same `/list` page, while `pushed` is about `/item`.
  expect(popped?.sessionId).toBe(replaced?.sessionId);
  expect(popped?.sessionId).not.toBe(pushed?.sessionId);

  stack.open(item);
  stack.open(list);
  events.length = 0;
  // Pages are recorded from the top down, each with the one below it, which for the last is the
  // page that stays.
  stack.popToHome();
  expect(events).toMatchObject([
    { routeName: '/list', relatedRouteName: '/item' },
    { routeName: '/item', relatedRouteName: '/home' },
  ]);
});

it('takes the sheets of a page along that closes by itself', () => {
  const stack = openHome();
  stack.open(item);
  // Runs only after `release` is set. `#close` goes through a reversed copy, so a closer can take
  // itself off the list meanwhile.
  const closeSheet = vi.fn(() => release());
  const release = closeOnBack(closeSheet);
  stack.pop();
  expect(closeSheet).toHaveBeenCalledOnce();
  expect(stack.depth).toBe(0);
});

describe('leaving by "back"', () => {
  it('closes an open dialog first, then asks the page', async () => {
    const stack = openHome();
    stack.open(item);
    const mayLeave = vi.fn(() => false);
    stack.top?.onLeave(mayLeave);
    const close = closeOnBack(() => close());
    // One page above home and one dialog.
    expect(stack.depth).toBe(2);

    stack.back();
    expect(stack.depth).toBe(1);
    expect(mayLeave).not.toHaveBeenCalled();
    stack.back();
    await expect.poll(() => mayLeave.mock.calls).not.toEqual([]);
    expect(stack.currentPath).toBe('/item');

    mayLeave.mockReturnValue(true);
    // Gives the refused question time to end; while one is open, `back` doesn't ask another.
    await Promise.resolve();
    stack.back();
    await expect.poll(() => stack.currentPath).toBe('/home');
  });

  it('asks only once while the user makes up their mind', async () => {
    const stack = openHome();
    stack.open(item);
    // Holds the answers back, so the second `back` meets a question that is still open.
    const questions: ((answer: boolean) => void)[] = [];
    stack.top?.onLeave(() => new Promise<boolean>((resolve) => questions.push(resolve)));
    stack.back();
    stack.back();
    expect(questions).toHaveLength(1);
    questions[0]?.(true);
    await expect.poll(() => stack.currentPath).toBe('/home');
  });
});

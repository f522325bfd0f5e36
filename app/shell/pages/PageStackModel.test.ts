import { describe, expect, it, vi } from 'vitest';
import type { PageRoute } from '../Navigator';
import { usage } from '../usage';
import { closeOnBack } from './closeOnBack';
import { PageStackModel } from './PageStackModel';

const page: PageRoute = { load: async () => () => null };
const routes = { '/home': page, '/list': page, '/item': page, '/auth/signIn': page };

function openHome() {
  const stack = new PageStackModel(routes);
  stack.push('/home');
  return stack;
}

const paths = (stack: PageStackModel) => stack.pages.map(({ path }) => path);

describe('PageStackModel', () => {
  it('hands the result of a page to its opener, and live arguments to the page', async () => {
    const stack = openHome();
    const device = { name: 'Shelf' };
    const result = stack.push<string>('/item', { device });
    expect(stack.top?.args.device).toBe(device);
    stack.pop('renamed');
    expect(await result).toBe('renamed');
    expect(paths(stack)).toEqual(['/home']);
  });

  it('releases what a page holds before its opener goes on', async () => {
    const stack = openHome();
    const events: string[] = [];
    const result = stack.push('/item').then(() => events.push('opener'));
    stack.top?.lifetime.add(() => events.push('released'));
    stack.pop();
    await result;
    expect(events).toEqual(['released', 'opener']);
  });

  it('tells everyone who waits when several pages close at once', async () => {
    const stack = openHome();
    const list = stack.push('/list');
    const item = stack.push('/item');
    stack.popToHome();
    expect(await Promise.all([list, item])).toEqual([undefined, undefined]);
    expect(paths(stack)).toEqual(['/home']);
  });

  it('fetches the rest of a page once it is shown, and goes on without', async () => {
    vi.useFakeTimers();
    const loadRest = vi.fn(() => Promise.reject(new Error('no answer')));
    const stack = new PageStackModel({ '/home': { ...page, loadRest } });
    stack.push('/home');
    await vi.advanceTimersByTimeAsync(0);
    expect(stack.top?.content).toBeDefined();
    expect(loadRest).not.toHaveBeenCalled();
    await vi.runAllTimersAsync();
    vi.useRealTimers();
    expect(loadRest).toHaveBeenCalledOnce();
    expect(stack.top?.loadFailed).toBe(false);
  });

  it('keeps the first page, whatever is asked', () => {
    const stack = openHome();
    stack.pop();
    stack.back();
    stack.popWhile(() => true);
    expect(paths(stack)).toEqual(['/home']);
  });

  it('brings up the home page when it is not there to return to', () => {
    const stack = new PageStackModel(routes);
    stack.push('/auth/signIn');
    stack.push('/item');
    stack.popToHome();
    expect(paths(stack)).toEqual(['/home']);
  });

  it('puts a page in the place of another', async () => {
    const stack = openHome();
    const replaced = stack.push('/list');
    stack.replace('/item');
    expect(await replaced).toBeUndefined();
    expect(paths(stack)).toEqual(['/home', '/item']);
  });
});

it('tells the usage log how long each page was shown, and from where it was opened', () => {
  const events: unknown[] = [];
  const stack = openHome();
  usage.startTracking({ track: ({ name, parameters }) => events.push({ name, ...parameters }) });
  events.length = 0;
  stack.push('/item');
  stack.replace('/list');
  stack.pop();
  const [pushed, replaced, popped] = events as { sessionId: string }[];
  expect(pushed).toMatchObject({
    name: 'page-push',
    routeName: '/item',
    relatedRouteName: '/home',
  });
  expect(replaced).toMatchObject({ name: 'page-replace', relatedRouteName: '/item' });
  expect(popped).toMatchObject({ name: 'page-pop', routeName: '/list', relatedRouteName: '/home' });
  expect(popped?.sessionId).toBe(replaced?.sessionId);
  expect(popped?.sessionId).not.toBe(pushed?.sessionId);
});

describe('leaving by "back"', () => {
  it('closes an open dialog first, then asks the page', async () => {
    const stack = openHome();
    stack.push('/item');
    const mayLeave = vi.fn(() => false);
    stack.top?.onLeave(mayLeave);
    const close = closeOnBack(() => close());
    expect(stack.depth).toBe(2);

    stack.back();
    expect(stack.depth).toBe(1);
    expect(mayLeave).not.toHaveBeenCalled();
    stack.back();
    await vi.waitFor(() => expect(mayLeave).toHaveBeenCalled());
    expect(stack.currentPath).toBe('/item');

    mayLeave.mockReturnValue(true);
    await Promise.resolve();
    stack.back();
    await vi.waitFor(() => expect(stack.currentPath).toBe('/home'));
  });

  it('asks only once while the user makes up their mind', async () => {
    const stack = openHome();
    stack.push('/item');
    const questions: ((answer: boolean) => void)[] = [];
    stack.top?.onLeave(() => new Promise<boolean>((resolve) => questions.push(resolve)));
    stack.back();
    stack.back();
    expect(questions).toHaveLength(1);
    questions[0]?.(true);
    await vi.waitFor(() => expect(stack.currentPath).toBe('/home'));
  });
});

/*
 * Runs `PageHistory` and a real `PageStackModel` against a simulated browser history under fake
 * timers. A change of the stack's depth makes `PageHistory` push an entry or ask for a move. The
 * move lands after `moveMs` and may come back as `popstate`, which closes a page or confirms the
 * step. So the tests let timers run before they compare the open pages with `index`, the place in
 * the history.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { closeOnBack } from './closeOnBack';
import { PageHistory } from './PageHistory';
import { PageStackModel } from './PageStackModel';
import { homePage, page } from './page';
import { emptyRoutes } from './pagesFixture';

/** A browser's history: moves arrive later, and a new entry drops those ahead of it. */
class FakeHistory extends EventTarget {
  readonly entries: unknown[] = [null];
  index = 0;
  moveMs = 5;

  get length(): number {
    return this.entries.length;
  }

  get state(): unknown {
    return this.entries[this.index];
  }

  pushState(state: unknown): void {
    this.entries.splice(++this.index, Number.POSITIVE_INFINITY, structuredClone(state));
  }

  go(delta: number): void {
    setTimeout(() => {
      if (!(this.index + delta in this.entries)) return;
      const before = this.state;
      this.index += delta;
      if (this.state !== before) this.dispatchEvent(new Event('popstate'));
    }, this.moveMs);
  }

  /** A link in a web page inside the app was followed. */
  followLink(): void {
    // `++this.index` is evaluated first, so `this.index - 1` is the entry being left. Its state
    // object is shared, not cloned, so a move between the two fires no `popstate`.
    this.entries.splice(++this.index, Number.POSITIVE_INFINITY, this.entries[this.index - 1]);
  }
}

const item = page<{ device?: object }>('/item');

function openApp(history = new FakeHistory()) {
  const stack = new PageStackModel(emptyRoutes(homePage, item));
  stack.open(homePage);
  new PageHistory(stack, history).start(history as unknown as Window);
  return { stack, history };
}

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
});

describe('the browser’s back button', () => {
  it('closes one page after the other', async () => {
    const { stack, history } = openApp();
    stack.open(item);
    stack.open(item);
    history.go(-1);
    await vi.runAllTimersAsync();
    expect(stack.pages).toHaveLength(2);
    history.go(-1);
    await vi.runAllTimersAsync();
    expect(stack.pages).toHaveLength(1);
  });

  it('stays where it is when the page refuses', async () => {
    const { stack, history } = openApp();
    stack.open(item);
    stack.top?.onLeave(() => false);
    // The step to entry 0 arrives, but the depth is still 1, so `PageHistory` goes forward to
    // entry 1 again.
    history.go(-1);
    await vi.runAllTimersAsync();
    expect(stack.pages).toHaveLength(2);
    expect(history.index).toBe(1);
  });

  it('leaves the app from the home page, however its other pages were closed', async () => {
    const { stack, history } = openApp();
    stack.open(item);
    stack.open(item);
    stack.popToHome();
    await vi.runAllTimersAsync();
    expect(history.index).toBe(0);
    // Steps 1 and 2 are still known from before, so this moves forward to entry 1 and pushes
    // nothing.
    stack.open(item);
    stack.pop();
    stack.open(item);
    await vi.runAllTimersAsync();
    expect(history.index).toBe(1);
  });

  it('closes nothing more when a closed page takes long to leave the history', async () => {
    const { stack, history } = openApp();
    history.moveMs = 900;
    stack.open(item);
    stack.open(item);
    // The 3 entries are the 1 foreign and 2 of ours that are known, so the wait is up to 5000 ms.
    // Asking again after 250 ms would go back twice, to entry 0.
    stack.pop();
    await vi.runAllTimersAsync();
    expect(stack.pages).toHaveLength(2);
    expect(history.index).toBe(1);
  });

  it('closes the new page when that has taken the place of a dialog', async () => {
    const { stack, history } = openApp();
    const close = closeOnBack(() => undefined);
    history.moveMs = 900;
    close();
    await Promise.resolve();
    // Opens before the delayed step back has run, so the page takes over entry 1 and no move is
    // under way when the user goes back.
    stack.open(item);
    await vi.advanceTimersByTimeAsync(100);
    history.go(-1);
    await vi.runAllTimersAsync();
    expect(stack.pages).toHaveLength(1);
    expect(history.index).toBe(0);
  });

  it('leads past the web pages that were shown inside the app', async () => {
    const { stack, history } = openApp();
    stack.open(item);
    history.followLink();
    history.followLink();
    // Four entries are more than the 1 + 1 known, so each silent step is followed up after 250 ms:
    // from 3 to 2, 1 and 0 in about 505 ms.
    stack.pop();
    await vi.advanceTimersByTimeAsync(1000);
    expect(history.index).toBe(0);
  });
});

it('goes back to the first entry when the page was loaded again', async () => {
  const history = new FakeHistory();
  const { stack } = openApp(history);
  stack.open(item, { device: { secret: 'token' } });
  stack.open(item);
  expect(JSON.stringify(history.entries)).not.toContain('token');

  // The current entry says step 2 and the new stack's depth is 0, so the first move asked for is
  // -2.
  const reloaded = openApp(history);
  await vi.runAllTimersAsync();
  expect(history.index).toBe(0);
  expect(reloaded.stack.pages).toHaveLength(1);
});

// @vitest-environment happy-dom
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { beforeEach, expect, it, vi } from 'vitest';
import { PageStack } from './PageStack';
import { PageStackModel } from './PageStackModel';
import { homePage, page } from './page';
import { route } from './route';
import { useModel } from './useModel';

// React looks for this global and warns about `act` without it.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const released = vi.fn();
const Item = ({ name }: { name: string }) => {
  const model = useModel((lifetime) => {
    lifetime.add(released);
    return { text: `Item ${name}` };
  });
  return <h1>{model.text}</h1>;
};
/**
 * Throws while it is drawn, after `load` has succeeded, so an error boundary has to catch it.
 */
const Broken = () => {
  throw new Error('no picture');
};
/**
 * Shared by the tests: the focus test leaves it empty, so a later test that needs these buttons
 * has to fill it again.
 */
const left = observable.array(['Shelf', 'Stairs', 'Porch']);
const Steps = observer(() => (
  <>
    <h1>Lights</h1>
    <main>
      {left.length === 0 ? (
        <h2>No lights</h2>
      ) : (
        left.map((name) => (
          <p key={name}>
            <button type="button">{name}</button>
          </p>
        ))
      )}
    </main>
  </>
));
const steps = page('/steps');
const item = page<{ name: string }>('/item');
const broken = page('/broken');
const lost = page('/lost');
const stack = new PageStackModel([
  route(homePage, { load: async () => () => <button type="button">Open</button> }),
  route(item, { load: async () => Item }),
  route(steps, { load: async () => Steps }),
  route(broken, { load: async () => Broken }),
  route(lost, { load: async () => Promise.reject(new Error('no connection')) }),
]);

// Vitest runs the returned function after the test. The stack itself lives on, so another home
// page is added each time: the second test starts with two, and compares just the last two paths.
beforeEach(async () => {
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  await act(async () => {
    void stack.open(homePage);
    root.render(<PageStack model={stack} problemPage={({ problem }) => <h1>{problem}</h1>} />);
  });
  return () => act(() => root.unmount());
});

it('moves the focus to a new page and back, and lets only the top page be used', async () => {
  const button = document.querySelector('button');
  button?.focus();
  await act(async () => void stack.open(item, { name: 'Shelf' }));
  expect(document.activeElement?.textContent).toBe('Item Shelf');
  expect(button?.closest('[inert]')).not.toBeNull();

  await act(async () => stack.pop());
  expect(released).toHaveBeenCalledOnce();
  expect(button?.closest('[inert]')).toBeNull();
  expect(document.querySelector('h1')).toBeNull();
  // The home page stayed mounted below, so the very same button can have the focus back.
  expect(document.activeElement).toBe(button);
});

it('keeps a page in sight until the next one has moved over it from the home page', async () => {
  const before = () => document.querySelector('[data-path="/item"]');
  await act(async () => void stack.open(item, { name: 'Shelf' }));
  // Both calls share one task, before the zero-delay timer in `#awaitNext` runs. So the closed
  // page gets `exit` 'behind', and `PageStack` draws it just below the new one.
  act(() => {
    stack.popToHome();
    void stack.open(steps);
  });
  expect(stack.pages.slice(-2).map(({ path }) => path)).toEqual(['/home', '/steps']);
  expect(before()?.nextElementSibling?.getAttribute('data-path')).toBe('/steps');
  await act(() => vi.waitFor(() => expect(before()).toBeNull()));
  await act(async () => stack.pop());
});

it('goes on near what had the focus and is gone', async () => {
  await act(async () => void stack.open(steps));
  const focused = async (name: string, shown: readonly string[]) => {
    const buttons = [...document.querySelectorAll('button')];
    buttons.find(({ textContent }) => textContent === name)?.focus();
    await act(async () => runInAction(() => left.replace([...shown])));
    return document.activeElement?.textContent;
  };
  // Shelf was first, so the focus goes on to the next button; Porch was last, so it goes back to
  // the one before.
  expect(await focused('Shelf', ['Stairs', 'Porch'])).toBe('Stairs');
  expect(await focused('Porch', ['Stairs'])).toBe('Stairs');
  // Something was asked, and has gone without giving the focus back.
  (document.activeElement as HTMLElement).blur();
  // An empty element that comes and goes outside the page's own root plays the part of the
  // question.
  await act(async () => document.body.appendChild(document.createElement('div')).remove());
  expect(document.activeElement?.textContent).toBe('Stairs');
  // With no button left, the `h2` inside `main` gets the focus, not the page's `h1`.
  expect(await focused('Stairs', [])).toBe('No lights');
  await act(async () => stack.pop());
});

// Three ways to have nothing: an error while drawing, a `load` that rejects, and a path without a
// route, for which the default `loadMore` brings none either.
it.each([
  [broken, 'broken'],
  [lost, 'notLoaded'],
  [page('/unknown'), 'missing'],
])('says so when $path has nothing to show', async (path, problem) => {
  // React reports an error that a boundary has caught to `console.error`.
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  await act(async () => void stack.open(path));
  expect(document.querySelector('h1')?.textContent).toBe(problem);
  await act(async () => stack.pop());
});

// @vitest-environment happy-dom
import { act, lazy } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { LightIcon } from '../../common/icon/icons';
import type { HomeTab } from '../../shell/HomeEntries';
import { HomeTabs } from './HomeTabs';

// React's act() expects this flag, and warns without it.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const tab = (key: string, view: HomeTab['view']): HomeTab => ({
  key,
  label: key === 'me' ? 'me' : 'deviceList',
  icon: LightIcon,
  view,
});

/**
 * choose() renders into the same root again, so HomeTabs keeps its state from one choice to the
 * next, as it does in the app.
 */
async function show(tabs: readonly HomeTab[], selected: string) {
  const place = document.createElement('div');
  const root = createRoot(place);
  const onSelect = vi.fn();
  const choose = (key: string) =>
    act(async () =>
      root.render(<HomeTabs tabs={tabs} selected={key} onSelect={onSelect} isFixed={false} />),
    );
  await choose(selected);
  return { place, choose, onSelect, buttons: () => [...place.querySelectorAll('nav button')] };
}

test('a single place needs no bar; another one brings it, and its code comes when it is opened', async () => {
  const lights = tab('lights', () => <input aria-label="lights" />);
  // The bar is drawn only for more than one tab.
  expect((await show([lights], 'lights')).buttons()).toEqual([]);

  // lazy() calls this when the view is first rendered, so the calls tell whether the tab's content
  // was drawn.
  const fetchMe = vi.fn(async () => ({ default: () => <p>Who I am</p> }));
  const { place, choose, onSelect, buttons } = await show(
    [lights, tab('me', lazy(fetchMe))],
    'lights',
  );
  expect(buttons().map(({ textContent }) => textContent)).toEqual(['Devices', 'Me']);
  expect(fetchMe).not.toHaveBeenCalled();
  // onSelect is a mock, so the click only reports the key. The tab changes when choose() passes a
  // new one.
  act(() => (buttons()[1] as HTMLElement).click());
  expect(onSelect).toHaveBeenCalledWith('me');

  // Finding the very same element after going to the other tab and back proves that the first was
  // never unmounted, so what was typed there would still be in it.
  const field = place.querySelector('input');
  await choose('me');
  expect(place.textContent).toContain('Who I am');
  await choose('lights');
  expect(place.querySelector('input')).toBe(field);
});

test('a place that breaks leaves the others as they are', async () => {
  // React also reports errors that a boundary catches to the console, which would clutter the
  // test's output.
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const broken = lazy(async (): Promise<{ default: HomeTab['view'] }> => {
    throw new Error('No answer');
  });
  const { place } = await show([tab('lights', () => <p>My lights</p>), tab('me', broken)], 'me');
  expect(place.querySelector('[role=alert]')).not.toBeNull();
  // The bar lies outside the boundary around each view, so both buttons are still there to leave
  // the broken tab.
  expect(place.querySelectorAll('nav button')).toHaveLength(2);
});

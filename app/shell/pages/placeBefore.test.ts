// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { keepPlace } from './placeBefore';

test('the next start hears where people were, also after one that was broken off', () => {
  sessionStorage.setItem('place', '/tarnel');
  const placeAfter = () => {
    dispatchEvent(new Event('pagehide'));
    return sessionStorage.getItem('place');
  };
  // Nothing listens for `pagehide` before `keepPlace`, so the old entry stays.
  expect(placeAfter()).toBe('/tarnel');
  const pages = [{ path: '/' }];
  keepPlace({ pages } as never, ({ path }) => path);
  expect(sessionStorage.getItem('place')).toBeNull();
  // With the first page alone there is no `pages[1]`, which stores an empty text.
  expect(placeAfter()).toBe('');
  // The listener reads `pages` when the event comes, so a later push counts.
  pages.push({ path: '/tarnel' });
  expect(placeAfter()).toBe('/tarnel');
});

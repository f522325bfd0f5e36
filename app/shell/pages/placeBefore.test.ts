// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { keepPlace } from './placeBefore';

test('only who has been at home for a while is taken to stay there', () => {
  const pages = [{ path: '/' }];
  keepPlace({ pages } as never);
  const placeAfter = (ms: number) => {
    vi.spyOn(performance, 'now').mockReturnValue(ms);
    dispatchEvent(new Event('pagehide'));
    return sessionStorage.getItem('place');
  };
  expect(placeAfter(800)).toBeNull();
  expect(placeAfter(60_000)).toBe('');
  pages.push({ path: '/tarnel' });
  expect(placeAfter(800)).toBe('/tarnel');
});

// @vitest-environment happy-dom
import { act, lazy, Suspense } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import type { Lifetime } from '../Lifetime';
import { useModel } from './useModel';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const made: Lifetime[] = [];
const living = () => made.filter(({ ended }) => !ended).length;

const Picture = () => {
  useModel((lifetime) => made.push(lifetime));
  return null;
};
const LatePicture = lazy(async () => ({ default: Picture }));
const Tab = () => {
  useModel((lifetime) => made.push(lifetime));
  return <LatePicture />;
};

test('of a component that React begins to draw several times, one model lives', async () => {
  const root = createRoot(document.createElement('div'));
  await act(async () =>
    root.render(
      <Suspense>
        <Tab />
      </Suspense>,
    ),
  );
  // `Tab` suspends on the lazy `Picture` before it was ever mounted, so React drops its state and
  // draws it anew: two lifetimes or more for `Tab`, and one for `Picture`.
  expect(made.length).toBeGreaterThan(2);
  // One for `Tab` and one for `Picture`; the given up ones end in a microtask after the effects
  // have run.
  expect(living()).toBe(2);
  await act(async () => root.unmount());
  expect(living()).toBe(0);
});

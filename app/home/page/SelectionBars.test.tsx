// @vitest-environment happy-dom
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { PageStackModel } from '../../shell/pages/PageStackModel';
import { homePage, page } from '../../shell/pages/page';
import { emptyRoutes } from '../../shell/pages/pagesFixture';
import { PageContext } from '../../shell/pages/usePage';
import type { HomeModel } from './HomeModel';
import { Selection } from './Selection';
import { SelectionBars } from './SelectionBars';

// Lets `act` flush React's updates without a warning.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

test('the way back leaves a page that has opened over a selection, and then ends the selection', async () => {
  const update = page('/update');
  const pages = new PageStackModel(emptyRoutes(homePage, update));
  pages.open(homePage);
  const selection = new Selection();
  // Just the fields that the bars read; no item is needed to begin or end a selection.
  const home = { selection, selected: [], selectable: [], shownTab: 'lights' };
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  // The context keeps the home page's own entry, even when another page lies on top later.
  await act(async () =>
    root.render(
      <PageContext value={pages.top}>
        <SelectionBars home={home as unknown as HomeModel} />
      </PageContext>,
    ),
  );
  // Each step has its own `act`, so that the effect that takes or gives up the way back has run
  // before the next step.
  await act(async () => selection.begin());
  await act(async () => void pages.open(update));
  // The update page is on top, so the bars have given up the way back: this closes the page and
  // leaves the selection active.
  await act(async () => pages.back());
  expect([pages.currentPath, selection.isActive]).toEqual([homePage.path, true]);
  // The home page is on top again and the bars have taken the way back anew, so this ends the
  // selection.
  await act(async () => pages.back());
  expect(selection.isActive).toBe(false);
  act(() => root.unmount());
});

/*
 * Draws one open page as an element whose data attributes carry its theme and motions to the
 * styles, with its content or a problem page inside a boundary. Once the page is leaving, a layout
 * effect waits for the element's animations and then has the model forget it. `usePageFocus` marks
 * the page as painted after its content is there, and takes the focus into it when it is on top
 * and no closed curtain stands before it.
 */
import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ComponentType, type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { textLanguage } from '../../l10n/firstMessages';
import { afterPaint } from './afterPaint';
import { curtain } from './curtain';
import { keepFocus, useLastFocus } from './keepFocus';
import type { OpenPage } from './OpenPage';
import { PageBoundary } from './PageBoundary';
import styles from './PageStack.module.css';
import type { PageStackModel } from './PageStackModel';
import { PageContext } from './usePage';

/** Why a page has nothing to show: the app doesn't have it, its code didn't come, or it broke. */
export type PageProblem = 'missing' | 'notLoaded' | 'broken';

export interface PageViewProps {
  model: PageStackModel;
  page: OpenPage;
  /** Motion of the page that covers this one. */
  cover: string | undefined;
  problemPage: ComponentType<{ problem: PageProblem; page: OpenPage }>;
}

export const PageView = observer(({ model, page, cover, problemPage: Problem }: PageViewProps) => {
  const element = useRef<HTMLDivElement>(null);
  const isLeaving = model.leaving === page;
  usePageFocus(element, page);
  useLayoutEffect(() => {
    // A page that exits behind another stays until it has a `cover`; the effect runs again when
    // that arrives.
    const isUncovered = page.exit === 'behind' && !cover;
    if (!isLeaving || isUncovered) return;
    const motions = element.current?.getAnimations?.() ?? [];
    // A cancelled animation rejects its `finished`, so `allSettled` is needed for the page to be
    // forgotten even then. Without animations the list is empty and this happens at once.
    Promise.allSettled(motions.map(({ finished }) => finished)).then(() => model.forget(page));
  }, [isLeaving, cover, model, page]);

  const Content = page.content;
  const problem = page.isMissing ? 'missing' : page.loadFailed ? 'notLoaded' : undefined;
  return (
    <div
      ref={element}
      className={styles.page}
      // With another language, pages are shown anew that observe nothing themselves.
      lang={textLanguage()}
      data-path={page.path}
      data-theme={page.theme}
      data-scheme={page.scheme}
      data-entrance={page.isHeldBack ? undefined : page.entrance}
      data-exit={isLeaving ? page.exit : undefined}
      data-covered={cover}
      data-unseen={page.isHeldBack || (page.entrance === 'behind' && curtain.isMoving) || undefined}
      inert={!page.onTop || curtain.isClosed}
      tabIndex={-1}
    >
      <PageContext value={page}>
        <PageBoundary path={page.path} instead={<Problem problem="broken" page={page} />}>
          {problem && <Problem problem={problem} page={page} />}
          {!problem && Content && <Content {...page.properties} />}
        </PageBoundary>
      </PageContext>
    </div>
  );
});

/** The focus goes to a page when it opens, and back to where it was when the page above closes. */
function usePageFocus(element: RefObject<HTMLElement | null>, page: OpenPage) {
  const last = useLastFocus(element);
  const hasContent = page.isReady;
  useEffect(() => {
    if (!hasContent) return undefined;
    return afterPaint(() =>
      runInAction(() => {
        page.isPainted = true;
      }),
    );
  }, [hasContent, page]);

  // The first two conditions mirror `inert` above: an inert element can't take the focus.
  const isShown = page.onTop && !curtain.isClosed && hasContent;
  useEffect(() => {
    const view = element.current;
    if (!isShown || !view) return undefined;
    // Starts before the check below, so that a page which already has the focus is looked after
    // too.
    const stop = keepFocus(() => last.current);
    if (view.contains(document.activeElement)) return stop;
    const heading = view.querySelector('h1');
    // A heading takes no focus without a tabindex; -1 keeps it out of the Tab order.
    heading?.setAttribute('tabindex', '-1');
    // What had the focus may have been removed while the page was covered; then the heading is
    // next, or else the page itself.
    const isStillThere = last.current instanceof HTMLElement && last.current.isConnected;
    const target = isStillThere ? (last.current as HTMLElement) : (heading ?? view);
    target.focus({ preventScroll: true });
    return stop;
  }, [isShown, element, last]);
}

import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useCallback, useRef } from 'react';
import { UNSAFE_PortalProvider as PortalProvider } from 'react-aria/PortalProvider';
import { createRoot } from 'react-dom/client';
import { layers } from './layers';
import styles from './OverlayArea.module.css';

/** The elements of the mounted areas; the last one shows what there is. */
const areas = observable.array<HTMLElement>([], { deep: false });

/** Where overlays belong in the document, for those that place themselves. */
export function overlayElement(): HTMLElement {
  return areas.at(-1) ?? document.body;
}

export interface OverlayAreaProps {
  /** Gives way to any other area. */
  isStandIn?: boolean;
}

/**
 * Shows everything that stands over the pages: dialogs, sheets, notices. The app's root puts one
 * into its phone column, after the pages.
 */
export const OverlayArea = observer(({ isStandIn = false }: OverlayAreaProps) => {
  const own = useRef<HTMLElement>(null);
  const register = useCallback(
    (element: HTMLElement | null) => {
      if (!element) return undefined;
      own.current = element;
      element.addEventListener('transitionrun', hideLeaving);
      runInAction(() => (isStandIn ? areas.unshift(element) : areas.push(element)));
      return () => {
        runInAction(() => areas.remove(element));
      };
    },
    [isStandIn],
  );

  const isShowing = areas.length > 0 && areas.at(-1) === own.current;
  const shown = (level: string) =>
    layers
      .filter((layer) => layer.level === level)
      .map(({ id, content: Content }) => <Content key={id} />);

  return (
    <div ref={register} className={styles.area}>
      {isShowing && (
        <PortalProvider getContainer={overlayElement}>
          {shown('modal')}
          {/* The mark keeps notices readable and usable while a dialog is open. */}
          <div className={styles.notices} aria-live="polite" data-react-aria-top-layer="true">
            {shown('notice')}
          </div>
        </PortalProvider>
      )}
    </div>
  );
});

/**
 * React Aria remembers what moves until it stands still again. What leaves the screen never does,
 * and would be kept in memory for ever.
 */
function hideLeaving(event: TransitionEvent): void {
  const isLeaving = event.target instanceof Element && event.target.hasAttribute('data-exiting');
  if (isLeaving) event.stopPropagation();
}

let hasStandIn = false;

/** Something may have to be told before the app's root stands, or where there is none. */
export function ensureOverlayArea(): void {
  if (areas.length > 0 || hasStandIn || typeof document === 'undefined') return;
  hasStandIn = true;
  const element = document.body.appendChild(document.createElement('div'));
  createRoot(element).render(<OverlayArea isStandIn />);
}

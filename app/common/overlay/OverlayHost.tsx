import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useState } from 'react';
import { UNSAFE_PortalProvider as PortalProvider } from 'react-aria/PortalProvider';
import { createRoot } from 'react-dom/client';
import { layers } from './layers';
import styles from './OverlayHost.module.css';

/** The elements of the mounted hosts; the newest shows what there is. */
const hosts = observable.array<HTMLElement>([], { deep: false });

/** Where overlays belong in the document, for those that place themselves. */
export function overlayElement(): HTMLElement {
  return hosts.at(-1) ?? document.body;
}

/**
 * Shows everything that stands over the pages: dialogs, sheets, notices. The app's root puts one
 * into its phone column, after the pages.
 */
export const OverlayHost = observer(() => {
  const [element, setElement] = useState<HTMLElement | null>(null);

  useLayoutEffect(() => {
    if (!element) return;
    runInAction(() => hosts.push(element));
    return () => {
      runInAction(() => hosts.remove(element));
    };
  }, [element]);

  const isShowing = element !== null && element === hosts.at(-1);
  const shown = (level: string) =>
    layers
      .filter((layer) => layer.level === level)
      .map(({ id, content: Content }) => <Content key={id} />);

  return (
    <div ref={setElement} className={styles.host}>
      {isShowing && (
        <PortalProvider getContainer={() => element}>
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

let ownHost = false;

/** Something can have to be told before the app's root stands, or where there is none. */
export function ensureOverlayHost(): void {
  if (hosts.length > 0 || ownHost || typeof document === 'undefined') return;
  ownHost = true;
  createRoot(document.body.appendChild(document.createElement('div'))).render(<OverlayHost />);
}

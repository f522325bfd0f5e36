/*
 * Shows a web page in a frame inside the app, or a notice in its place, as the state of its
 * WebViewModel says. An effect starts the load after mounting; a good answer sets 'loading', which
 * mounts the iframe, and the frame's load event then leads to 'shown'. A failed page can be asked
 * for again, one that refuses frames can be opened in the browser.
 */
import { X } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { messages } from '../../l10n/messages';
import { browserAddress } from '../../platform/browserAddress';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { Button } from '../button/Button';
import { IconButton } from '../button/IconButton';
import { PageFrame } from '../page/PageFrame';
import { LinearProgress } from '../waiting/LinearProgress';
import { WebViewModel } from './WebViewModel';
import styles from './WebViewPage.module.css';

export interface WebViewPageProps {
  webUrl?: string;
  webTitle?: string;
  showCloseButton?: boolean;
}

/** Legal texts, manuals and other companies' pages, without leaving the app. */
export const WebViewPage = observer(
  ({ webUrl = '', webTitle = '', showCloseButton = true }: WebViewPageProps) => {
    const page = usePage();
    const view = useModel(() => new WebViewModel(webUrl, services.get(PlatformService).http));
    // With void the effect returns nothing; React would take a returned promise for a cleanup
    // function.
    useEffect(() => void view.load(), [view]);
    // Stays undefined without a usable URL. The load then ends in 'failed', where neither the
    // frame nor the browser button needs an address, and the retry button is left out.
    const address = view.url && browserAddress(view.url.href);
    // In 'loading' the frame is mounted already, and the progress bar stays beside it until the
    // frame reports its load.
    const isWaiting = view.state === 'asking' || view.state === 'loading';
    return (
      <PageFrame
        {...(webTitle && { title: webTitle })}
        leading={
          showCloseButton ? (
            <IconButton label={messages.close} onPress={() => page.close()}>
              <X />
            </IconButton>
          ) : undefined
        }
        isFixed
        isUnpadded
      >
        <div className={styles.view}>
          {(view.state === 'loading' || view.state === 'shown') && (
            <iframe
              className={styles.frame}
              title={webTitle || view.url?.hostname}
              src={address}
              sandbox={sandboxOf(address)}
              referrerPolicy="no-referrer"
              onLoad={() => view.frameLoaded()}
            />
          )}
          {isWaiting && (
            <div className={styles.progress}>
              <LinearProgress label={messages.loading} />
            </div>
          )}
          {view.state === 'failed' && (
            <div className={styles.notice}>
              <p>{messages.couldNotLoad}</p>
              {view.url && (
                <Button kind="secondary" isCompact onPress={() => view.load()}>
                  {messages.retry}
                </Button>
              )}
            </div>
          )}
          {view.state === 'browserOnly' && (
            <div className={styles.notice}>
              <p>{messages.opensInBrowserOnly}</p>
              <Button isCompact onPress={() => window.open(address, '_blank', 'noopener')}>
                {messages.openInBrowser}
              </Button>
            </div>
          )}
        </div>
      </PageFrame>
    );
  },
);

/** A page of the app's own address would get out of a sandbox that leaves it its origin. */
function sandboxOf(address = ''): string {
  const allowed = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox';
  // The slash makes the whole origin count: with an origin ending in "app.example", a host
  // "app.example.org" is not taken for the app's own. Other sites keep their origin, and with it
  // their cookies and storage.
  return address.startsWith(`${location.origin}/`) ? allowed : `${allowed} allow-same-origin`;
}

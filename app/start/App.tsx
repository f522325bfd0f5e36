/*
 * Draws the whole app from the state of its `AppModel`: the pages once there are some, a status
 * page when the start is stuck, and a cover when the host is full or another window took over. As
 * an observer, `App` renders again when the parts of the model it reads change. Its effects remove
 * the launch screen, set the document's language and tell what went wrong in the start.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { logError } from '../base/log';
import { reloadApp } from '../common/code/reloadApp';
import { showWarningToast } from '../common/notice/toasts';
import { OverlayArea } from '../common/overlay/OverlayArea';
import { messages, textLanguage } from '../l10n/firstMessages';
import { listText } from '../l10n/listText';
import { PhoneFrame } from '../shell/frame/PhoneFrame';
import { PageStack } from '../shell/pages/PageStack';
import { systemScheme } from '../shell/theme/colorScheme';
import styles from './App.module.css';
import type { AppModel } from './AppModel';
import { followNewLanguage } from './followNewLanguage';
import { HostBanner } from './HostBanner';
import { removeLaunchScreen } from './launch/removeLaunchScreen';
import { PageProblemView } from './PageProblemView';
import { StatusPage } from './status/StatusPage';

/**
 * The pages stay mounted beneath a cover, and `inert` keeps taps and focus away from them. The
 * covers stand outside the inert element, or their own button would be dead as well.
 */
export const App = observer(({ model }: { model: AppModel }) => {
  const { pages, hostState, isShowing } = model;
  const top = pages?.top;
  const isReplaced = hostState === 'replaced';
  const isFull = hostState === 'full';
  // Without pages there is nothing to put the banner under: a host lost during the start shows
  // through `isStuck` instead, once the start is late.
  const isLost = pages !== undefined && hostState === 'reconnecting';
  // An effect runs after React has put its output into the document, so the launch screen doesn't
  // go before there is something in its place.
  useEffect(() => {
    if (isShowing) removeLaunchScreen();
  }, [isShowing]);
  // The hook takes `failedParts` and `hostProblems` out of the model while `App` renders, so MobX
  // counts them among what `App` reads, and a change brings the effect its new values.
  useStartReport(model);
  useDocumentLanguage(textLanguage());
  return (
    <PhoneFrame scheme={top?.scheme ?? systemScheme()} theme={top?.theme}>
      <div className={styles.app} inert={isReplaced || isFull}>
        {pages && (
          <div className={styles.pages} data-above-notice={isLost || undefined}>
            <PageStack model={pages} problemPage={PageProblemView} />
          </div>
        )}
        {!pages && model.isStuck && (
          <StatusPage
            mood="dark"
            title={messages.startFailed}
            hint={messages.startFailedHint}
            action={{ label: messages.retry, run: reloadApp }}
          />
        )}
        {isLost && <HostBanner />}
        <OverlayArea />
      </div>
      {isFull && (
        <div className={styles.cover}>
          <StatusPage
            mood="elsewhere"
            title={messages.tooManyPhones}
            hint={messages.tooManyPhonesHint}
          />
        </div>
      )}
      {isReplaced && (
        <div className={styles.cover}>
          <StatusPage
            mood="elsewhere"
            title={messages.otherWindowTookOver}
            hint={messages.otherWindowTookOverHint}
            action={{ label: messages.useHere, run: reloadApp }}
          />
        </div>
      )}
    </PhoneFrame>
  );
});

/**
 * Two effects, as they differ in when they run: the first follows each change of `language`, the
 * second adds its listener once and takes it away on unmounting.
 */
function useDocumentLanguage(language: string) {
  useEffect(() => {
    document.documentElement.lang = language;
  }, [language]);
  useEffect(() => {
    const follow = () => void followNewLanguage().catch((error) => logError('App', error));
    addEventListener('languagechange', follow);
    return () => removeEventListener('languagechange', follow);
  }, []);
}

/** The app runs, but not all of it: the user hears so once. */
function useStartReport({ failedParts, hostProblems }: AppModel) {
  // The model sets both lists in one action, so a start gives one toast, with the texts joined by
  // spaces. While both are still empty, nothing is shown.
  useEffect(() => {
    const report = [...hostProblems];
    if (failedParts.length > 0) report.push(messages.startedIncomplete(listText(failedParts)));
    if (report.length > 0) showWarningToast(report.join(' '));
  }, [failedParts, hostProblems]);
}

import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { reloadApp } from '../common/code/reloadApp';
import { PageFrame } from '../common/page/PageFrame';
import { TopBar } from '../common/page/TopBar';
import { LoadingState } from '../common/state/LoadingState';
import { messages } from '../l10n/firstMessages';
import { NavigatorService } from '../shell/Navigator';
import type { OpenPage } from '../shell/pages/OpenPage';
import type { PageProblem } from '../shell/pages/PageView';
import { isCutOff } from '../shell/platform';
import { services } from '../shell/services';
import { StatusPage } from './status/StatusPage';

/** Stands where a page should be, says why it isn't there and what to do now. */
export const PageProblemView = observer(
  ({ problem, page }: { problem: PageProblem; page: OpenPage }) => {
    const isMissing = problem === 'missing';
    const wasCutOff = useRef(false);
    wasCutOff.current ||= isCutOff();
    // The code was lost as the host went. Once that is back, the app starts anew by itself.
    if (problem === 'notLoaded' && wasCutOff.current) {
      return (
        <PageFrame {...(page.isFirst && { topBar: null })}>
          <LoadingState />
        </PageFrame>
      );
    }
    const tryAgain = () => {
      // A browser asks for a page's code only once: after a failure, only a new start helps.
      if (problem === 'notLoaded' || page.lacksPart) void reloadApp();
      else services.get(NavigatorService).reopen();
    };
    return (
      <StatusPage
        mood="missing"
        title={messages.pageCannotBeOpened}
        action={
          isMissing
            ? { label: messages.back, run: () => page.close() }
            : { label: messages.retry, run: tryAgain }
        }
      >
        {!page.isFirst && <TopBar />}
      </StatusPage>
    );
  },
);

import { observer } from 'mobx-react-lite';
import { reloadApp } from '../common/code/reloadApp';
import { TopBar } from '../common/page/TopBar';
import { messages } from '../l10n/firstMessages';
import { NavigatorService } from '../shell/Navigator';
import type { OpenPage } from '../shell/pages/OpenPage';
import type { PageProblem } from '../shell/pages/PageView';
import { services } from '../shell/services';
import { StatusPage } from './status/StatusPage';

/** Stands where a page should be, says why it isn't there and what to do now. */
export const PageProblemView = observer(
  ({ problem, page }: { problem: PageProblem; page: OpenPage }) => {
    const isMissing = problem === 'missing';
    const tryAgain = () => {
      // A browser asks for a page's code only once: after a failure, only a new start helps.
      if (problem === 'notLoaded') void reloadApp();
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

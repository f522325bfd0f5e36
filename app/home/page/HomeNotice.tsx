/*
 * Shows at most one notice above the home page's content, or none. Being an observer, it chooses
 * again when the model's state changes.
 */
import { observer } from 'mobx-react-lite';
import { Suspense } from 'react';
import { lazyView } from '../../common/code/lazyView';
import { WarningIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/firstMessages';
import { BlockedNotice } from '../../light/search/BlockedNotice';
import type { HomeModel } from './HomeModel';
import styles from './HomeNotice.module.css';

/**
 * Its code loads when a notice is first drawn. The Suspense around it has no fallback, so nothing
 * appears until then.
 */
const MakerNotice = lazyView(async () => (await import('./MakerNotice')).MakerNotice);

/** What keeps lights from being reached comes first, then what the maker has to say. */
export const HomeNotice = observer(({ home }: { home: HomeModel }) => {
  const { blockedSearch, isCloudAway, parts } = home;
  const { notice } = parts.news;
  if (blockedSearch) return <BlockedNotice search={blockedSearch} />;
  if (notice) {
    return (
      <Suspense>
        <MakerNotice notice={notice} onClose={() => parts.news.closeNotice()} />
      </Suspense>
    );
  }
  // When the news get no answer, HomeNews drops its notice, so an old one doesn't keep this
  // warning hidden.
  if (!isCloudAway) return null;
  return (
    <div role="status" className={styles.notice}>
      <WarningIcon className={styles.icon} aria-hidden="true" />
      <p className={styles.text}>{messages.networkUnavailableLimited}</p>
    </div>
  );
});

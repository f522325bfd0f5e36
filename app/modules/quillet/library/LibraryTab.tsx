import type { ReactNode } from 'react';
import { RefreshList } from '../../../common/refresh/RefreshList';
import type { Fetched } from '../../../common/state/Fetched';
import { FetchedView } from '../../../common/state/FetchedView';
import styles from './LibraryTab.module.css';

export interface LibraryTabProps<Value> {
  of: Fetched<Value>;
  children: (value: Value) => ReactNode;
}

/** A list that a node keeps; other phones change it too, so that it can be read anew. */
export const LibraryTab = <Value,>({ of, children }: LibraryTabProps<Value>) => (
  <div className={styles.tab}>
    <RefreshList
      onRefresh={async () => {
        await of.load();
        if (of.hasFailed) throw new Error('The node doesn’t tell what it keeps');
      }}
    >
      <FetchedView of={of}>{children}</FetchedView>
    </RefreshList>
  </div>
);

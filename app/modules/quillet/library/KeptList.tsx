import type { ReactNode } from 'react';
import { RefreshList } from '../../../common/refresh/RefreshList';
import type { Fetched } from '../../../common/state/Fetched';
import { FetchedView } from '../../../common/state/FetchedView';

export interface KeptListProps<Value> {
  of: Fetched<Value>;
  children: (value: Value) => ReactNode;
}

/** What a node keeps. Other apps change it too, so that it can be read anew. */
export const KeptList = <Value,>({ of, children }: KeptListProps<Value>) => (
  <RefreshList
    onRefresh={async () => {
      await of.load();
      if (of.hasFailed) throw new Error('The node doesn’t tell what it keeps');
    }}
  >
    <FetchedView of={of}>{children}</FetchedView>
  </RefreshList>
);

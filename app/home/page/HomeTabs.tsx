import { observer } from 'mobx-react-lite';
import { type ComponentType, Suspense, useEffect, useState } from 'react';
import { reloadApp } from '../../common/code/reloadApp';
import { PageFrame } from '../../common/page/PageFrame';
import { TabBar } from '../../common/page/TabBar';
import { PagePager } from '../../common/pager/PagePager';
import { PagerPosition } from '../../common/pager/PagerPosition';
import { LoadingState } from '../../common/state/LoadingState';
import { FailedState } from '../../common/state/StateView';
import { messages } from '../../l10n/firstMessages';
import type { HomeTab } from '../../shell/HomeEntries';
import { PageBoundary } from '../../shell/pages/PageBoundary';
import styles from './HomeTabs.module.css';

export interface HomeTabsProps {
  tabs: readonly HomeTab[];
  /** A tab's key. */
  selected: string;
  onSelect: (key: string) => void;
  /** The user is in the middle of something that belongs to the tab. */
  isFixed: boolean;
}

/** Places side by side, to be swiped or chosen under the thumb. Each stays as it was left. */
export const HomeTabs = observer(({ tabs, selected, onSelect, isFixed }: HomeTabsProps) => {
  const [position] = useState(() => new PagerPosition(0));
  const [reached, setReached] = useState<readonly string[]>([]);
  useEffect(() => {
    const reach = (key = selected) =>
      setReached((before) => (before.includes(key) ? before : [...before, key]));
    reach();
    // What a finger draws in from the side must be there before it lets go.
    return position.onMove(({ from, to, isJump }) => {
      if (!isJump && from !== to) for (const place of [from, to]) reach(tabs[place]?.key);
    });
  }, [position, selected, tabs]);

  return (
    <div className={styles.home}>
      <PagePager
        position={position}
        selected={tabs.findIndex(({ key }) => key === selected)}
        onSelect={(place) => onSelect(tabs[place]?.key ?? selected)}
        isFixed={isFixed}
        pages={tabs.map(({ key, view }) => ({
          key,
          content: (key === selected || reached.includes(key)) && (
            <TabView name={key} view={view} />
          ),
        }))}
      />
      {tabs.length > 1 && (
        <div className={styles.bar} inert={isFixed}>
          <TabBar
            label={messages.home}
            items={tabs.map(({ key, label, icon }) => ({ key, label: messages[label], icon }))}
            selected={selected}
            onSelect={onSelect}
          />
        </div>
      )}
    </div>
  );
});

/** A tab that fails leaves the others as they are. */
function TabView({ name, view: View }: { name: string; view: ComponentType }) {
  return (
    <PageBoundary
      path={`tab ${name}`}
      instead={
        <PageFrame topBar={null}>
          <FailedState onRetry={() => void reloadApp()} />
        </PageFrame>
      }
    >
      <Suspense
        fallback={
          <PageFrame topBar={null}>
            <LoadingState />
          </PageFrame>
        }
      >
        <View />
      </Suspense>
    </PageBoundary>
  );
}

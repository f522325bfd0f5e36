import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { Button } from '../../common/button/Button';
import { DisabledArea } from '../../common/button/DisabledArea';
import { IconButton } from '../../common/button/IconButton';
import { AddIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { Backdrop } from '../../common/picture/Backdrop';
import { Illustration } from '../../common/picture/Illustration';
import { RefreshList } from '../../common/refresh/RefreshList';
import { ReorderGrid } from '../../common/reorder/ReorderGrid';
import { LoadingState } from '../../common/state/LoadingState';
import { EmptyState } from '../../common/state/StateView';
import { messages } from '../../l10n/firstMessages';
import type { OpenPage } from '../../shell/pages/OpenPage';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { whileShown } from '../../shell/pages/whileShown';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { openAddDevice } from '../add/openAddDevice';
import { AccountButton } from './AccountButton';
import { HomeBanner } from './HomeBanner';
import { HomeHeading } from './HomeHeading';
import { HomeModel } from './HomeModel';
import { HomeNotice } from './HomeNotice';
import styles from './HomePage.module.css';
import { homeParts } from './homeParts';
import { LightCard } from './LightCard';
import { openLastLight } from './openLastLight';
import { recordVisit } from './recordVisit';
import { SelectionBars } from './SelectionBars';
import { useRoom } from './useRoom';

/** Cards that may fit on it. */
const FIRST_SCREEN = 12;

const openAddPage = () => void openAddDevice();

/** What people see first, every day: their lights as they are, each with its power at hand. */
export const HomePage = observer(() => {
  const page = usePage();
  const model = useModel((lifetime) => new HomeModel(homeParts(services), lifetime));
  useEffect(() => whileShown(page, () => model.show()), [page, model]);
  useLastLight(model, page);
  useEffect(() => recordVisit(model, services.get(PlatformService).phone), [model]);
  const content = useRef<HTMLDivElement>(null);
  const isRoomy = useRoom(content);
  const { selection, parts } = model;
  const { banner } = parts.news;

  return (
    <PageFrame
      background={<Backdrop />}
      leading={<AccountButton />}
      actions={
        <IconButton label={messages.addDevice} onPress={openAddPage}>
          <AddIcon />
        </IconButton>
      }
    >
      <RefreshList onRefresh={() => model.refresh()} pullDisabled={selection.isActive}>
        <div
          ref={content}
          className={styles.content}
          data-selecting={selection.isActive || undefined}
        >
          <DisabledArea isDisabled={selection.isActive}>
            <HomeNotice model={model} />
            {banner.length > 0 && <HomeBanner images={banner} />}
            <HomeHeading model={model} />
          </DisabledArea>
          <Cards model={model} isRoomy={isRoomy} />
        </div>
      </RefreshList>
      <SelectionBars model={model} />
    </PageFrame>
  );
});

function useLastLight(model: HomeModel, page: OpenPage) {
  useEffect(() => {
    const stop = openLastLight(model, page);
    const events = ['pointerdown', 'keydown'] as const;
    for (const event of events) addEventListener(event, stop, { capture: true });
    return () => {
      stop();
      for (const event of events) removeEventListener(event, stop, { capture: true });
    };
  }, [model, page]);
}

interface CardsProps {
  model: HomeModel;
  isRoomy: boolean;
}

const Cards = observer(({ model, isRoomy }: CardsProps) => {
  const { items, selection, hasSingleColumn } = model;
  if (items.length === 0 && !model.isLoaded) return <LoadingState count={6} height={140} isGrid />;
  if (items.length === 0) {
    return (
      <EmptyState
        picture={<Illustration name="noDevices" />}
        title={messages.noDevices}
        hint={messages.noDevicesHint}
        action={<Button onPress={openAddPage}>{messages.addDevice}</Button>}
      />
    );
  }
  return (
    <ReorderGrid
      items={items}
      keyOf={({ id }) => id}
      className={styles.cards ?? ''}
      columns={(hasSingleColumn ? 1 : 2) + (isRoomy ? 1 : 0)}
      onDragStart={(position) => selection.begin(items[position]?.id)}
      onReorder={(from, to) => void model.reorder(from, to)}
    >
      {(item, position) => (
        <LightCard model={model} item={item} isEarly={position < FIRST_SCREEN} />
      )}
    </ReorderGrid>
  );
});

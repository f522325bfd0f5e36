/*
 * Draws the home page around one HomeModel, which HomePage creates and hands to the heading, the
 * lights and the selection bars. What the user does goes back as calls on that model, and each
 * observer component draws itself again when something it has read changes. The model's selection
 * ties the parts together: the heading or a drag begins it, and while it is active the list can't
 * be pulled to refresh.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Button } from '../../common/button/Button';
import { IconButton } from '../../common/button/IconButton';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import { AddIcon, EditListIcon, GridLayoutIcon, ListLayoutIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { Backdrop } from '../../common/picture/Backdrop';
import { Illustration } from '../../common/picture/Illustration';
import { RefreshList } from '../../common/refresh/RefreshList';
import { ReorderGrid } from '../../common/reorder/ReorderGrid';
import { LoadingState } from '../../common/state/LoadingState';
import { EmptyState } from '../../common/state/StateView';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { whileShown } from '../../shell/pages/whileShown';
import { services } from '../../shell/services';
import { AccountButton } from './AccountButton';
import { HomeModel } from './HomeModel';
import styles from './HomePage.module.css';
import { homeParts } from './homeParts';
import { LightCard } from './LightCard';
import { SelectionBars } from './SelectionBars';

/**
 * The navigator is looked up at the press, not when this module loads, so it needs to be
 * registered only by then.
 */
const openAddPage = () => void services.get(NavigatorService).push('/home/device/add');

/** What people see first, every day: their lights as they are, each with its power at hand. */
export const HomePage = observer(() => {
  const page = usePage();
  const model = useModel((lifetime) => new HomeModel(homeParts(services), lifetime));
  // What whileShown returns becomes the effect's cleanup, so the arrow must go on returning it.
  useEffect(() => whileShown(page, () => model.show()), [page, model]);
  const { selection } = model;

  // React leaves out an attribute that is undefined but writes false as "false", which a bare
  // [data-selecting] selector would still match. That is why isActive falls back to undefined
  // here.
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
        <div className={styles.content} data-selecting={selection.isActive || undefined}>
          <Heading model={model} />
          <Lights model={model} />
        </div>
      </RefreshList>
      <SelectionBars model={model} />
    </PageFrame>
  );
});

/**
 * With no lights there is nothing to edit or lay out, so only the title stays. The edit button
 * begins a selection without naming a light, unlike a drag.
 */
const Heading = observer(({ model }: { model: HomeModel }) => (
  <div className={styles.heading}>
    <h1 className={styles.title}>{messages.deviceList}</h1>
    {model.lights.length > 0 && (
      <>
        <IconButton label={messages.edit} onPress={() => model.selection.begin()}>
          <EditListIcon />
        </IconButton>
        <SegmentedSwitch
          label={messages.view}
          value={model.hasSingleColumn}
          onChange={(value) => model.setSingleColumn(value)}
          segments={[
            { value: false, label: messages.cardsView, icon: <GridLayoutIcon /> },
            { value: true, label: messages.listView, icon: <ListLayoutIcon /> },
          ]}
        />
      </>
    )}
  </div>
));

const Lights = observer(({ model }: { model: HomeModel }) => {
  const { lights, selection, hasSingleColumn } = model;
  // Must come before the check for an empty list, or people with lights would be told that they
  // have none while these are still being loaded.
  if (!model.isLoaded) return <LoadingState count={6} height={148} isGrid />;
  if (lights.length === 0) {
    return (
      <EmptyState
        picture={<Illustration name="noDevices" />}
        title={messages.noDevices}
        hint={messages.noDevicesHint}
        action={<Button onPress={openAddPage}>{messages.addDevice}</Button>}
      />
    );
  }
  // Items are keyed by id because the model may make new HomeItem objects for the same lights. A
  // drag also begins a selection, with the dragged light in it; a position outside the list gives
  // undefined, the same as the edit button.
  return (
    <ReorderGrid
      items={lights}
      keyOf={({ id }) => id}
      columns={hasSingleColumn ? 1 : 2}
      onDragStart={(position) => selection.begin(lights[position]?.id)}
      onReorder={(from, to) => void model.reorder(from, to)}
    >
      {(item) => <LightCard model={model} item={item} />}
    </ReorderGrid>
  );
});

import { observer } from 'mobx-react-lite';
import { IconButton } from '../../common/button/IconButton';
import { PressableArea } from '../../common/button/PressableArea';
import { SegmentedSwitch } from '../../common/choice/SegmentedSwitch';
import { EditListIcon, GridLayoutIcon, ListLayoutIcon } from '../../common/icon/icons';
import { messages, type TextKey } from '../../l10n/firstMessages';
import styles from './HomeHeading.module.css';
import type { HomeModel, HomeTab } from './HomeModel';

const titles: Readonly<Record<HomeTab, TextKey>> = {
  lights: 'deviceList',
  groups: 'groups',
};

/** What the cards below are, and how they are laid out. */
export const HomeHeading = observer(({ model }: { model: HomeModel }) => (
  <div className={styles.heading}>
    <h1 className={styles.title}>
      {model.groups.length === 0
        ? messages.deviceList
        : (['lights', 'groups'] as const).map((tab) => (
            <PressableArea
              key={tab}
              className={styles.tab}
              {...(tab === model.shownTab && { 'aria-current': 'page' })}
              onPress={() => model.showTab(tab)}
            >
              {messages[titles[tab]]}
            </PressableArea>
          ))}
    </h1>
    {model.items.length > 0 && (
      <>
        <IconButton label={messages.edit} onPress={() => model.selection.begin()}>
          <EditListIcon />
        </IconButton>
        <SegmentedSwitch
          label={messages.view}
          value={model.hasSingleColumn}
          onChange={(value) => model.setSingleColumn(value)}
          segments={[
            { value: false, label: messages.cardsView, icon: GridLayoutIcon },
            { value: true, label: messages.listView, icon: ListLayoutIcon },
          ]}
        />
      </>
    )}
  </div>
));

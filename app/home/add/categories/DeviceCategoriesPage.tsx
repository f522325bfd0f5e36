/*
 * Shows the models of all categories in one long list, with a tab for each category beside it.
 * Tabs and list drive each other: a tap scrolls to a section, and scrolling selects the tab of the
 * section being read. `goal` keeps the two from fighting while a tap is still scrolling. Position
 * is the common key, so tabs and sections have to stand in the same order.
 */
import { observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { logWarn } from '../../../base/log';
import { PressableArea } from '../../../common/button/PressableArea';
import { SearchIcon } from '../../../common/icon/icons';
import { scrollBehavior } from '../../../common/motion/wantsStillness';
import { PageFrame } from '../../../common/page/PageFrame';
import type { DeviceCategory } from '../../../device/catalogue/DeviceModel';
import { ModelCatalogueService } from '../../../device/catalogue/ModelCatalogue';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { modelSearch } from '../../pages';
import { categoryName } from './categoryName';
import { chooseModel } from './chooseModel';
import styles from './DeviceCategoriesPage.module.css';
import { ModelTile } from './ModelTile';

/** A section that has come this near to the top is the one that is read. */
const READING_DISTANCE = 10;

/** All models by category, for those who know what they have bought. */
export const DeviceCategoriesPage = observer(() => {
  const catalogue = services.get(ModelCatalogueService);
  const { categories } = catalogue;
  const [selected, setSelected] = useState(0);
  const list = useRef<HTMLDivElement>(null);
  /** Where a tap on a tab has sent the list; the sections on the way there are not read. */
  const goal = useRef<number>(undefined);
  // Handed to the search page, which writes into it, so the typed text is still there when the
  // search is opened again from this page.
  const [searched] = useState(() => observable.box(''));

  // When the app was started, there may have been no way to the cloud, or not yet this model.
  useEffect(() => {
    // A failure is only logged; the page goes on showing the categories that the catalogue has.
    catalogue.refresh().catch((error) => logWarn('DeviceCategoriesPage', error));
  }, [catalogue]);

  // Only sections may be children of the list, as their index is taken for that of the category.
  const sections = () => Array.from(list.current?.children ?? []) as HTMLElement[];

  function goTo(position: number): void {
    setSelected(position);
    // Set before the scrolling starts, so that its events don't select the tabs passed on the way.
    goal.current = position;
    sections()[position]?.scrollIntoView({ behavior: scrollBehavior(), block: 'start' });
  }

  function followScroll(): void {
    const top = (list.current?.scrollTop ?? 0) + READING_DISTANCE;
    // The last section that begins at or above the reading line: with sections at 0, 400 and 900,
    // a `scrollTop` of 390 gives a line at 400 and so position 1. Without sections it is -1, which
    // selects nothing.
    const position = sections().findLastIndex(({ offsetTop }) => offsetTop <= top);
    // Once the goal is reached, scrolling selects tabs again. A short last section may never get
    // up to the line; then the goal stays, and with it the tab that was tapped.
    if (position === goal.current) goal.current = undefined;
    if (goal.current === undefined && position >= 0) setSelected(position);
  }

  return (
    <PageFrame
      title={messages.deviceCategory}
      isFixed
      isUnpadded
      header={
        <div className={styles.search}>
          <PressableArea
            className={styles.field}
            pressedScale={1}
            onPress={() =>
              void services.get(NavigatorService).open(modelSearch, { text: searched })
            }
          >
            <SearchIcon aria-hidden="true" />
            {messages.searchModels}
          </PressableArea>
        </div>
      }
    >
      <div className={styles.columns}>
        <nav className={styles.tabs} aria-label={messages.deviceCategory}>
          {categories.map((category, position) => (
            <PressableArea
              key={category.id}
              className={styles.tab}
              pressedScale={1}
              {...(position === selected && { 'aria-current': 'true' })}
              onPress={() => goTo(position)}
            >
              {categoryName(category)}
            </PressableArea>
          ))}
        </nav>
        <div
          ref={list}
          className={styles.list}
          onScroll={followScroll}
          onPointerDown={() => {
            // A touch takes over from the tap on a tab: the list may now stop short of the goal,
            // and the tabs have to follow it.
            goal.current = undefined;
          }}
        >
          {categories.map((category) => (
            <Section key={category.id} category={category} />
          ))}
        </div>
      </div>
    </PageFrame>
  );
});

const Section = observer(({ category }: { category: DeviceCategory }) => (
  <section className={styles.section}>
    <h2 className={styles.title}>{categoryName(category)}</h2>
    <ul className={styles.models}>
      {category.models.map((model) => (
        <li key={model.identifier}>
          <ModelTile
            model={model}
            onPress={() => chooseModel(services.get(ModelCatalogueService), category, model)}
          />
        </li>
      ))}
    </ul>
  </section>
));

/*
 * Shows the manuals by category, with a tab for each, and offers a search across them. The
 * categories are fetched once for the page, and the selected tab is kept as a position in that
 * list. The search page gets the same list and hands back the chosen manual, which is then opened
 * just like one pressed here.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { CloudClientService } from '../../cloud/CloudClient';
import { answerOf } from '../../cloud/CloudResponse';
import { askForManuals, type ManualCategory } from '../../cloud/manualRecords';
import { IconButton } from '../../common/button/IconButton';
import { ManualIcon, SearchIcon } from '../../common/icon/icons';
import { PageFrame } from '../../common/page/PageFrame';
import { TabBar } from '../../common/page/TabBar';
import { Illustration } from '../../common/picture/Illustration';
import { scrollerOf } from '../../common/scroll/scrollerOf';
import { Fetched } from '../../common/state/Fetched';
import { FetchedView } from '../../common/state/FetchedView';
import { LoadingState } from '../../common/state/LoadingState';
import { EmptyState } from '../../common/state/StateView';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { useModel } from '../../shell/pages/useModel';
import { services } from '../../shell/services';
import { manualSearch } from '../pages';
import { ManualCard } from './ManualCard';
import styles from './ManualsPage.module.css';
import { openManual } from './openManual';

/**
 * Unwraps the answer inside the fetch, so the page deals with nothing but the plain list.
 */
const fetchCategories = async () =>
  (await answerOf(askForManuals(services.get(CloudClientService)))).categories;

/** All manuals, by kinds of products. */
export const ManualsPage = observer(() => {
  const navigator = services.get(NavigatorService);
  const fetched = useModel(() => new Fetched(fetchCategories));
  const [selected, setSelected] = useState(0);
  // Empty until the answer is there, which also keeps the search button and the tabs away.
  const categories = fetched.value ?? [];
  const intro = useRef<HTMLDivElement>(null);

  function select(position: number): void {
    setSelected(position);
    // The scrolling element belongs to the frame, so it is found from the intro inside it. Going
    // back to the top shows a new category from its beginning, not from where the last one was
    // left.
    scrollerOf(intro.current).scrollTo({ top: 0 });
  }

  async function search(): Promise<void> {
    const found = await navigator.open(manualSearch, { categories });
    // Nothing comes back if the search was left without a choice.
    if (found) openManual(found, navigator);
  }

  // Tab keys are strings, so the position is turned into one and back: the second tab has the key
  // 1. With a single category there is nothing to choose, and the tabs are left out.
  return (
    <PageFrame
      title={messages.productManuals}
      actions={
        categories.length > 0 && (
          <IconButton label={messages.searchManuals} onPress={() => void search()}>
            <SearchIcon />
          </IconButton>
        )
      }
      header={
        categories.length > 1 && (
          <TabBar
            label={messages.productManuals}
            items={categories.map(({ title }, position) => ({
              key: String(position),
              label: title,
            }))}
            selected={String(selected)}
            onSelect={(key) => select(Number(key))}
          />
        )
      }
    >
      <div ref={intro} className={styles.intro}>
        <p>{messages.controlInterfaceDescription}</p>
        <Illustration name="manual" width={110} />
      </div>
      <FetchedView of={fetched} waiting={<LoadingState count={6} height={150} isGrid />}>
        {() => <Category category={categories[selected]} />}
      </FetchedView>
    </PageFrame>
  );
});

/**
 * The category is undefined if the cloud knows none, because position 0 of an empty list holds
 * nothing. That looks the same to the user as a category without manuals.
 */
function Category({ category }: { category: ManualCategory | undefined }) {
  if (!category || category.manuals.length === 0) {
    return <EmptyState icon={ManualIcon} title={messages.nothingHereYet} />;
  }
  return (
    <ul className={styles.manuals}>
      {category.manuals.map((manual) => (
        <li key={`${manual.title} ${manual.pageUrl}`}>
          <ManualCard
            manual={manual}
            onPress={() => openManual(manual, services.get(NavigatorService))}
          />
        </li>
      ))}
    </ul>
  );
}

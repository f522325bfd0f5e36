/*
 * Renders the lights and groups tabs of the home page with one component that differs by `kind`. A
 * frame with its buttons surrounds a list that can be refreshed by pulling; inside it come notice,
 * banner, heading and then `Cards`, which picks failure, loading, emptiness or the grid from the
 * shared home model. While a selection is active, the buttons, the pull and the upper area are
 * disabled, and presses on the cards tick them instead.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef } from 'react';
import { Button } from '../../common/button/Button';
import { DisabledArea } from '../../common/button/DisabledArea';
import { PageFrame } from '../../common/page/PageFrame';
import { Backdrop } from '../../common/picture/Backdrop';
import { Illustration } from '../../common/picture/Illustration';
import { RefreshList } from '../../common/refresh/RefreshList';
import { ReorderGrid } from '../../common/reorder/ReorderGrid';
import { LoadingState } from '../../common/state/LoadingState';
import { EmptyState, FailedState } from '../../common/state/StateView';
import { messages } from '../../l10n/firstMessages';
import { AccountButton } from './AccountButton';
import { AddButton } from './AddButton';
import { HomeBanner } from './HomeBanner';
import { useHome } from './HomeContext';
import { HomeHeading } from './HomeHeading';
import type { ItemKind } from './HomeModel';
import { HomeNotice } from './HomeNotice';
import styles from './ItemTab.module.css';
import { LightCard } from './LightCard';
import { type CardLayout, useCardLayout } from './useCardLayout';

/** Cards that may fit on the first screen. */
const FIRST_SCREEN = 12;

/**
 * `ItemTab` is a constant declared further down. That works because it is read when a tab renders,
 * after the whole module has run.
 */
export const LightsTab = () => <ItemTab kind="lights" />;
export const GroupsTab = () => <ItemTab kind="groups" />;

/** Things as they are, each with its power at hand. */
const ItemTab = observer(({ kind }: { kind: ItemKind }) => {
  const home = useHome();
  const content = useRef<HTMLDivElement>(null);
  // The hook gets the ref and not the element: `content.current` is still null during the first
  // render, until React has mounted the div.
  const layout = useCardLayout(content, home.hasSingleColumn);
  const { selection, parts } = home;
  const { banner } = parts.news;
  /** Another bar lies on them while things are selected. */
  const covered = (button: ReactNode) => (
    <DisabledArea isDisabled={selection.isActive} opacity={1}>
      {button}
    </DisabledArea>
  );
  // `|| undefined` drops the data attribute altogether. A plain `false` would be written out as
  // "false", and a selector for the mere attribute would still match.
  return (
    <PageFrame
      isWide
      background={<Backdrop />}
      leading={covered(<AccountButton />)}
      actions={covered(<AddButton ways={home.waysToAdd} onAdd={(way) => void home.add(way)} />)}
    >
      <RefreshList onRefresh={() => home.refresh()} pullDisabled={selection.isActive}>
        <div
          ref={content}
          className={styles.content}
          data-selecting={selection.isActive || undefined}
        >
          <DisabledArea isDisabled={selection.isActive}>
            <HomeNotice home={home} />
            {banner.length > 0 && <HomeBanner images={banner} />}
            <HomeHeading home={home} kind={kind} />
          </DisabledArea>
          <Cards kind={kind} layout={layout} />
        </div>
      </RefreshList>
    </PageFrame>
  );
});

interface CardsProps {
  kind: ItemKind;
  /**
   * Worked out in `ItemTab`, which holds the ref that the layout hook needs. The grid takes the
   * columns from it, each card takes `isWide`.
   */
  layout: CardLayout;
}

const Cards = observer(({ kind, layout }: CardsProps) => {
  const home = useHome();
  const { selection } = home;
  // The kind is also the name of the list in the model, so a further kind needs a property of that
  // name there.
  const items = home[kind];
  // The order of these checks matters. A failure hides even items that are already there. An empty
  // list means loading until `isLoaded`, and only then that there is nothing; three items with
  // `isLoaded` still false go straight to the grid.
  if (home.hasFailed) return <FailedState onRetry={() => void home.loadAgain()} />;
  if (items.length === 0 && !home.isLoaded) return <LoadingState count={6} height={140} isGrid />;
  if (items.length === 0) return <Nothing kind={kind} />;
  // Built-in items can't be dragged, nor can a position without an item, since undefined is not
  // `false`. The start of a drag also begins a selection with that item. Positions 0 to 11 count
  // as early; a card counts as shown when both the page and its own tab are.
  return (
    // A notice says why.
    <DisabledArea isDisabled={home.parts.isCutOff()}>
      <ReorderGrid
        items={items}
        keyOf={({ id }) => id}
        className={styles.cards ?? ''}
        columns={layout.columns}
        canDrag={(position) => items[position]?.isBuiltIn === false}
        onDragStart={(position) => selection.begin(items[position]?.id)}
        onReorder={(order) => void home.saveOrder(order)}
      >
        {(item, position) => (
          <LightCard
            home={home}
            item={item}
            isWide={layout.isWide}
            isShown={home.isShown && home.shownTab === kind}
            isEarly={position < FIRST_SCREEN}
          />
        )}
      </ReorderGrid>
    </DisabledArea>
  );
});

const Nothing = observer(({ kind }: { kind: ItemKind }) => {
  const home = useHome();
  // Undefined when no way to add belongs to this tab; the empty state then gets no button.
  const way = home.waysToAdd.find(({ tab }) => tab === kind);
  // Below the maker's pictures, another one would push the button off small phones.
  const hasPictures = home.parts.news.banner.length > 0;
  // For groups, `false` is spread, which adds nothing: `hint` is then not passed at all.
  return (
    <EmptyState
      picture={
        hasPictures ? undefined : (
          <Illustration name={kind === 'lights' ? 'noDevices' : 'noGroups'} />
        )
      }
      title={kind === 'lights' ? messages.noDevices : messages.noGroups}
      {...(kind === 'lights' && { hint: messages.noDevicesHint })}
      action={way && <Button onPress={() => void home.add(way)}>{messages[way.label]}</Button>}
    />
  );
});

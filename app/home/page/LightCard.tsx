/*
 * Draws one card of the home page, with a power button that gives way to a tick during a
 * selection. The outer `LightCard` holds the place in the grid, decides when to fill it, scrolls
 * to an item just added and follows its live state while that is wanted. The inner `Card` draws
 * what the observed item says at the moment. A press goes to the selection while that is active,
 * and otherwise opens the item.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { PressableArea } from '../../common/button/PressableArea';
import { Tick } from '../../common/choice/Tick';
import { DefaultGroupIcon, MeshIcon, PowerIcon } from '../../common/icon/icons';
import { cardWash } from '../../common/page/cardWash';
import { ProductPicture } from '../../common/picture/ProductPicture';
import { scrollToMiddle } from '../../common/scroll/scrollToMiddle';
import { useNearness } from '../../common/scroll/useNearness';
import { familyOf } from '../../device/families/familyOf';
import { followTarget } from '../../device/session/followLight';
import { messages } from '../../l10n/firstMessages';
import { ModelPicture } from '../../light/picture/ModelPicture';
import type { HomeItem } from './HomeItem';
import type { HomeModel } from './HomeModel';
import styles from './LightCard.module.css';
import { LinkState } from './LinkState';
import { lightDrawing, prepareLightDrawing } from './lightDrawing';
import { withItemActions } from './loadItemActions';
import { switchPower } from './switchPower';

export interface LightCardProps {
  home: HomeModel;
  item: HomeItem;
  /** Picture, name and state stand side by side. */
  isWide: boolean;
  /** The user can see the list. */
  isShown: boolean;
  /** The card is on the first screen, and there from the first moment. */
  isEarly: boolean;
}

/** The place of a light. In a long list, it is filled when the user comes near. */
export const LightCard = observer(({ home, item, isWide, isShown, isEarly }: LightCardProps) => {
  const card = useRef<HTMLDivElement>(null);
  // Asked with '100%' for filling the card and, further down, without it for live state, so the
  // two answers can differ.
  const isNear = useNearness(card, '100%');
  // Goes from false to true and never back, so a card that was scrolled away stays filled.
  // `isEarly` counts for the first render alone: the card at position 12 starts empty, and a later
  // change of order empties none. Setting state while rendering can't loop here, because the
  // condition is false in the next pass.
  const [isFilled, setFilled] = useState(isEarly);
  if (isNear && !isFilled) setFilled(true);
  const isNew = item.id === home.added;
  // An effect, because the ref is set only once the place is mounted. It runs again when `isNew`
  // changes, not with every render.
  useEffect(() => {
    if (isNew) scrollToMiddle(card.current);
  }, [isNew]);
  // `useNearness` is a hook and has to stand before `&&`. Behind `isShown` it would be skipped in
  // some renders, which React forbids.
  useLiveState(item, useNearness(card) && isShown);
  return (
    <div ref={card} className={styles.place} data-wide={isWide || undefined}>
      {isFilled && <Card home={home} item={item} isWide={isWide} />}
    </div>
  );
});

/** One light as it is now. A tap opens it; its power can be switched right here. */
const Card = observer(({ home, item, isWide }: Omit<LightCardProps, 'isShown' | 'isEarly'>) => {
  const { selection } = home;
  const { isUpdating, isMissing, isLightOn, shownLights } = item;
  // `isLightOn` can also be unknown, which doesn't count as lit.
  const isLit = isLightOn === true && !isMissing;
  // Undefined unless the card is lit. The glow, the screen and the colors depend on it, so an
  // unlit card has an empty list of colors.
  const drawing = isLit ? lightDrawing() : undefined;
  // One flat list over all ports: two ports with three colors each give six.
  const colors = shownLights.flatMap(
    ([, lights]) => drawing?.lightColors(lights, item.model) ?? [],
  );
  const { isBuiltIn } = item;
  // A panel is drawn with what it shows.
  const Picture = familyOf(item.model).picture === 'matrix' ? ProductPicture : ModelPicture;
  // A built-in item has no tick, whatever the set of ids holds.
  const isTicked = !isBuiltIn && selection.ids.has(item.id);
  // Gives way to the tick during a selection, except on built-in items, which have none. It is
  // placed in one of two spots below, depending on `isWide`.
  const state = (!selection.isActive || isBuiltIn) && <LinkState item={item} />;

  // The picture's `isOn` has three outcomes: false without power or when the item is missing, else
  // the known state, else 'unknown'. The glow has a layer for each port, while the screen shows
  // the first port only. Of an id such as "a1b2c3d4e5f6", the card shows "D4E5F6".
  return (
    <div
      className={styles.card}
      data-lit={isLit || undefined}
      data-offline={(isMissing && !isUpdating) || undefined}
      data-ticked={(selection.isActive && isTicked) || undefined}
      style={cardWash(colors)}
    >
      {drawing && (
        <div className={styles.light}>
          {shownLights.map(([port, lights]) => (
            <drawing.LightPreview key={port} lights={lights} model={item.model} shape="glow" isOn />
          ))}
        </div>
      )}
      <PressableArea
        className={styles.area}
        pressedScale={1}
        isDisabled={selection.isActive && isBuiltIn}
        {...(selection.isActive && { 'aria-pressed': isTicked })}
        onPress={() => {
          // Built-in items don't get here: their area is disabled during a selection.
          if (selection.isActive) selection.toggle(item.id);
          else {
            void withItemActions(home, ({ openItem }, isMeant) => openItem(home, item, isMeant));
          }
        }}
      >
        <span className={styles.picture}>
          <Picture
            model={item.model}
            drawing={familyOf(item.model).picture}
            colors={colors}
            isOn={item.hasPower && !isMissing && (isLightOn ?? 'unknown')}
          />
          {drawing && shownLights[0] && (
            <drawing.ProductScreen
              lights={shownLights[0][1]}
              model={item.model}
              device={item.shownDevice}
            />
          )}
        </span>
        <span className={styles.name}>
          {item.name}
          {isBuiltIn && <DefaultGroupIcon aria-hidden="true" className={styles.mark} />}
        </span>
        <span className={styles.details}>
          <span className={isBuiltIn ? styles.members : styles.kind}>
            {isBuiltIn ? messages.allOfModel : item.model.name}
            {item.isMeshGroup && <MeshIcon aria-hidden="true" className={styles.mark} />}
          </span>
          {!item.isGroup && <span className={styles.id}>{item.id.slice(-6).toUpperCase()}</span>}
          {isWide && state}
        </span>
        {!isWide && <span className={styles.state}>{state}</span>}
      </PressableArea>
      {selection.isActive ? (
        !isBuiltIn && <Tick isOn={isTicked} className={styles.tick} />
      ) : (
        <IconButton
          label={messages.powerOf(item.name)}
          aria-pressed={isLightOn ?? false}
          isDisabled={!item.canBeSwitched}
          isPending={item.isBusy}
          className={styles.power}
          onPress={() => void switchPower(home, item)}
        >
          <PowerIcon />
        </IconButton>
      )}
    </div>
  );
});

/**
 * Follows the target only while it is wanted. What `followTarget` returns serves as the effect's
 * cleanup, so following ends when the card moves out of reach, the list is hidden, the item
 * changes or the card is unmounted.
 */
function useLiveState(item: HomeItem, isWanted: boolean) {
  useEffect(() => {
    if (!isWanted) return;
    // Runs for each card that becomes wanted, so it has to bear repeated calls.
    prepareLightDrawing();
    return followTarget(item.target);
  }, [item, isWanted]);
}

/*
 * Shows the favourite effects of a light in a bottom sheet, and lets the user sort or remove them
 * in a second one. The first sheet acts on the model at once: a tap on an effect plays it and
 * closes the sheet, while the loop button leaves it open. Closing with 'edit' leads on to the
 * second sheet, which works on a draft of the list. The model gets that draft in a single call,
 * and only when the sheet returns one.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../../common/button/IconButton';
import { PressableArea } from '../../../common/button/PressableArea';
import { DeleteIcon, DragHandleIcon, EditListIcon } from '../../../common/icon/icons';
import { ReorderGrid } from '../../../common/reorder/ReorderGrid';
import { SheetTitle } from '../../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../../common/sheet/showSheet';
import { showValueSheet } from '../../../common/sheet/ValueSheet';
import type { LfxModeKey } from '../../../device/records/LightsConfigData';
import { EffectBadge } from '../../../effects/EffectBadge';
import { lightWith } from '../../../effects/lightWith';
import { messages } from '../../../l10n/messages';
import type { DynamicModel } from './DynamicModel';
import { LoopMark } from './LoopMark';
import styles from './showFavourites.module.css';

/**
 * The id alone would not do, as effects of two mode types can share one. Both sheets use this as
 * the key of their items, so a list must not hold the same effect twice.
 */
const keyOf = ({ modeType, modeId }: LfxModeKey) => `${modeType} ${modeId}`;

/** The effects that the user likes best: to play one, to have all play in turn, to put in order. */
export async function showFavourites(model: DynamicModel): Promise<void> {
  // The sheet has to close before the next one opens, so it passes on the wish to edit as its
  // result. Closed by onDone, it returns nothing and the matter ends here.
  const next = await showRoundedBottomSheet<'edit'>((close) => (
    <Favourites model={model} onDone={() => close()} onEdit={() => close('edit')} />
  ));
  if (next === 'edit') await editFavourites(model);
}

interface FavouritesProps {
  model: DynamicModel;
  onDone: () => void;
  onEdit: () => void;
}

const Favourites = observer(({ model, onDone, onEdit }: FavouritesProps) => {
  // Read from the model while rendering, so the button changes its mark and text when the loop is
  // switched with the sheet still open.
  const isLooping = model.isLoopingFavourites;
  return (
    <>
      <SheetTitle subtitle={messages.countInTotal(model.favourites.length)}>
        {messages.myFavorite}
      </SheetTitle>
      <div className={styles.grid}>
        {model.favourites.map((favourite) => (
          <PressableArea
            key={keyOf(favourite)}
            label={model.nameOf(favourite)}
            className={styles.cell}
            onPress={() => {
              // Not awaited: the sheet closes without waiting for the light to play the effect.
              void model.chooseFavourite(favourite);
              onDone();
            }}
          >
            <EffectBadge
              number={favourite.modeId}
              lights={lightWith(model.home.lights, favourite)}
            />
          </PressableArea>
        ))}
      </div>
      <div className={styles.actions}>
        <PressableArea
          className={styles.action}
          aria-pressed={isLooping}
          onPress={() => void model.toggleFavouriteLoop()}
        >
          <LoopMark isTurning={isLooping} />
          {messages[isLooping ? 'stopLoopingFavoriteEffects' : 'loopAllFavoriteEffects']}
        </PressableArea>
        <IconButton label={messages.edit} isFilled onPress={onEdit}>
          <EditListIcon />
        </IconButton>
      </div>
    </>
  );
});

async function editFavourites(model: DynamicModel): Promise<void> {
  const edited = await showValueSheet<readonly LfxModeKey[]>({
    title: messages.myFavorite,
    subtitle: messages.longPressDragToSort,
    initialValue: model.favourites,
    confirmText: messages.save,
    // The button to remove an effect is there only while more than one is left, so removing can't
    // empty the list. Each change hands over a new array instead of altering the current one.
    content: (favourites, onChange) => (
      <ReorderGrid
        items={favourites}
        keyOf={keyOf}
        columns={1}
        gap={0}
        onReorder={(from, to) => {
          // A copy, because splice works in place and the first list is the model's own
          // favourites.
          const order = [...favourites];
          // The inner splice runs first, so the target index counts in the list without the moved
          // item. With A, B, C, D, from 0 and to 2, taking out A leaves B, C, D, and putting it in
          // at 2 gives B, C, A, D.
          order.splice(to, 0, ...order.splice(from, 1));
          onChange(order);
        }}
      >
        {(favourite) => (
          <div className={styles.row}>
            <EffectBadge
              number={favourite.modeId}
              lights={lightWith(model.home.lights, favourite)}
            />
            <span className={styles.name}>{model.nameOf(favourite)}</span>
            {favourites.length > 1 && (
              <IconButton
                label={`${messages.remove}: ${model.nameOf(favourite)}`}
                onPress={() => onChange(favourites.filter((other) => other !== favourite))}
              >
                <DeleteIcon />
              </IconButton>
            )}
            <DragHandleIcon aria-hidden="true" className={styles.handle} />
          </div>
        )}
      </ReorderGrid>
    ),
  });
  // Without a confirmed result the favourites stay as they were.
  if (edited) await model.saveFavourites(edited);
}

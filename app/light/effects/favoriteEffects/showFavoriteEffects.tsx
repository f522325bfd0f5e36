/*
 * Shows a light's favorites in a bottom sheet, to be played or looped, and in a second sheet, to
 * be sorted or removed. The first sheet closes with 'edit' or with no result, and only 'edit'
 * leads on to the second. While the first reads the model as it renders and so follows each
 * change, the second works on a draft that starts from the list as it was at opening. The model
 * gets that draft only once the user has confirmed it.
 */
import { observer } from 'mobx-react-lite';
import { IconButton } from '../../../common/button/IconButton';
import { PressableArea } from '../../../common/button/PressableArea';
import { DeleteIcon, EditListIcon } from '../../../common/icon/icons';
import { DragHandle } from '../../../common/reorder/DragHandle';
import { ReorderGrid } from '../../../common/reorder/ReorderGrid';
import { SheetTitle } from '../../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../../common/sheet/showSheet';
import { showValueSheet } from '../../../common/sheet/ValueSheet';
import type { LfxModeKey } from '../../../device/records/LightsConfigData';
import { messages } from '../../../l10n/messages';
import { EffectBadge } from '../../picture/EffectBadge';
import { LoopMark } from '../LoopMark';
import type { FavoriteEffectsModel } from './FavoriteEffectsModel';
import styles from './showFavoriteEffects.module.css';

/**
 * The kind is part of the key because effects of two kinds may have the same number: 'regular 5'
 * and 'diy 5' stay apart, for React as well as for the grid that sorts them.
 */
const keyOf = ({ modeType, modeId }: LfxModeKey) => `${modeType} ${modeId}`;

/** The effects that the user likes best: to play one, to have all play in turn, to put in order. */
export async function showFavoriteEffects(model: FavoriteEffectsModel): Promise<void> {
  const next = await showRoundedBottomSheet<'edit'>((close) => (
    <Favorites model={model} onDone={() => close()} onEdit={() => close('edit')} />
  ));
  // The second sheet opens only after the first has given its result, so the two never wait for
  // the user at the same time.
  if (next === 'edit') await editFavorites(model);
}

interface FavoritesProps {
  model: FavoriteEffectsModel;
  onDone: () => void;
  onEdit: () => void;
}

const Favorites = observer(({ model, onDone, onEdit }: FavoritesProps) => {
  // The loop button is disabled by !isLooping && !canLoop. With a loop on and a single favorite
  // left, that is false && true, so the loop can still be stopped though it couldn't be started.
  const isLooping = model.isLooping;
  return (
    <>
      <SheetTitle subtitle={messages.countInTotal(model.favorites.length)}>
        {messages.myFavorite}
      </SheetTitle>
      {model.doListsDiffer && <p className={styles.hint}>{messages.lightsHaveOwnFavorites}</p>}
      <div className={styles.grid}>
        {model.favorites.map((favorite) => (
          <PressableArea
            key={keyOf(favorite)}
            label={model.nameOf(favorite)}
            className={styles.cell}
            onPress={() => {
              // Not awaited: the sheet closes at once, while the light is still being told.
              void model.play(favorite);
              onDone();
            }}
          >
            <EffectBadge light={model.tabs.light} effect={favorite} />
            <span className={styles.caption}>{model.nameOf(favorite)}</span>
          </PressableArea>
        ))}
      </div>
      <div className={styles.actions}>
        <PressableArea
          className={styles.action}
          data-looping={isLooping || undefined}
          isDisabled={!isLooping && !model.canLoop}
          onPress={() => void model.toggleLoop()}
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

async function editFavorites(model: FavoriteEffectsModel): Promise<void> {
  // Kept as the user saw it, since arrange needs it to tell what the user removed from what came
  // in elsewhere. With A B C before, C A edited, and D added by another phone meanwhile, B goes, D
  // stays, and the light gets C A D.
  const before = model.favorites;
  const edited = await showValueSheet<readonly LfxModeKey[]>({
    title: messages.myFavorite,
    subtitle: messages.longPressDragToSort,
    initialValue: before,
    confirmText: messages.save,
    // Each change hands on a new list and leaves the old one as it is. The button to remove is
    // there only while more than one is left, so the draft can't be emptied here.
    content: (favorites, onChange) => (
      <ReorderGrid items={favorites} keyOf={keyOf} columns={1} gap={0} onReorder={onChange}>
        {(favorite) => (
          <div className={styles.row}>
            <EffectBadge light={model.tabs.light} effect={favorite} />
            <span className={styles.name}>{model.nameOf(favorite)}</span>
            {favorites.length > 1 && (
              <IconButton
                label={messages.labelWithValue(messages.remove, model.nameOf(favorite))}
                onPress={() => onChange(favorites.filter((other) => other !== favorite))}
              >
                <DeleteIcon />
              </IconButton>
            )}
            <DragHandle />
          </div>
        )}
      </ReorderGrid>
    ),
  });
  if (edited) await model.arrange(before, edited);
}

/*
 * Lays out the tab for built-in effects: the choice of an effect on top and a row of actions
 * below. One EffectsModel is made for the tab and handed to the parts, so that choosing, looping
 * and pausing work on the same effect. The favorites get a second model, built from the same tabs.
 * As the parts are observers, they redraw by themselves when the light's state changes.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { withCode } from '../../common/code/withCode';
import { FavoriteButton } from '../../common/favorite/FavoriteButton';
import { PauseIcon, PlayIcon, PlaylistIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/lightMessages';
import { useModel } from '../../shell/pages/useModel';
import { FavoriteMark } from '../favorites/FavoriteMark';
import type { LightTabProps } from '../frame/LightTab';
import { AllEffectsButton } from './AllEffects';
import { EffectChoice } from './EffectChoice';
import { EffectsModel } from './EffectsModel';
import styles from './EffectsView.module.css';
import { FavoriteEffectsModel } from './favoriteEffects/FavoriteEffectsModel';
import { LoopButton } from './LoopButton';
import { LoopMark } from './LoopMark';

/** The effects that a light has built in. */
export const EffectsView = observer(({ tabs, tab }: LightTabProps) => {
  const model = useModel(() => new EffectsModel(tabs, tab));
  return (
    <div className={styles.page}>
      <EffectChoice model={model} />
      <div className={styles.actions}>
        <AllEffectsButton model={model} />
        <PlayActions model={model} />
        <FavoriteActions model={model} />
      </div>
    </div>
  );
});

/**
 * `hasPause` looks at the tab's lists and the kind of light, `canPause` at the current effect
 * alone. The button thus stays in its place while the user steps through effects, and is merely
 * disabled for one that can't pause. It counts as pressed while the effect is paused.
 */
const PlayActions = observer(({ model }: { model: EffectsModel }) => (
  <>
    <LoopButton model={model} />
    {model.hasPause && (
      <IconButton
        label={messages.pauseEffect}
        aria-pressed={!model.isPlaying}
        isDisabled={!model.canPause}
        className={styles.action}
        onPress={() => void model.togglePause()}
      >
        {model.isPlaying ? <PauseIcon /> : <PlayIcon />}
      </IconButton>
    )}
  </>
));

/**
 * A capacity of 0 leaves just the mark. Otherwise there is nothing to add or remove without an
 * effect, so nothing is drawn. Both hooks must stay above these early returns, since React needs
 * them called in the same order on each render.
 */
const FavoriteActions = observer(({ model: { tabs, effect } }: { model: EffectsModel }) => {
  const model = useModel(() => new FavoriteEffectsModel(tabs));
  // Points to the playlist button, which FavoriteButton gets as its target. It is passed as a
  // function because the ref is still null during the first render.
  const list = useRef<HTMLButtonElement>(null);
  if (model.capacity === 0) return <FavoriteMark tabs={tabs} effect={effect} />;
  if (!effect) return null;
  return (
    <>
      <FavoriteButton
        target={() => list.current}
        mayAdd={() => model.mayAdd(effect)}
        onAdd={() => void model.add(effect)}
        isFavorite={model.isFavorite(effect)}
        onRemove={() => void model.remove(effect)}
      />
      <IconButton
        ref={list}
        label={messages.myFavorite}
        aria-pressed={model.isLooping}
        className={styles.action}
        onPress={() => {
          // Asked before the import, so that the code of the list isn't loaded when there is
          // nothing to show.
          if (!model.hasAny()) return;
          void withCode(
            () => import('./favoriteEffects/showFavoriteEffects'),
            ({ showFavoriteEffects }) => showFavoriteEffects(model),
          );
        }}
      >
        <PlaylistIcon />
        {model.isLooping && <LoopMark isTurning className={styles.badge} />}
      </IconButton>
    </>
  );
});

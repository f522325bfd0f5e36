/*
 * Lays out the side switch, the picker and the row of actions around one DynamicModel. The
 * picker's names and number come from the effect of the page, while its picture is drawn from
 * shownEffect: during a loop the picture can move on while the number stays. Taps go to the model
 * and aren't awaited; what they change comes back through the observable state of the light.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { IconButton } from '../../common/button/IconButton';
import { FavoriteButton } from '../../common/favorite/FavoriteButton';
import { LoopIcon, PauseIcon, PlayIcon, PlaylistIcon } from '../../common/icon/icons';
import { messages } from '../../l10n/messages';
import { useModel } from '../../shell/pages/useModel';
import { lightWith } from '../picture/lightWith';
import { DynamicModel } from './DynamicModel';
import styles from './DynamicPage.module.css';
import { EffectPicker } from './EffectPicker';
import { LoopMark } from './LoopMark';
import type { ModePageProps } from './modePages';
import { SideSwitch } from './SideSwitch';
import { showFavorites } from './showFavorites';

/** The effects that a controller has built in. */
export const DynamicPage = observer(({ home, page }: ModePageProps) => {
  const model = useModel(() => new DynamicModel(home, page));
  return (
    <div className={styles.page}>
      <SideSwitch home={home} page={page} />
      <EffectPicker
        names={model.names}
        number={model.number}
        onChange={(number) => void model.choose(number)}
        reportOnRelease={home.light.isSlow}
        lights={lightWith(home.lights, model.shownEffect)}
        model={home.light.model}
      />
      <Actions model={model} />
    </div>
  );
});

/**
 * An observer of its own, so that a change of the loop, the pause or the favorites, which are read
 * here, needn't draw the picker anew.
 */
const Actions = observer(({ model }: { model: DynamicModel }) => {
  // The button of the list, which FavoriteButton gets as its target. It is passed as a function
  // because the element doesn't exist yet during the first rendering.
  const list = useRef<HTMLButtonElement>(null);
  return (
    <div className={styles.actions}>
      <IconButton
        label={messages.loopAllEffects}
        aria-pressed={model.isLooping}
        className={styles.action}
        onPress={() => void model.toggleLoop()}
      >
        <LoopIcon />
      </IconButton>
      {model.hasPause && (
        <IconButton
          label={model.isPlaying ? messages.pauseEffect : messages.playEffect}
          aria-pressed={!model.isPlaying}
          isDisabled={!model.canPause}
          className={styles.action}
          onPress={() => void model.togglePause()}
        >
          {model.isPlaying ? <PauseIcon /> : <PlayIcon />}
        </IconButton>
      )}
      <FavoriteButton
        target={() => list.current}
        mayAdd={() => model.mayAddFavorite()}
        onAdd={() => void model.addFavorite()}
        isFavorite={model.isFavorite}
        onRemove={() => void model.removeFavorite()}
      />
      <IconButton
        ref={list}
        label={messages.myFavorite}
        aria-pressed={model.isLoopingFavorites}
        className={styles.action}
        onPress={() => {
          // hasFavorites tells the user itself when there are none, so nothing more is needed here
          // for an empty list.
          if (model.hasFavorites()) void showFavorites(model);
        }}
      >
        <PlaylistIcon />
        {model.isLoopingFavorites && <LoopMark isTurning className={styles.badge} />}
      </IconButton>
    </div>
  );
});

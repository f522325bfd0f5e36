/*
 * Builds the view of the music tab: the choice of effects, the sound panel and a row of buttons.
 * One model handles the effects and another the sound; both are made with useModel and handed to
 * the parts below. A press on a source goes to the music model, which sets the light, and the
 * pressed button is then read from the light's state again, so the view keeps no choice of its
 * own.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { IconButton } from '../../common/button/IconButton';
import {
  DeviceMicrophoneIcon,
  type IconComponent,
  MusicIcon,
  PhoneMicrophoneIcon,
} from '../../common/icon/icons';
import type { SoundSourceType } from '../../device/enumerations';
import { messages } from '../../l10n/messages';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { AllEffectsButton } from '../effects/AllEffects';
import { EffectChoice } from '../effects/EffectChoice';
import { EffectsModel } from '../effects/EffectsModel';
import effectStyles from '../effects/EffectsView.module.css';
import { LoopButton } from '../effects/LoopButton';
import type { LightTabProps } from '../frame/LightTab';
import { MusicModel } from './MusicModel';
import styles from './MusicView.module.css';
import { phoneParts } from './phoneParts';
import { SoundPanel } from './SoundPanel';
import { sourceNames } from './sourceNames';

/**
 * Keyed by the whole type, so that a new kind of source doesn't compile until it has an icon.
 */
const icons: Readonly<Record<SoundSourceType, IconComponent>> = {
  audioPlayer: MusicIcon,
  phoneMicrophone: PhoneMicrophoneIcon,
  inbuiltMicrophone: DeviceMicrophoneIcon,
};

/**
 * The same two models that the rest of the page uses, so that what an extra part changes shows
 * there, too.
 */
export interface MusicExtraProps {
  effects: EffectsModel;
  music: MusicModel;
}

/**
 * Where people choose the effect that the light makes of a sound, and where the sound comes from. A family may add
 * something about its effects.
 */
export const musicViewWith = (Extra?: ComponentType<MusicExtraProps>) =>
  observer(({ tabs, tab }: LightTabProps) => {
    const page = usePage();
    const effects = useModel(() => new EffectsModel(tabs, tab));
    const music = useModel((lifetime) => {
      // Read anew at each call, so that the reactions in the phone's part notice when the page is
      // covered or another tab is selected, and stop the microphone or the music. An index without
      // a tab counts as not shown.
      const isShown = () => page.onTop && tabs.tabs[tabs.selected]?.key === tab.key;
      const { locks } = services.get(PlatformService);
      const { light } = tabs;
      return new MusicModel({ ...phoneParts(), light, locks, isShown, lifetime });
    });
    return (
      <div className={effectStyles.page}>
        <EffectChoice model={effects}>
          {Extra && <Extra effects={effects} music={music} />}
        </EffectChoice>
        <SoundPanel
          phone={music.phone}
          taken={
            music.isTaken ? { name: tabs.light.name, takeBack: () => music.takeBack() } : undefined
          }
        />
        <div className={effectStyles.actions}>
          <AllEffectsButton model={effects} />
          <LoopButton model={effects} />
          <SourceButtons model={music} />
        </div>
      </div>
    );
  });

/**
 * Compares with the source in use instead of counting: a single source that is out of reach leaves
 * model.source undefined, so its button stays and is marked as far.
 */
const SourceButtons = observer(({ model }: { model: MusicModel }) => {
  // With a single source there is nothing to choose: the panel above names it.
  if (model.sources.every((source) => source === model.source)) return null;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend
    <div role="group" aria-label={messages.soundSource} className={styles.sources}>
      {model.sources.map((source) => {
        const Icon = icons[source];
        // A source out of reach can still be pressed, since choose() then tells why it won't do.
        // Undefined leaves data-far out altogether, where React would write false as text.
        return (
          <IconButton
            key={source}
            label={messages[sourceNames[source]]}
            aria-pressed={source === model.source}
            data-far={!model.isInReach(source) || undefined}
            className={effectStyles.action}
            onPress={() => void model.choose(source)}
          >
            <Icon />
          </IconButton>
        );
      })}
    </div>
  );
});

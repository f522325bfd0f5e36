/*
 * Lets people choose between the audio player and the phone's microphone while they edit an effect
 * that follows music. `MusicSource` keeps the choice in an observable box, from which `PhoneSound`
 * reads it; the spectrum goes on to `hearForFrames`. `musicTool` offers this as the controls for
 * music animations.
 */
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { SegmentedSwitch } from '../../../common/choice/SegmentedSwitch';
import type { SoundSourceType } from '../../../device/enumerations';
import { messages } from '../../../l10n/messages';
import { PhoneSound } from '../../../light/music/PhoneSound';
import { phoneParts } from '../../../light/music/phoneParts';
import { SoundPanel } from '../../../light/music/SoundPanel';
import { sourceNames } from '../../../light/music/sourceNames';
import { hearForFrames } from '../../../light/picture/panel/drawnBeside';
import { musicNames } from '../../../panel/animations/animations';
import { useModel } from '../../../shell/pages/useModel';
import { usePage } from '../../../shell/pages/usePage';
import type { Tool } from '../Tool';

/** The app draws each frame: a microphone of the light itself would be of no use. */
const sources = ['audioPlayer', 'phoneMicrophone'] as const satisfies readonly SoundSourceType[];

/** Where the music comes from that an effect follows. */
const MusicSource = observer(() => {
  const page = usePage();
  // The sound gets the lifetime of this model. The choice isn't stored: a new model starts with
  // the audio player.
  const { source, phone } = useModel((lifetime) => {
    const chosen = observable.box<(typeof sources)[number]>('audioPlayer');
    const sound = new PhoneSound({
      ...phoneParts(),
      // Passed as functions, so the sound can ask for the present source and page state instead of
      // keeping those from its creation.
      source: () => chosen.get(),
      isShown: () => page.onTop,
      isFollowed: () => true,
      onSpectrum: hearForFrames,
      lifetime,
    });
    return { source: chosen, phone: sound };
  });
  return (
    <>
      <SegmentedSwitch
        label={messages.audio}
        isWide
        value={source.get()}
        segments={sources.map((value) => ({ value, label: messages[sourceNames[value]] }))}
        onChange={(value) => {
          // The source is switched before playing starts. `runInAction` is there because MobX
          // wants observables changed within actions.
          runInAction(() => source.set(value));
          // Going back to the player resumes its track; with none loaded, only the source changes.
          if (value === 'audioPlayer' && phone.player?.track) void phone.player.play();
        }}
      />
      <SoundPanel phone={phone} />
    </>
  );
});

/**
 * `limitsOf` turns the one layer above into a limit of two, the lowest of which is fixed.
 */
export const musicTool: Tool<(typeof musicNames)[number]> = {
  edits: musicNames,
  Controls: MusicSource,
  tab: 'audio',
  layersAbove: 1,
};

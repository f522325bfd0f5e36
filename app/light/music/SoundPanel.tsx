import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { WarningIcon } from '../../common/icon/icons';
import { SoundBars } from '../../common/picture/SoundBars';
import { messages, type TextKey } from '../../l10n/messages';
import { type MusicModel, type SoundProblem, sourceNames } from './MusicModel';
import { PlayerBar } from './player/PlayerBar';
import styles from './SoundPanel.module.css';

const problems: Readonly<Record<SoundProblem, TextKey>> = {
  insecure: 'microphoneNeedsSecurePage',
  refused: 'allowMicrophoneHint',
  missing: 'microphoneMissing',
  lost: 'microphoneLost',
};

/** Tells what the light hears, and why it hears nothing. */
export const SoundPanel = observer(({ model }: { model: MusicModel }) => {
  const { source, problem } = model;
  if (source === 'audioPlayer') {
    return (
      <div className={styles.panel}>
        <PlayerBar player={model.player} onOpenPlaylist={() => void model.openPlaylist()} />
      </div>
    );
  }
  return (
    <div className={styles.panel} role="status">
      {problem ? <Problem model={model} problem={problem} /> : <Listening model={model} />}
    </div>
  );
});

/** Whoever serves the app to other machines does so in both ways, at one address. */
const openSecurely = () => location.assign(location.href.replace(/^http:/, 'https:'));

const Problem = ({ model, problem }: { model: MusicModel; problem: SoundProblem }) => (
  <>
    <WarningIcon className={styles.warning} aria-hidden />
    <span className={styles.text}>{messages[problems[problem]]}</span>
    <Button
      kind="secondary"
      isCompact
      onPress={() => (problem === 'insecure' ? openSecurely() : model.tryAgain())}
    >
      {problem === 'insecure' ? messages.openSecurePage : messages.retry}
    </Button>
  </>
);

const Listening = observer(
  ({ model: { source, isListening, isSilent } }: { model: MusicModel }) => (
    <>
      <SoundBars isPlaying={(source === 'inbuiltMicrophone' || isListening) && !isSilent} />
      <span className={styles.text}>
        {source && <span className={styles.source}>{messages[sourceNames[source]]}</span>}
        {isSilent ? messages.musicIsSilent : messages.usingMicToTriggerMusicEffect}
      </span>
    </>
  ),
);

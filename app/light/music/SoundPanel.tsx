/*
 * Turns the state of a PhoneSound into one of four views: the player's bar, a warning that another
 * phone has the light, a warning about the microphone, or moving bars. It keeps no state itself;
 * its buttons call back into the phone's sound or the given takeBack.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { WarningIcon } from '../../common/icon/icons';
import { SoundBars } from '../../common/picture/SoundBars';
import { messages, type TextKey } from '../../l10n/messages';
import type { PhoneSound, SoundProblem } from './PhoneSound';
import { PlayerBar } from './player/PlayerBar';
import styles from './SoundPanel.module.css';
import { sourceNames } from './sourceNames';

/**
 * Holds keys rather than texts, which are looked up when the warning is drawn.
 */
const problems: Readonly<Record<SoundProblem, TextKey>> = {
  insecure: 'microphoneNeedsSecurePage',
  refused: 'allowMicrophoneHint',
  missing: 'microphoneMissing',
  lost: 'microphoneLost',
};

export interface SoundPanelProps {
  phone: PhoneSound;
  /** Set while the light follows another phone: the name of that phone, and how this one gets the light back. */
  taken?: { name: string; takeBack: () => void } | undefined;
}

/** Tells where the sound comes from, and why nothing is heard. */
export const SoundPanel = observer(({ phone, taken }: SoundPanelProps) => {
  const { source, problem } = phone;
  // Comes before the warnings, which concern microphones. The player is undefined until the
  // playlist has been loaded, and the bar is drawn even then.
  if (source === 'audioPlayer') {
    return (
      <div className={styles.panel}>
        <PlayerBar player={phone.player} onOpenPlaylist={() => void phone.openPlaylist()} />
      </div>
    );
  }
  // The order matters: while another phone has the light, trying the microphone again here would
  // not help, so that warning hides a problem.
  return (
    <div className={styles.panel} role="status">
      {taken ? (
        <Warning
          text={messages.deviceInUse(taken.name)}
          action={messages.useHere}
          onPress={taken.takeBack}
        />
      ) : problem ? (
        <Problem phone={phone} problem={problem} />
      ) : (
        <Listening phone={phone} />
      )}
    </div>
  );
});

/** A host that serves other machines answers HTTP and HTTPS at the same port. */
const openSecurely = () => location.assign(location.href.replace(/^http:/, 'https:'));

/**
 * Trying again can't cure an insecure page, as browsers give the microphone only to secure ones,
 * so that case loads the page anew over HTTPS.
 */
const Problem = ({ phone, problem }: { phone: PhoneSound; problem: SoundProblem }) => (
  <Warning
    text={messages[problems[problem]]}
    action={problem === 'insecure' ? messages.openSecurePage : messages.retry}
    onPress={() => (problem === 'insecure' ? openSecurely() : phone.tryAgain())}
  />
);

interface WarningProps {
  text: string;
  action: string;
  onPress: () => void;
}

const Warning = ({ text, action, onPress }: WarningProps) => (
  <>
    <WarningIcon className={styles.warning} aria-hidden />
    <span className={styles.text}>{text}</span>
    <Button kind="secondary" isCompact onPress={onPress}>
      {action}
    </Button>
  </>
);

/**
 * The light's own microphone doesn't set isListening, so its bars move by the source alone. Those
 * for the phone wait until its microphone is open, and rest once it has heard nothing for more
 * than 4000 ms.
 */
const Listening = observer(
  ({ phone: { source, isListening, isSilent } }: { phone: PhoneSound }) => (
    <>
      <SoundBars isPlaying={(source === 'inbuiltMicrophone' || isListening) && !isSilent} />
      <span className={styles.text}>
        {source && <span className={styles.source}>{messages[sourceNames[source]]}</span>}
        {isSilent ? messages.musicIsSilent : messages.usingMicToTriggerMusicEffect}
      </span>
    </>
  ),
);

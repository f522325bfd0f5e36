/*
 * Lets the user choose in a sheet which sound the light listens for, or none, and hear an example
 * of each sound first. The sheet starts from the controller's setting, and the light is changed
 * only once the sheet has given a value. Playing an example goes through the same onChange as
 * picking it, and a single abort controller stands for the sample that plays at the moment.
 */
import { useEffect, useRef, useState } from 'react';
import { logWarn } from '../../../base/log';
import { IconButton } from '../../../common/button/IconButton';
import { OptionSelector } from '../../../common/choice/OptionSelector';
import { SoundIcon } from '../../../common/icon/icons';
import { SoundBars } from '../../../common/picture/SoundBars';
import { showValueSheet } from '../../../common/sheet/ValueSheet';
import { FunToggleSwitch } from '../../../device/enumerations';
import { messages, type TextKey } from '../../../l10n/messages';
import type { Light } from '../../Light';
import { controllerSettings } from '../controllerSettings';
import styles from './chooseSoundTrigger.module.css';
import { playSample, type Sound } from './playSample';
import { SoundPicture } from './SoundPicture';

/**
 * The record type asks for every member of FunToggleSwitch, so a new sound doesn't compile until
 * it has a name here.
 */
export const soundTriggerNames: Readonly<Record<FunToggleSwitch, TextKey>> = {
  disable: 'off',
  whistle: 'whistle',
  snapFingers: 'fingerSnap',
};

const descriptions: Readonly<Record<FunToggleSwitch, TextKey>> = {
  disable: 'doNotEnableThisFeature',
  whistle: 'toggleLightsWithWhistle',
  snapFingers: 'toggleLightsBySnappingFingers',
};

export const soundTriggerOf = (light: Light): FunToggleSwitch =>
  controllerSettings(light).soundTrigger ?? 'disable';

export async function chooseSoundTrigger(light: Light): Promise<void> {
  const sound = await showValueSheet<FunToggleSwitch>({
    title: messages.funSwitch,
    initialValue: soundTriggerOf(light),
    content: (value, onChange) => <Choices value={value} onChange={onChange} />,
  });
  // Without a value, nothing is sent. 'disable' is a non-empty string, so switching the feature
  // off passes this check as well.
  if (sound) await light.change((device) => device.setFunToggleSwitch(sound));
}

interface ChoicesProps {
  value: FunToggleSwitch;
  onChange: (value: FunToggleSwitch) => void;
}

/** Each choice has an example to listen to. Playing that chooses it, too. */
function Choices({ value, onChange }: ChoicesProps) {
  // The sound whose button shows the moving bars; undefined while none plays.
  const [played, setPlayed] = useState<Sound>();
  // A ref, because play compares with the newest controller after its wait, and replacing it needs
  // no render.
  const player = useRef<AbortController>(undefined);
  // Stops a running sample when the choices leave the screen. The ref is read at that moment, not
  // on mount.
  useEffect(() => () => player.current?.abort(), []);

  async function play(sound: Sound): Promise<void> {
    onChange(sound);
    player.current?.abort();
    const own = new AbortController();
    player.current = own;
    setPlayed(sound);
    // A sample that can't be played is only logged: the choice made above stands, and the bars
    // still go away below.
    await playSample(sound, own.signal).catch((error) => logWarn('SoundTrigger', error));
    // Only the newest call clears the bars. If snapFingers is pressed while whistle plays, the
    // call for whistle ends later, finds another controller in player and leaves the bars of
    // snapFingers alone.
    if (player.current === own) setPlayed(undefined);
  }

  return (
    <OptionSelector
      label={messages.funSwitch}
      layout="list"
      value={value}
      options={FunToggleSwitch.members.map((member) => ({
        value: member,
        label: messages[descriptions[member]],
      }))}
      renderOption={(option) => <Choice sound={option.value} description={option.label} />}
      action={({ value: sound }) =>
        sound !== 'disable' && (
          <IconButton
            label={messages.labelWithValue(
              messages.playExample,
              messages[soundTriggerNames[sound]],
            )}
            onPress={() => void play(sound)}
          >
            {played === sound ? <SoundBars isPlaying /> : <SoundIcon />}
          </IconButton>
        )
      }
      onChange={onChange}
    />
  );
}

function Choice({ sound, description }: { sound: FunToggleSwitch; description: string }) {
  return (
    <>
      <span className={styles.picture}>
        <SoundPicture sound={sound} />
      </span>
      <span className={styles.words}>
        <strong className={styles.name}>{messages[soundTriggerNames[sound]]}</strong>
        <span className={styles.description}>{description}</span>
      </span>
    </>
  );
}

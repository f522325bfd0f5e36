import { useState } from 'react';
import { logWarn } from '../../../base/log';
import { Button } from '../../../common/button/Button';
import { OptionSelector } from '../../../common/choice/OptionSelector';
import { SoundIcon } from '../../../common/icon/icons';
import { SoundBars } from '../../../common/picture/SoundBars';
import { showValueSheet } from '../../../common/sheet/ValueSheet';
import { FunToggleSwitch } from '../../../device/enumerations';
import { messages, type TextKey } from '../../../l10n/messages';
import type { Light } from '../../Light';
import { controllerSettings } from '../controllerSettings';
import styles from './chooseSoundTrigger.module.css';
import { playSample } from './playSample';
import { SoundPicture } from './SoundPicture';

export const soundTriggerTexts: Readonly<Record<FunToggleSwitch, TextKey>> = {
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
    content: (value, onChange) => (
      <>
        <OptionSelector
          label={messages.funSwitch}
          layout="list"
          value={value}
          options={FunToggleSwitch.members.map((member) => ({
            value: member,
            label: messages[soundTriggerTexts[member]],
          }))}
          renderOption={(option) => <Choice sound={option.value} description={option.label} />}
          onChange={onChange}
        />
        <SampleButton sound={value} />
      </>
    ),
  });
  if (sound) await light.change((device) => device.setFunToggleSwitch(sound));
}

const names: Readonly<Record<FunToggleSwitch, TextKey>> = {
  disable: 'off',
  whistle: 'whistle',
  snapFingers: 'fingerSnap',
};

function Choice({ sound, description }: { sound: FunToggleSwitch; description: string }) {
  return (
    <>
      <span className={styles.picture}>
        <SoundPicture sound={sound} />
      </span>
      <span className={styles.words}>
        <strong className={styles.name}>{messages[names[sound]]}</strong>
        <span className={styles.description}>{description}</span>
      </span>
    </>
  );
}

function SampleButton({ sound }: { sound: FunToggleSwitch }) {
  const [isPlaying, setPlaying] = useState(false);
  async function play(): Promise<void> {
    if (sound === 'disable') return;
    setPlaying(true);
    try {
      await playSample(sound);
    } catch (error) {
      logWarn('SoundTrigger', error);
    }
    setPlaying(false);
  }
  return (
    <Button
      kind="plain"
      icon={SoundIcon}
      isDisabled={sound === 'disable' || isPlaying}
      onPress={() => void play()}
    >
      {messages.playExample} {isPlaying && <SoundBars isPlaying />}
    </Button>
  );
}

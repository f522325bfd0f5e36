/*
 * Shows a card for each of four vehicle signals and sets what the light does when one comes. A
 * trigger is a part of the light, addressed by its index, so its effect is edited on the same
 * control page as a channel's. Its settings are read from the speaker's configuration and changed
 * by sending single fields to the device; nothing is kept here. Switches and menu rows therefore
 * follow the configuration as it is observed, not the answer the user just gave.
 */
import { observer } from 'mobx-react-lite';
import { Switch } from '../../../common/choice/Switch';
import { ControllerIcon, EditIcon, WaitingIcon } from '../../../common/icon/icons';
import { showPickerSheet } from '../../../common/sheet/showPickerSheet';
import { portBits } from '../../../device/protocol';
import type { TriggerConfig } from '../../../device/records/TriggerConfig';
import { shortListText } from '../../../l10n/listText';
import { messages, type TextKey } from '../../../l10n/messages';
import type { LightTabProps } from '../../../light/frame/LightTab';
import type { Light } from '../../../light/Light';
import { lightColors } from '../../../light/picture/lightColors';
import { askChannels } from '../slots/askChannels';
import { effectSummary } from '../slots/effectSummary';
import { namesOf } from '../slots/namesOf';
import { renameSlot } from '../slots/rename';
import { SlotCard, SlotGrid } from '../slots/SlotCard';
import type { SlotNames } from '../slots/SlotNames';
import { showSlotMenu } from '../slots/showSlotMenu';
import { openControl } from './ChannelsView';
import { channelNames } from './channelLights';
import styles from './TriggersView.module.css';

/** In the order of their numbers. */
const signals = ['left', 'right', 'brake', 'backCar'] as const satisfies readonly TextKey[];

/**
 * 0 to 30, both included.
 */
const seconds = Array.from({ length: 31 }, (_, second) => second);
const secondsText = (value: number) => `${value} s`;

/** What the channels do when the vehicle turns, brakes or goes back. */
export const TriggersView = observer(({ tabs: { light } }: LightTabProps) => (
  <SlotGrid>
    <p className={styles.explanation}>{messages.setEffectOnTriggerSignal}</p>
    {signals.map((signal, index) => (
      <TriggerCard key={signal} light={light} signal={signal} index={index} />
    ))}
  </SlotGrid>
));

interface TriggerCardProps {
  light: Light;
  signal: TextKey;
  index: number;
}

const TriggerCard = observer(({ light, signal, index }: TriggerCardProps) => {
  // The names are stored per light, while the signal's own text is fixed and stands below the name
  // as a detail.
  const { triggers } = namesOf(light);
  const trigger = light.part({ trigger: index });
  const config = configOf(light, index);
  const name = triggers.nameOf(index);
  // The flag has the opposite sense: a trigger is on when it does not use the default effect.
  // Without a configuration the comparison fails, so it shows as off, and the switch is disabled.
  const isOn = config?.useDefaultLightingEffect === false;
  return (
    <SlotCard
      shape="row"
      name={name}
      detail={
        <>
          {messages[signal]}
          {isOn && <> · {effectSummary(trigger)}</>}
        </>
      }
      colors={isOn ? lightColors(trigger.state, trigger.model) : []}
      onPress={isOn ? () => openControl(trigger, name) : undefined}
      onMenu={() => showMenu(trigger, triggers, index, () => configOf(light, index))}
    >
      <Switch
        label={name}
        isSelected={isOn}
        isDisabled={!config}
        onChange={(on) => configure(trigger, { useDefaultLightingEffect: !on })}
      />
    </SlotCard>
  );
});

/**
 * Undefined while the light has no speaker data, or when that has no entry for this index.
 */
const configOf = ({ speaker }: Light, index: number): TriggerConfig | undefined =>
  speaker?.config.triggerConfigs[index];

/**
 * Takes just the fields to change. The trigger's lights can't be passed, as the type leaves them
 * out.
 */
async function configure(
  trigger: Light,
  values: Partial<Omit<TriggerConfig, 'lights'>>,
): Promise<void> {
  await trigger.change((device) => device.sendTriggerConfiguration(values));
}

/**
 * Gets the configuration as a function, so that the rows of an open menu show new values after
 * each change.
 */
function showMenu(
  trigger: Light,
  triggers: SlotNames,
  index: number,
  config: () => TriggerConfig | undefined,
): void {
  // Taken once when the menu opens; the position in this list is the channel's index into
  // `portBits`.
  const names = channelNames(trigger);
  // Without a configuration no channel is chosen, and the duration below is 0 seconds.
  const chosen = () => config()?.ports ?? 0;
  const duration = () => config()?.lightingEffectDuration ?? 0;
  showSlotMenu(
    () => triggers.nameOf(index),
    [
      {
        icon: EditIcon,
        title: messages.renameTrigger,
        onPress: () => renameSlot(triggers, index),
      },
      {
        icon: WaitingIcon,
        title: messages.effectTime,
        value: () => secondsText(duration()),
        async onPress() {
          const lightingEffectDuration = await showPickerSheet({
            title: messages.effectTime,
            values: seconds,
            textOf: secondsText,
            value: duration(),
          });
          // Compared with undefined, because 0 seconds is a valid choice that a plain truth check
          // would drop.
          if (lightingEffectDuration !== undefined) {
            await configure(trigger, { lightingEffectDuration });
          }
        },
      },
      {
        icon: ControllerIcon,
        title: messages.channels,
        // Keeps the names whose bit is set: with only the second bit chosen, just the second
        // channel's name is left. An index beyond `portBits` gets 0 and never matches.
        value: () =>
          shortListText(names.filter((_, channel) => chosen() & (portBits[channel] ?? 0))),
        async onPress() {
          // A trigger may have no channels, unlike a group, so an answer of 0 is sent too.
          const ports = await askChannels({ names, chosen: chosen(), mayBeNone: true });
          if (ports !== undefined) await configure(trigger, { ports });
        },
      },
    ],
  );
}

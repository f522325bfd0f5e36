/*
 * Draws one wide card that stands for all channels, followed by a card for each single channel.
 * Each card works on a part of the same light, picked by its port bits, so a tap or a switch
 * reaches just those channels. What is shown comes from the observed light and the stored names,
 * and a switch only sends a command. The groups and triggers views borrow the helpers at the end
 * to switch a part or open its control page.
 */
import { observer } from 'mobx-react-lite';
import { Switch } from '../../../common/choice/Switch';
import { showWarningToast } from '../../../common/notice/toasts';
import { ALL_PORTS } from '../../../device/operations/LightPlace';
import { messages } from '../../../l10n/messages';
import type { LightTabProps } from '../../../light/frame/LightTab';
import type { Light } from '../../../light/Light';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { channelControl } from '../pages';
import { effectSummary } from '../slots/effectSummary';
import { namesOf } from '../slots/namesOf';
import { OnOffButtons } from '../slots/OnOffButtons';
import { renameSlot } from '../slots/rename';
import { SlotCard, SlotGrid } from '../slots/SlotCard';
import type { SlotNames } from '../slots/SlotNames';
import { channelLights, colorsOf } from './channelLights';

/** Every channel by itself, and all as one. */
export const ChannelsView = observer(({ tabs: { light } }: LightTabProps) => {
  const { channels: names } = namesOf(light);
  const all = light.part({ ports: ALL_PORTS });
  // A channel whose state is still unknown counts as off here, since anything but a true `isOn`
  // does.
  const isAnyOff = () => channelLights(light).some(({ isOn }) => !isOn);
  return (
    <SlotGrid>
      <SlotCard
        shape="row"
        name={messages.allChannels}
        onPress={() => {
          // The check is handed over as a function, not as its result, so that it can be asked
          // again later.
          if (isAnyOff()) showWarningToast(messages.turnOnAllChannelsFirst, isAnyOff);
          else openControl(all, messages.allChannels);
        }}
      >
        <OnOffButtons name={messages.allChannels} onSwitch={(on) => switchTo(all, on)} />
      </SlotCard>
      {channelLights(light).map((channel, index) => (
        <ChannelCard key={channel.target.at?.ports} {...{ channel, index, names }} />
      ))}
    </SlotGrid>
  );
});

interface ChannelCardProps {
  channel: Light;
  index: number;
  names: SlotNames;
}

const ChannelCard = observer(({ channel, index, names }: ChannelCardProps) => {
  const name = names.nameOf(index);
  // Undefined becomes false: a channel of unknown state is shown as off and can't be opened.
  const isOn = channel.isOn === true;
  return (
    <SlotCard
      name={name}
      detail={isOn ? effectSummary(channel) : messages.off}
      colors={colorsOf(channel)}
      onPress={isOn ? () => openControl(channel, name) : undefined}
      onMenu={() => void renameSlot(names, index)}
    >
      <Switch label={name} isSelected={isOn} onChange={(on) => switchTo(channel, on)} />
    </SlotCard>
  );
});

export function switchTo(light: Light, on: boolean): void {
  // Nobody waits for the outcome; callers that need it call `change` themselves, as storing a
  // scene does.
  void light.change((device) => device.turnOnOff(on));
}

export function openControl(light: Light, name: string): void {
  void services.get(NavigatorService).open(channelControl, { light, name });
}

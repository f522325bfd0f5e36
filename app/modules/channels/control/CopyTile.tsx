/*
 * Offers to copy this light's channel settings to other channels. It works out which channels the
 * light doesn't cover, names the only one in the title or asks for a choice, and sends the copy
 * command with the chosen ports.
 */
import { observer } from 'mobx-react-lite';
import { CopyIcon } from '../../../common/icon/icons';
import { showToast } from '../../../common/notice/toasts';
import { SettingsTile } from '../../../common/page/SettingsTile';
import { portBits } from '../../../device/protocol';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import { channelNames } from '../home/channelLights';
import { askChannels } from '../slots/askChannels';

/** Gives other channels the settings of this one. With two, there is nothing to choose. */
export const CopyTile = observer(({ light }: { light: Light }) => {
  // Without a target part no bit is set, so every channel counts as another one.
  const own = light.target.at?.ports ?? 0;
  // Own channels become undefined instead of being removed, so that each index still fits
  // portBits.
  const names = channelNames(light).map((name, index) =>
    (portBits[index] ?? 0) & own ? undefined : name,
  );
  // Only here are the gaps dropped, for counting and for the title.
  const others = names.flatMap((name) => name ?? []);
  const title = messages.applyTo(others.length === 1 ? others.join() : messages.channelEllipsis);

  async function copy(): Promise<void> {
    // The position of the first remaining name gives its port bit. It is used only when exactly
    // one name is left.
    const only = portBits[names.findIndex((name) => name !== undefined)];
    const to = others.length === 1 ? only : await askChannels({ title, names });
    // Without chosen ports nothing is sent and no toast appears.
    if (to === undefined) return;
    const isDone = await light.change((device) => device.copyChannelSettings(to));
    if (isDone) showToast(messages.saved, { position: 'bottom' });
  }

  return <SettingsTile icon={CopyIcon} title={title} onPress={() => void copy()} />;
});

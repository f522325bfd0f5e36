/*
 * Shows the user's channel groups as cards, and lets them be added, renamed, given other channels
 * and deleted. A group is only a stored name with a set of port bits; switching or opening one
 * acts on the part of the light that has those bits. The groups come from the names kept for the
 * light, and every edit goes through that shared store, whose observable list then redraws the
 * cards. Edits ask the user first and write afterwards, so closing a question leaves the group as
 * it was.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../../common/button/Button';
import { confirmLoss } from '../../../common/dialog/confirmLoss';
import { ControllerIcon, DeleteIcon, EditIcon, GroupIcon } from '../../../common/icon/icons';
import { showWarningToast } from '../../../common/notice/toasts';
import { LoadingState } from '../../../common/state/LoadingState';
import { EmptyState } from '../../../common/state/StateView';
import { withBusy } from '../../../common/waiting/withBusy';
import { portBits } from '../../../device/protocol';
import { shortListText } from '../../../l10n/listText';
import { messages } from '../../../l10n/messages';
import type { LightTabProps } from '../../../light/frame/LightTab';
import type { Light } from '../../../light/Light';
import { askChannels } from '../slots/askChannels';
import { type ChannelGroup, type ChannelGroups, MOST_GROUPS } from '../slots/ChannelGroups';
import { namesOf } from '../slots/namesOf';
import { OnOffButtons } from '../slots/OnOffButtons';
import { askSlotName } from '../slots/rename';
import { SlotCard, SlotGrid } from '../slots/SlotCard';
import { showSlotMenu } from '../slots/showSlotMenu';
import { openControl, switchTo } from './ChannelsView';
import { channelNames, colorsOf } from './channelLights';

/**
 * Holds for a new group and for a renamed one alike.
 */
const LONGEST_NAME = 15;

/** Channels that belong together, under a name of the user's. */
export const GroupsView = observer(({ tabs: { light } }: LightTabProps) => {
  const { groups } = namesOf(light);
  const add = <Button onPress={() => void addGroup(light)}>{messages.addGroup}</Button>;
  // Must come before the check for an empty list: the list is empty until it has been read, and
  // the user would be told that there are no groups.
  if (!groups.isRead) return <LoadingState count={2} />;
  if (groups.groups.length === 0) {
    return <EmptyState icon={GroupIcon} title={messages.noGroupsTitle} action={add} />;
  }
  return (
    <SlotGrid>
      {groups.groups.map((group) => (
        <GroupCard key={group.groupId} light={light} group={group} />
      ))}
      {add}
    </SlotGrid>
  );
});

const GroupCard = observer(({ light, group }: { light: Light; group: ChannelGroup }) => {
  const { name, channels } = group;
  // The bits of the group serve directly as the ports of the part, so one command reaches all of
  // its channels.
  const part = light.part({ ports: channels });
  return (
    <SlotCard
      shape="block"
      name={name}
      detail={numbersOf(group)}
      colors={colorsOf(part)}
      onPress={() => {
        // A group that isn't on, or whose state is unknown, can't be opened; the toast gets a
        // function that looks at the state anew.
        if (part.isOn) openControl(part, name);
        else showWarningToast(messages.turnOnAllChannelsInGroupFirst, () => !part.isOn);
      }}
      onMenu={() => showMenu(light, group.groupId)}
    >
      <OnOffButtons name={name} onSwitch={(on) => switchTo(part, on)} />
    </SlotCard>
  );
});

/**
 * Turns the bits into channel numbers counted from 1: with the first and third of `portBits` set,
 * the list has 1 and 3. The empty array drops a channel that isn't in the group.
 */
const numbersOf = ({ channels }: ChannelGroup) =>
  shortListText(portBits.flatMap((bit, index) => (channels & bit ? `${index + 1}` : [])));

async function addGroup(light: Light): Promise<void> {
  const { groups } = namesOf(light);
  // Tells the user before any question is asked. `add` has a limit of its own, but throws only
  // after both answers were given.
  if (groups.groups.length >= MOST_GROUPS) {
    showWarningToast(messages.onlyAddUpToTenGroups);
    return;
  }
  // Undefined means that no choice was made, and ends it here. No bits at all can't come back,
  // because `mayBeNone` isn't set.
  const channels = await askChannels({ names: channelNames(light) });
  if (channels === undefined) return;
  const name = await askSlotName(messages.groupName, LONGEST_NAME);
  if (name !== undefined) await withBusy(() => groups.add(name, channels));
}

function showMenu(light: Light, groupId: number): void {
  const { groups } = namesOf(light);
  // Looks the group up by its number each time, because saving puts a new object into the list;
  // one caught when the menu opened would show the old name and channels.
  const now = () => groups.groups.find((group) => group.groupId === groupId);
  showSlotMenu(
    () => now()?.name ?? '',
    [
      {
        icon: EditIcon,
        title: messages.renameGroup,
        onPress: () =>
          changeGroup(groups, now(), async ({ name }) => {
            const newName = await askSlotName(messages.renameGroup, LONGEST_NAME, name);
            return newName === undefined ? undefined : { name: newName };
          }),
      },
      {
        icon: ControllerIcon,
        title: messages.channels,
        value: () => numbersOf(now() ?? { groupId, name: '', channels: 0 }),
        onPress: () =>
          changeGroup(groups, now(), async (group) => {
            const channels = await askChannels({
              names: channelNames(light),
              chosen: group.channels,
            });
            return channels === undefined ? undefined : { channels };
          }),
      },
      {
        icon: DeleteIcon,
        title: messages.delete,
        isDanger: true,
        // Gives its promise back to the menu, which learns from it whether the group is gone.
        onPress: () => removeGroup(groups, now()),
      },
    ],
  );
}

/**
 * Common path of renaming and choosing channels: `ask` gives only the fields that change, or
 * undefined to leave all as it is. A group that no longer exists is not asked about.
 */
async function changeGroup(
  groups: ChannelGroups,
  group: ChannelGroup | undefined,
  ask: (group: ChannelGroup) => Promise<Partial<ChannelGroup> | undefined>,
): Promise<void> {
  const change = group && (await ask(group));
  // The changed fields are laid over the old group, so `groupId` stays and `save` replaces the
  // entry instead of adding one.
  if (change) await withBusy(() => groups.save({ ...group, ...change }));
}

/** Gives whether it is gone. */
async function removeGroup(groups: ChannelGroups, group: ChannelGroup | undefined) {
  // A group that is already missing counts as removed, without a question.
  if (!group) return true;
  const isSure = await confirmLoss({
    title: messages.delete,
    content: messages.wantToRemoveGroup(group.name),
    confirmText: messages.ok,
  });
  // False if the user declines; otherwise it depends on whether the removal was carried out.
  return isSure && (await withBusy(() => groups.remove(group))).done;
}

/*
 * Shows the home page of a controller with separate channels: a picture of all of them above tabs
 * for channels, scenes, triggers and groups. The last two depend on the device and are decided
 * when the page is first shown. The picture observes the channel lights and is redrawn when their
 * state changes, independently of the tabs.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CarIcon, GroupIcon, LightIcon, PictureIcon } from '../../../common/icon/icons';
import { familyOf } from '../../../device/families/familyOf';
import type { DevicePageProps } from '../../../light/DevicePageProps';
import { LightPage } from '../../../light/frame/LightPage';
import type { LightTab } from '../../../light/frame/LightTab';
import type { Light } from '../../../light/Light';
import { LightPreview } from '../../../light/picture/LightPreview';
import { channelsSettings } from '../pages';
import styles from './ChannelsHomePage.module.css';
import { ChannelsView } from './ChannelsView';
import { channelLights } from './channelLights';
import { GroupsView } from './GroupsView';
import { ScenesView } from './ScenesView';
import { TriggersView } from './TriggersView';

const channels: LightTab = {
  key: 'channels',
  label: 'channels',
  icon: LightIcon,
  content: ChannelsView,
};
const scenes: LightTab = { key: 'scenes', label: 'scenes', icon: PictureIcon, content: ScenesView };
const triggers: LightTab = {
  key: 'triggers',
  label: 'triggers',
  icon: CarIcon,
  content: TriggersView,
};
const groups: LightTab = { key: 'groups', label: 'groups', icon: GroupIcon, content: GroupsView };

/**
 * Channels and scenes are fixed. Triggers need the matching command, and groups need at least
 * three channels, so a controller with two channels and no trigger command gets two tabs.
 */
function tabsOf(light: Light): readonly LightTab[] {
  // One device whose family lacks the command is enough to hide the tab, as a light can stand for
  // several devices.
  const hasTriggers = light.devices.every(
    ({ model }) => familyOf(model).codes.configTrigger !== undefined,
  );
  // Of two channels there is but one group: both.
  const hasGroups = channelLights(light).length > 2;
  // The order of this array is the order of the tabs, with the optional ones at the end.
  return [channels, scenes, ...(hasTriggers ? [triggers] : []), ...(hasGroups ? [groups] : [])];
}

/** The home of controllers whose channels each show something of their own. */
export const ChannelsHomePage = ({ light }: DevicePageProps) => {
  // The initializer runs on the first render only, so the list stays the same array while the page
  // is open and tabs don't come or go under the user. A different light passed to the same
  // instance would keep the first one's tabs.
  const [tabs] = useState(() => tabsOf(light));
  return (
    <LightPage
      light={light}
      tabs={tabs}
      settings={channelsSettings}
      picture={<ChannelsPicture light={light} />}
      hasNoPower
    />
  );
};

/** All channels side by side, as they are now. */
const ChannelsPicture = observer(({ light }: { light: Light }) => (
  <div className={styles.picture}>
    {channelLights(light).map(({ key, state, model }) => (
      <LightPreview key={key} lights={state} model={model} shape="page" />
    ))}
  </div>
));

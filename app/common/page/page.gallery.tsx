/*
 * Shows the page frame in four states: a settings list, a long text with a main button under it, a
 * page about a single thing, and a dark stage with tabs. Each state is a function that builds a
 * whole page, and the two with something to switch hold its value in their own `useState`. The
 * press handlers of the tiles do nothing, so only the switch and the tabs change what is drawn.
 */
import { useState } from 'react';
import { Button } from '../button/Button';
import { IconButton } from '../button/IconButton';
import { Switch } from '../choice/Switch';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { IconPatch } from '../icon/IconPatch';
import { GroupIcon, HomeIcon, LightIcon, MoreIcon, SettingsIcon } from '../icon/icons';
import { Centerpiece } from './Centerpiece';
import { PageFrame } from './PageFrame';
import { SettingsCard } from './SettingsCard';
import { SettingsTile } from './SettingsTile';
import { TabBar } from './TabBar';

/**
 * `as const` keeps the keys as literals, from which the stage state below derives the type of its
 * selected tab. A tab added here widens that type by itself.
 */
const tabs = [
  { key: 'devices', label: 'Devices', icon: LightIcon },
  { key: 'groups', label: 'Groups', icon: GroupIcon },
  { key: 'settings', label: 'Settings', icon: SettingsIcon },
] as const;

const more = (
  <IconButton label="More">
    <MoreIcon />
  </IconButton>
);

/**
 * The second state numbers its lines from 1 to 12, so each text is unique and can serve as its own
 * React key.
 */
export const gallery: GalleryEntry = {
  group: 'Page',
  title: 'Page frame and top bar',
  fillsPage: true,
  states: {
    'With settings': () => {
      // A hook runs inside this state, so the function has to be called while React renders, and
      // not just once to get an element.
      const [isOn, setOn] = useState(true);
      // Sound has no `onPress` of its own: the switch in its trailing place takes the change and
      // hands it to `setOn`.
      return (
        <PageFrame title="Kitchen strip" actions={more}>
          <SettingsCard>
            <SettingsTile
              icon={LightIcon}
              title="Lights"
              trailing="144"
              onPress={() => undefined}
            />
            <SettingsTile
              icon={HomeIcon}
              title="Room"
              subtitle="Where the controller hangs"
              trailing="Kitchen"
              onPress={() => undefined}
            />
          </SettingsCard>
          <SettingsCard title="Controller">
            <SettingsTile
              title="Sound"
              trailing={<Switch label="Sound" isSelected={isOn} onChange={setOn} />}
            />
            <SettingsTile
              title="Firmware"
              news="New version"
              trailing="2.14.0"
              onPress={() => undefined}
            />
            <SettingsTile title="Network" trailing="Not while it is off" isDisabled />
            <SettingsTile title="Remove the controller" isDanger onPress={() => undefined} />
          </SettingsCard>
        </PageFrame>
      );
    },
    'With a main button within the thumb’s reach': () => (
      <PageFrame
        title="A title that is much longer than the bar has room for"
        actions={
          <Button isCompact kind="plain">
            Skip
          </Button>
        }
        footer={<Button>Continue</Button>}
      >
        {Array.from({ length: 12 }, (_, line) => `A line of text ${line + 1}`).map((text) => (
          <p key={text}>{text}</p>
        ))}
      </PageFrame>
    ),
    'About one thing': () => (
      <PageFrame title="Device password" footer={<Button>Next</Button>}>
        <Centerpiece
          picture={<IconPatch icon={LightIcon} />}
          title="Kitchen strip"
          hint="Press its button until the light blinks."
        />
      </PageFrame>
    ),
    'Over a picture, with tabs': () => {
      // The frame gets no children here; the tab only changes which item the bar marks, and the
      // background stays the same.
      const [tab, setTab] = useState<(typeof tabs)[number]['key']>('devices');
      return (
        <PageFrame
          title="Northern lights"
          onStage
          background={
            <div
              style={{
                height: '100%',
                background: 'radial-gradient(circle at 50% 20%, #3a63ff, #2a0d5c 45%, #050608)',
              }}
            />
          }
          footer={<TabBar label="Pages" items={tabs} selected={tab} onSelect={setTab} />}
        />
      );
    },
  },
};

/*
 * Gallery examples of the tab bar: as words, with more words than fit, and with icons. Each state
 * is a component that holds the selected key itself, because the bar only reports a press through
 * `onSelect` and shows what it is given.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { GroupIcon, LightIcon, SettingsIcon } from '../icon/icons';
import { FadeSwitch } from '../motion/FadeSwitch';
import { TabBar } from './TabBar';

/**
 * `as const` keeps the keys as literal types, from which the states below derive the type of their
 * selection.
 */
const words = [
  { key: 'color', label: 'Color' },
  { key: 'effects', label: 'Effects' },
  { key: 'music', label: 'Music' },
] as const;
const icons = [
  { key: 'devices', label: 'Devices', icon: LightIcon },
  { key: 'groups', label: 'Groups', icon: GroupIcon },
  { key: 'settings', label: 'Settings', icon: SettingsIcon },
] as const;

export const gallery: GalleryEntry = {
  group: 'Page',
  title: 'Tab bar and fade switch',
  states: {
    'As words, fading from one view to the other': () => {
      // Without the type argument the state would widen to `string` and no longer match the keys
      // of the items.
      const [tab, setTab] = useState<(typeof words)[number]['key']>('color');
      return (
        <>
          <TabBar label="Ways to light" items={words} selected={tab} onSelect={setTab} />
          <FadeSwitch
            showFirst={tab === 'color'}
            first={<p>Colors stand here</p>}
            second={<p>Everything else</p>}
          />
        </>
      );
    },
    'More words than fit': () => {
      // Keys are the indexes as text, so this selects "Outdoors", the last of seven, which has to
      // be brought into sight first.
      const [tab, setTab] = useState('6');
      return (
        <TabBar
          label="Kinds of products"
          items={['Strips', 'Controllers', 'Lamps', 'Panels', 'Cars', 'Remotes', 'Outdoors'].map(
            (label, index) => ({ key: `${index}`, label }),
          )}
          selected={tab}
          onSelect={setTab}
        />
      );
    },
    'With icons': () => {
      const [tab, setTab] = useState<(typeof icons)[number]['key']>('devices');
      return <TabBar label="Home pages" items={icons} selected={tab} onSelect={setTab} />;
    },
  },
};

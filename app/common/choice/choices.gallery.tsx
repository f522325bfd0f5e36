/*
 * Shows the choice controls of this folder with sample data, one entry in `states` for each look.
 * The constants above `gallery` are shared by several entries, which cut out what they need with
 * `slice`. Entries that can be operated hold their choice in `useState` and pass the setter as the
 * control's callback, so a tap comes back as a new value. Because they use hooks, they have to run
 * as part of a React render.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { RunBackwardIcon, RunForwardIcon, RunInwardIcon, RunOutwardIcon } from '../icon/icons';
import { CheckList } from './CheckList';
import { OptionSelector } from './OptionSelector';
import { SegmentedSwitch } from './SegmentedSwitch';
import { SegmentRing } from './SegmentRing';
import { Switch } from './Switch';
import { SwitchRow } from './SwitchRow';
import { Tick } from './Tick';
import { TurnToggle } from './TurnToggle';

/**
 * The values are numbers, so an entry's state holds a number too: 1 starts at Backward, 2 at
 * Outward.
 */
const directions = [
  { value: 0, label: 'Forward', icon: RunForwardIcon },
  { value: 1, label: 'Backward', icon: RunBackwardIcon },
  { value: 2, label: 'Outward', icon: RunOutwardIcon },
  { value: 3, label: 'Inward', icon: RunInwardIcon },
];
/**
 * Each name is both value and label, so the states hold the name itself. `slice` leaves out its
 * end: `slice(2, 5)` is Spectrum, Scroll and Rolling.
 */
const modes = ['Energy', 'Rhythm', 'Spectrum', 'Scroll', 'Rolling', 'Hits'].map((label) => ({
  value: label,
  label,
}));
const lights = [
  { value: 'color', label: 'Color' },
  { value: 'white', label: 'White' },
];

/**
 * Chosen to be uneven: of 183 in all, 1 and 8 are below the 11 % that `segmentShares` grants at
 * least. Raising them pushes the 24 from 13.1 % down to 10.8 %, so that it needs a second round;
 * 60 and 90 then share the remaining 67 % as 26.8 % and 40.2 %.
 */
const segments = [
  { length: 1, color: 0xffff2f2f },
  { length: 60, color: 0xffff9402 },
  { length: 24, color: 0xff299afe },
  { length: 90, color: 0xffda3bc7 },
  { length: 8, color: 0xff299afe },
];

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'Choices',
  states: {
    Switch: () => {
      // One state drives two switches: the second shows the opposite and turns its answer round
      // again, so they always differ. The third is fixed to on and disabled.
      const [isOn, setOn] = useState(true);
      return (
        <>
          <Switch label="Loop" isSelected={isOn} onChange={setOn} />{' '}
          <Switch label="Loop" isSelected={!isOn} onChange={(is) => setOn(!is)} />{' '}
          <Switch label="Loop" isSelected onChange={setOn} isDisabled />
        </>
      );
    },
    CheckList: () => {
      // A list, since several can be chosen here; its start has to be among the three options cut
      // out below.
      const [chosen, setChosen] = useState<string[]>(['Scroll']);
      return (
        <CheckList label="Mode" values={chosen} options={modes.slice(2, 5)} onChange={setChosen} />
      );
    },
    Tick: () => (
      <div style={{ display: 'flex', gap: 12 }}>
        <Tick isOn />
        <Tick isOn={false} />
      </div>
    ),
    TurnToggle: () => {
      const [isBackward, setBackward] = useState(false);
      return (
        <div style={{ display: 'flex', gap: 12 }}>
          <TurnToggle
            label="Reversal"
            icon={RunForwardIcon}
            isSelected={isBackward}
            onChange={setBackward}
          />
          <TurnToggle
            label="Reversal"
            icon={RunForwardIcon}
            isSelected={false}
            onChange={setBackward}
            isDisabled
          />
        </div>
      );
    },
    SwitchRow: () => {
      const [isOn, setOn] = useState(true);
      return <SwitchRow label="Back and forth" isSelected={isOn} onChange={setOn} />;
    },
    SegmentedSwitch: () => {
      // Has to be one of the values in `lights`: for an unknown one, `SegmentedSwitch` finds index
      // -1 and draws no pill.
      const [value, setValue] = useState('color');
      return <SegmentedSwitch label="Light" value={value} segments={lights} onChange={setValue} />;
    },
    'SegmentedSwitch, wide': () => {
      const [value, setValue] = useState('Rhythm');
      return (
        <SegmentedSwitch
          label="Mode"
          value={value}
          segments={modes.slice(0, 4)}
          onChange={setValue}
          isWide
        />
      );
    },
    'OptionSelector, icons': () => {
      const [value, setValue] = useState(1);
      return (
        <OptionSelector label="Direction" value={value} options={directions} onChange={setValue} />
      );
    },
    'OptionSelector, chips': () => {
      const [value, setValue] = useState('Rhythm');
      return (
        <OptionSelector
          label="Mode"
          layout="chips"
          value={value}
          options={modes}
          onChange={setValue}
        />
      );
    },
    'OptionSelector, list': () => {
      const [value, setValue] = useState(2);
      return (
        <OptionSelector
          label="Direction"
          layout="list"
          value={value}
          options={directions}
          onChange={setValue}
        />
      );
    },
    'OptionSelector, disabled': () => (
      <OptionSelector
        label="Direction"
        value={0}
        options={directions}
        onChange={() => undefined}
        isDisabled
      />
    ),
    SegmentRing: () => {
      // An index into `segments`, not a value: 1 starts at the segment of length 60.
      const [selected, setSelected] = useState(1);
      return <SegmentRing segments={segments} selectedIndex={selected} onSelect={setSelected} />;
    },
    'SegmentRing, undivided': () => (
      <SegmentRing segments={segments.slice(0, 1)} selectedIndex={0} onSelect={() => undefined} />
    ),
  },
};

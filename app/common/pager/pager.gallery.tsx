/*
 * Tries out the pager together with what can stand beside it: tabs and a gliding row in one state,
 * dots in the other. The selected index is React state and changes once per page turn, while a
 * `PagerPosition` carries the movement in between without drawing anything again. A tapped tab
 * sets the index, the pager glides there and reports each step to the position, and the row
 * follows. A swipe goes the other way: the position moves first, and `onSelect` sets the index
 * when the pager has settled.
 */
import { useState } from 'react';
import { Button } from '../button/Button';
import { TurnToggle } from '../choice/TurnToggle';
import { SquareFit } from '../fit/SquareFit';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { BrightnessIcon, RunForwardIcon, SpeedIcon } from '../icon/icons';
import { TabBar } from '../page/TabBar';
import { BarSlider } from '../slider/BarSlider';
import { PopoverSlider } from '../slider/PopoverSlider';
import { GlidingRow } from './GlidingRow';
import { PagePager } from './PagePager';
import { PagerPosition } from './PagerPosition';
import { PageTurner } from './PageTurner';

/**
 * The order counts: the index of a tab is also the number of its page and of its entry in `lists`.
 */
const tabs = [
  { key: 'fire', label: 'Fire' },
  { key: 'sea', label: 'Sea' },
  { key: 'night', label: 'Night' },
] as const;
const colors = { fire: 'orangered', sea: 'teal', night: 'midnightblue' };
/**
 * One list per page, with keys that must match those of the controls. Fire shows three compact
 * controls, Sea has brightness alone and therefore wide, Night has none. Kept outside the state so
 * that the array stays the same: the layout effect of the row depends on it and would otherwise
 * run with every draw.
 */
const lists = [['brightness', 'speed', 'turn'], ['brightness'], []];

export const gallery: GalleryEntry = {
  group: 'Page',
  title: 'Pages to swipe, and a row that goes with them',
  fillsPage: true,
  states: {
    'Swipe or use the tabs': () => {
      // An index, though the tab bar speaks in keys: it is turned into a key for `selected` and
      // back with `findIndex`.
      const [selected, setSelected] = useState(0);
      // The initializer runs once, so pager and row share one position for as long as the state is
      // shown. A new one with each draw would lose a jump under way and make the row subscribe
      // again.
      const [position] = useState(() => new PagerPosition(0));
      const [value, setValue] = useState(0.6);
      const [speed, setSpeed] = useState(4);
      const [isTurned, setTurned] = useState(false);
      // The compact and the wide look of brightness get the same props, so the value stays the
      // same when the row swaps them half-way between Fire and Sea.
      const light = { label: 'Brightness', icon: BrightnessIcon, value, onChange: setValue };
      return (
        <div style={{ display: 'flex', flexDirection: 'column', height: '100%', padding: 16 }}>
          <TabBar
            label="Pages"
            items={tabs}
            selected={tabs[selected]?.key ?? 'fire'}
            onSelect={(key) => setSelected(tabs.findIndex((tab) => tab.key === key))}
          />
          <PagePager
            pages={tabs.map(({ key }) => ({
              key,
              content: (
                <SquareFit smallest={80} largest={240}>
                  {(size) => (
                    <div
                      style={{
                        width: size,
                        height: size,
                        borderRadius: '50%',
                        background: colors[key],
                      }}
                    />
                  )}
                </SquareFit>
              ),
            }))}
            selected={selected}
            onSelect={setSelected}
            position={position}
          />
          <GlidingRow
            controls={[
              {
                key: 'brightness',
                caption: 'Brightness',
                compact: <PopoverSlider {...light} />,
                wide: <BarSlider {...light} />,
              },
              {
                key: 'speed',
                caption: 'Speed',
                compact: (
                  <PopoverSlider
                    label="Speed"
                    icon={SpeedIcon}
                    minimum={1}
                    maximum={10}
                    step={1}
                    formatValue={String}
                    value={speed}
                    onChange={setSpeed}
                  />
                ),
              },
              {
                key: 'turn',
                caption: 'Reversal',
                compact: (
                  <TurnToggle
                    label="Reversal"
                    icon={RunForwardIcon}
                    isSelected={isTurned}
                    onChange={setTurned}
                  />
                ),
              },
            ]}
            lists={lists}
            position={position}
          />
        </div>
      );
    },
    'Turned by the dots below': () => {
      // Starts on the second page, so the pager has to set its scroll offset at once, without
      // gliding; for page 0 it leaves the offset alone.
      const [selected, setSelected] = useState(1);
      // No gliding row listens here. The dots go by `selected`, so after a swipe they change only
      // once the pager has settled.
      const [position] = useState(() => new PagerPosition(1));
      return (
        <div style={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
          <PagePager
            pages={tabs.map(({ key, label }) => ({
              key,
              content: (
                <div style={{ margin: 'auto' }}>
                  <Button isCompact kind="secondary">
                    {label}
                  </Button>
                </div>
              ),
            }))}
            selected={selected}
            onSelect={setSelected}
            position={position}
          />
          <PageTurner label="Page" count={tabs.length} selected={selected} onSelect={setSelected} />
        </div>
      );
    },
  },
};

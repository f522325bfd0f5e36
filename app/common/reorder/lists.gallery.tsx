/*
 * Shows the lists of the app at full length in three gallery states: a grid to reorder within a
 * list to pull down, a page of sliders, and items that are revealed one by one. Each state holds
 * its data in its own `useState`, so it must run as part of a React render. The numbers from
 * `numbers` serve as data and, in the grid and the reveal list, as keys too.
 */
import { useState } from 'react';
import { pause } from '../../base/waiting';
import { Button } from '../button/Button';
import { PressableArea } from '../button/PressableArea';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { showToast } from '../notice/toasts';
import { PageFrame } from '../page/PageFrame';
import { RefreshList } from '../refresh/RefreshList';
import { RevealList } from '../reveal/RevealList';
import { percentText } from '../slider/percentText';
import { SliderRow } from '../slider/SliderRow';
import { ReorderGrid } from './ReorderGrid';

/**
 * Counts from one: `numbers(3)` is [1, 2, 3].
 */
const numbers = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

/**
 * The hue goes round the colour circle in steps of 37 degrees, so neighbours differ clearly: card
 * 1 has 37, card 2 has 74, and card 10 has 370, which is 10 again.
 */
function Card({ number }: { number: number }) {
  return (
    <PressableArea
      onPress={() => showToast(`Light ${number}`, { position: 'bottom' })}
      style={{
        width: '100%',
        height: 96,
        padding: 16,
        borderRadius: 'var(--radius)',
        background: `linear-gradient(135deg, hsl(${number * 37} 90% 60% / 30%), transparent), var(--surface)`,
        boxShadow: 'var(--shadow)',
      }}
    >
      Light {number}
    </PressableArea>
  );
}

export const gallery: GalleryEntry = {
  group: 'Lists',
  title: 'Lists',
  fillsPage: true,
  states: {
    'Cards to pull down and to put in order': () => {
      // The grid only reports the new order, so `setItems` has to store it or a dropped card would
      // go back. Each number occurs once, as keys must.
      const [items, setItems] = useState(() => numbers(200));
      return (
        <PageFrame title="200 lights" leading={null}>
          <RefreshList onRefresh={() => pause(1500)}>
            <ReorderGrid items={items} keyOf={(item) => item} onReorder={setItems}>
              {(item) => <Card number={item} />}
            </ReorderGrid>
          </RefreshList>
        </PageFrame>
      );
    },
    'Fifty sliders': () => {
      // Runs from 1 / 50 = 0.02 to 50 / 50 = 1. A change goes through `with`, which copies the
      // array, so React sees a new value.
      const [values, setValues] = useState(() => numbers(50).map((number) => number / 50));
      return (
        <PageFrame title="50 lights" leading={null}>
          {values.map((value, index) => (
            <SliderRow
              // biome-ignore lint/suspicious/noArrayIndexKey: the sliders never change places
              key={index}
              label={`Light ${index + 1}`}
              value={value}
              formatValue={percentText}
              onChange={(next) => setValues(values.with(index, next))}
            />
          ))}
        </PageFrame>
      );
    },
    'Items that come in one after another': () => {
      // Serves as the key of the list: a higher number makes React mount a new one, with
      // unrevealed items and a new queue.
      const [run, setRun] = useState(0);
      return (
        <PageFrame
          title="Reveal list"
          leading={null}
          actions={
            <Button isCompact kind="plain" onPress={() => setRun(run + 1)}>
              Again
            </Button>
          }
        >
          <RevealList key={run} items={numbers(40)} keyOf={(item) => item}>
            {(item) => (
              <div style={{ paddingBottom: 12 }}>
                <Card number={item} />
              </div>
            )}
          </RevealList>
        </PageFrame>
      );
    },
  },
};

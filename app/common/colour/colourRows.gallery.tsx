/*
 * Gathers the three rows of colours in one gallery entry: the swatch selector, live and disabled,
 * the gradient strip and the labelled chips. In each of them the parent holds the selected index
 * and gets a new one through onSelect.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { AddIcon } from '../icon/icons';
import { ColourChipRow } from './ColourChipRow';
import { GradientStopStrip } from './GradientStopStrip';
import { SwatchSelector } from './SwatchSelector';

const start = [
  0xffff0000, 0xff00ff00, 0xff0000ff, 0xffffff00, 0xffff00ff, 0xff00ffff, 0xffffffff, 0xff000000,
];
/**
 * With four colours, gradientBands leaves (1 - 4 × 0.09) / 3, about 0.213, for each blend, so the
 * second colour fills 30.33% to 39.33% of the strip.
 */
const gradient = [0xffff3d6e, 0xffffd23d, 0xff2bffb1, 0xff7a5cff];
/**
 * The labels must differ from each other, as ColourChipRow uses them as React keys.
 */
const chips = [
  { colour: 0xff2bbdff, label: 'Foreground' },
  { colour: 0xffffffff, label: 'Second color' },
  { colour: 0xff000000, label: 'Background', isDisabled: true },
];

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'Rows of colours',
  states: {
    'SwatchSelector: hold one to take it away': () => {
      const [colours, setColours] = useState(start);
      // May be undefined, since pressing the selected swatch lets go of it; the two rows further
      // down always keep one selected.
      const [selected, setSelected] = useState<number | undefined>(6);
      return (
        <SwatchSelector
          label="Colors"
          colours={colours}
          selectedIndex={selected}
          onSelect={(index) => setSelected(index === selected ? undefined : index)}
          onLongPress={(index) => setColours(colours.filter((_, place) => place !== index))}
          extra={{
            label: 'Add color',
            icon: AddIcon,
            // Makes a new array rather than pushing to the old one, which React would take for
            // unchanged.
            onPress: () => setColours([...colours, 0xffff8800]),
          }}
        />
      );
    },
    'SwatchSelector, disabled': () => (
      <SwatchSelector
        label="Colors"
        colours={start.slice(0, 6)}
        selectedIndex={1}
        onSelect={() => undefined}
        extra={{ label: 'Add color', icon: AddIcon, onPress: () => undefined }}
        isDisabled
      />
    ),
    GradientStopStrip: () => {
      const [selected, setSelected] = useState(1);
      return (
        <GradientStopStrip
          label="Gradient"
          colours={gradient}
          selectedIndex={selected}
          onSelect={setSelected}
        />
      );
    },
    ColourChipRow: () => {
      const [selected, setSelected] = useState(0);
      return (
        <ColourChipRow
          label="Colors"
          chips={chips}
          selectedIndex={selected}
          onSelect={setSelected}
        />
      );
    },
  },
};

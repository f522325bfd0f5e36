/*
 * Shows the rows of colors with local state behind them: swatches that can be added and taken
 * away, gradient stops, and labelled chips. The rows report an index, and the state here decides
 * what it means.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { AddIcon } from '../icon/icons';
import { ColorChipRow } from './ColorChipRow';
import { GradientStopStrip } from './GradientStopStrip';
import { SwatchSelector } from './SwatchSelector';

const start = [
  0xffff0000, 0xff00ff00, 0xff0000ff, 0xffffff00, 0xffff00ff, 0xff00ffff, 0xffffffff, 0xff000000,
];
const gradient = [0xffff3d6e, 0xffffd23d, 0xff2bffb1, 0xff7a5cff];
/**
 * The last chip is disabled on its own, while the row stays in use.
 */
const chips = [
  { color: 0xff2bbdff, label: 'Foreground' },
  { color: 0xffffffff, label: 'Second color' },
  { color: 0xff000000, label: 'Background', isDisabled: true },
];

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'Rows of colors',
  states: {
    'SwatchSelector: hold one to take it away': () => {
      // Holding a swatch removes it by its place and not by its color, since the same color may
      // stand in the row more than once.
      const [colors, setColors] = useState(start);
      // Starts at the white swatch. Pressing the selected swatch again sets undefined, so that
      // none is selected.
      const [selected, setSelected] = useState<number | undefined>(6);
      return (
        <SwatchSelector
          label="Colors"
          colors={colors}
          selectedIndex={selected}
          onSelect={(index) => setSelected(index === selected ? undefined : index)}
          onLongPress={(index) => setColors(colors.filter((_, place) => place !== index))}
          extra={{
            label: 'Add color',
            icon: AddIcon,
            // Adds the same orange each time, which makes repeated colors easy to get.
            onPress: () => setColors([...colors, 0xffff8800]),
          }}
        />
      );
    },
    'SwatchSelector, disabled': () => (
      <SwatchSelector
        label="Colors"
        colors={start.slice(0, 6)}
        selectedIndex={1}
        onSelect={() => undefined}
        extra={{ label: 'Add color', icon: AddIcon, onPress: () => undefined }}
        isDisabled
      />
    ),
    GradientStopStrip: () => {
      // Unlike the swatches above, pressing the selected stop again leaves it selected.
      const [selected, setSelected] = useState(1);
      return (
        <GradientStopStrip
          label="Gradient"
          colors={gradient}
          selectedIndex={selected}
          onSelect={setSelected}
        />
      );
    },
    'GradientStopStrip, with more colors than fit': () => {
      // The last of twelve stops, so the selected one starts at the far end of the row.
      const [selected, setSelected] = useState(11);
      return (
        <GradientStopStrip
          label="Long gradient"
          colors={[...gradient, ...gradient, ...gradient]}
          selectedIndex={selected}
          onSelect={setSelected}
        />
      );
    },
    ColorChipRow: () => {
      const [selected, setSelected] = useState(0);
      return (
        <ColorChipRow
          label="Colors"
          chips={chips}
          selectedIndex={selected}
          onSelect={setSelected}
        />
      );
    },
  },
};

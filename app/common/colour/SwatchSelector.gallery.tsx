/*
 * Shows the swatch selector with swatches that can be chosen, removed and added, and once
 * disabled. The colours and the selected index are separate states, and the selection is an index,
 * not a colour.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { AddIcon } from '../icon/icons';
import { SwatchSelector } from './SwatchSelector';

const start = [
  0xffff0000, 0xff00ff00, 0xff0000ff, 0xffffff00, 0xffff00ff, 0xff00ffff, 0xffffffff, 0xff000000,
];

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'SwatchSelector',
  states: {
    'Hold one to take it away': () => {
      const [colours, setColours] = useState(start);
      // Index 6 is the white swatch. Undefined stands for no selection, which pressing the
      // selected swatch again brings about.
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
            // Adds the same orange at each press; equal colours can stand side by side because
            // swatches are told apart by their index.
            onPress: () => setColours([...colours, 0xffff8800]),
          }}
        />
      );
    },
    Disabled: () => (
      <SwatchSelector
        label="Colors"
        colours={start.slice(0, 7)}
        selectedIndex={1}
        onSelect={() => undefined}
        isDisabled
      />
    ),
  },
};

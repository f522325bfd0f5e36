/*
 * Shows the small color face twice: one starts with magenta and keeps what is picked in local
 * state, the other is disabled and has no callback.
 */
import { useState } from 'react';
import { MAGENTA } from '../../base/color';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { PopoverColor } from './PopoverColor';

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'PopoverColor',
  states: {
    'Drag, or tap': () => {
      const [color, setColor] = useState(MAGENTA);
      return <PopoverColor label="Color" value={color} onChange={setColor} />;
    },
    Disabled: () => <PopoverColor label="Color" value={MAGENTA} isDisabled />,
  },
};

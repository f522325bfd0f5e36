import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { ColourWheelWithHex } from './ColourWheelWithHex';

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'ColourWheelWithHex',
  states: {
    'Wheel and code': () => {
      const [colour, setColour] = useState(0xff2bffb1);
      return <ColourWheelWithHex colour={colour} onChange={setColour} />;
    },
  },
};

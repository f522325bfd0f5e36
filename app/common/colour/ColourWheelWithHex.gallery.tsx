import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { ColourBoard } from './ColourBoard';
import { ColourWheelWithHex } from './ColourWheelWithHex';

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'ColourWheelWithHex and ColourBoard',
  states: {
    'Wheel and code': () => {
      const [colour, setColour] = useState(0xff2bffb1);
      return <ColourWheelWithHex colour={colour} onChange={setColour} />;
    },
    Board: () => {
      const [colour, setColour] = useState(0xffff9ad5);
      return <ColourBoard value={colour} onChange={setColour} height={180} />;
    },
  },
};

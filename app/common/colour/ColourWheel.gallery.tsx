import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { ColourWheel } from './ColourWheel';

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'ColourWheel',
  states: {
    Colour: () => {
      const [colour, setColour] = useState(0xffff7ad9);
      return <ColourWheel size={205} colour={colour} onColour={setColour} />;
    },
    Temperature: () => {
      const [temperature, setTemperature] = useState(0.25);
      return (
        <ColourWheel
          size={205}
          mode="temperature"
          temperature={temperature}
          onTemperature={setTemperature}
        />
      );
    },
    Disabled: () => <ColourWheel size={170} colour={0xff00ffaa} isDisabled />,
  },
};

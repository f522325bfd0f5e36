/*
 * Shows the colour wheel in both its modes, disabled, and beside it the hue ring. The states that
 * can be changed keep the picked value themselves and hand it back as a prop.
 */
import { useState } from 'react';
import { hexOfColour } from '../../base/colour';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { ColourWheel } from './ColourWheel';
import { HueRing } from './HueRing';

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'ColourWheel and HueRing',
  states: {
    Colour: () => {
      const [colour, setColour] = useState(0xffff7ad9);
      return <ColourWheel size={205} colour={colour} onColour={setColour} />;
    },
    // Starting at 0.25 puts the handle at y = -0.5, halfway between the middle and the warm top.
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
    HueRing: () => {
      const [colour, setColour] = useState(0xffff7a00);
      return (
        <HueRing size={230} value={colour} onChange={setColour}>
          {hexOfColour(colour)}
        </HueRing>
      );
    },
  },
};

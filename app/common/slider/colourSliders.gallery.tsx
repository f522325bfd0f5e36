/*
 * Shows the hue, saturation and temperature sliders in the gallery, with the values of the movable
 * ones in the state of their story.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { HueSlider } from './HueSlider';
import { SaturationSlider } from './SaturationSlider';
import { TemperatureSlider } from './TemperatureSlider';

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'Colour sliders',
  states: {
    'Hue and saturation': () => {
      // Set by the hue slider, whose choice comes back to it as its next value.
      const [colour, setColour] = useState(0xff00b7ff);
      // A state of its own, so moving one slider does not overwrite what the other has chosen.
      const [saturation, setSaturation] = useState(0.6);
      return (
        <>
          <SaturationSlider value={saturation} colour={colour} onChange={setSaturation} />
          <HueSlider value={colour} onChange={setColour} />
        </>
      );
    },
    'White temperature': () => {
      // A fifth of the way from warm (0) to cool (1), written as 20 percent.
      const [temperature, setTemperature] = useState(0.2);
      return <TemperatureSlider label="White" value={temperature} onChange={setTemperature} />;
    },
    Disabled: () => <SaturationSlider value={0.5} colour={0xff000000} />,
  },
};

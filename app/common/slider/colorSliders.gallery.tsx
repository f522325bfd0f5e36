/*
 * Shows the color sliders in use, with their values in state, and a saturation slider that can't
 * be used.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { HueSlider } from './HueSlider';
import { SaturationSlider } from './SaturationSlider';
import { TemperatureSlider } from './TemperatureSlider';

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'Color sliders',
  states: {
    'Hue and saturation': () => {
      // Shared by both sliders: a hue picked below becomes the color that the saturation slider
      // mixes with white.
      const [color, setColor] = useState(0xff00b7ff);
      // Kept apart from the color, so a new hue leaves the saturation where it was.
      const [saturation, setSaturation] = useState(0.6);
      return (
        <>
          <SaturationSlider value={saturation} color={color} onChange={setSaturation} />
          <HueSlider value={color} onChange={setColor} />
        </>
      );
    },
    'White temperature': () => {
      const [temperature, setTemperature] = useState(0.2);
      return <TemperatureSlider label="White" value={temperature} onChange={setTemperature} />;
    },
    // No `isDisabled` is passed: the black color alone turns the slider off.
    Disabled: () => <SaturationSlider value={0.5} color={0xff000000} />,
  },
};

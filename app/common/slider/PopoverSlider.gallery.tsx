/*
 * Shows small faces that grow into tall sliders: a percentage, whole steps, a color dot and a
 * disabled one. The first three keep their values in state.
 */
import { useState } from 'react';
import { cctColor } from '../../base/color';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { BrightnessIcon, SpeedIcon, TemperatureIcon } from '../icon/icons';
import { PopoverSlider } from './PopoverSlider';

/**
 * `ColorDot` spaces these evenly, at 0, 0.5 and 1 of the slider's way.
 */
const whites = [0, 0.5, 1].map(cctColor);

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'PopoverSlider',
  states: {
    'Drag up or down, or tap': () => {
      // Hooks are called right in this state, so it must run while a component renders.
      const [brightness, setBrightness] = useState(0.6);
      // Counts from 1 to 10, so `formatValue` is given; without it the face would show a
      // percentage.
      const [speed, setSpeed] = useState(3);
      const [white, setWhite] = useState(0.3);
      return (
        <div style={{ display: 'flex', gap: 12 }}>
          <PopoverSlider
            label="Brightness"
            icon={BrightnessIcon}
            value={brightness}
            onChange={setBrightness}
          />
          <PopoverSlider
            label="Speed"
            icon={SpeedIcon}
            minimum={1}
            maximum={10}
            step={1}
            formatValue={String}
            value={speed}
            onChange={setSpeed}
          />
          <PopoverSlider
            label="White"
            icon={TemperatureIcon}
            minimum={0}
            colors={whites}
            value={white}
            onChange={setWhite}
          />
          <PopoverSlider label="Brightness" icon={BrightnessIcon} value={0.4} isDisabled />
        </div>
      );
    },
  },
};

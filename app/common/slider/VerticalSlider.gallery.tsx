/*
 * Shows the vertical slider once in use, with its value in state, and once disabled at a fixed
 * value.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { BrightnessIcon } from '../icon/icons';
import { VerticalSlider } from './VerticalSlider';

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'VerticalSlider',
  states: {
    // Calls a hook, so it has to be rendered as a component. The minimum defaults to 0.01: 0.62 is
    // written as 62 percent, but fills (0.62 - 0.01) / 0.99, about 0.616.
    Brightness: () => {
      const [value, setValue] = useState(0.62);
      return (
        <VerticalSlider
          label="Brightness"
          icon={BrightnessIcon}
          value={value}
          onChange={setValue}
        />
      );
    },
    Disabled: () => (
      <VerticalSlider label="Brightness" icon={BrightnessIcon} value={0.3} isDisabled />
    ),
  },
};

/*
 * Shows the bar slider live and disabled, with its value kept in local state.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { BrightnessIcon } from '../icon/icons';
import { BarSlider, type BarSliderProps } from './BarSlider';

/**
 * `value` and `label` are left out because they are set here; other props, such as `isDisabled`,
 * pass through.
 */
function Live(props: Omit<BarSliderProps, 'value' | 'label'>) {
  const [value, setValue] = useState(0.7);
  return (
    <BarSlider
      {...props}
      label="Brightness"
      icon={BrightnessIcon}
      value={value}
      onChange={setValue}
    />
  );
}

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'BarSlider',
  states: {
    'Moves with the finger, wherever that is': () => <Live />,
    Disabled: () => <Live isDisabled />,
  },
};

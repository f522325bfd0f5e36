/*
 * Shows the slider row in its main forms, each made usable by `Live`, which keeps the value in
 * state. Where a story gives no `formatValue`, the row moves in steps of 1 and writes whole
 * numbers.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { BrightnessIcon, SpeedIcon } from '../icon/icons';
import { percentText } from './percentText';
import { SliderRow, type SliderRowProps } from './SliderRow';

function Live({ value: start, ...props }: SliderRowProps) {
  // The given value is only the beginning; a later change of that prop would not reach the slider.
  const [value, setValue] = useState(start);
  return <SliderRow {...props} value={value} onChange={setValue} />;
}

/**
 * The story with step buttons starts at its maximum of 150, so the button for more is disabled
 * until the value goes down.
 */
export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'SliderRow',
  states: {
    'With an icon': () => (
      <Live
        label="Brightness"
        icon={BrightnessIcon}
        value={0.72}
        minimum={0.01}
        formatValue={percentText}
      />
    ),
    'In whole steps': () => (
      <Live label="Speed" icon={SpeedIcon} value={3} minimum={1} maximum={10} />
    ),
    'With a written label': () => <Live label="Sensitivity" value={40} maximum={100} />,
    'With step buttons': () => (
      <Live
        label="Pixels"
        value={150}
        minimum={1}
        maximum={150}
        stepButtons={{ less: 'Fewer pixels', more: 'More pixels' }}
      />
    ),
    // `isDisabled` passes through `Live` to the row, which also marks itself with `data-disabled`.
    Disabled: () => (
      <Live
        label="Brightness"
        icon={BrightnessIcon}
        value={0.4}
        formatValue={percentText}
        isDisabled
      />
    ),
  },
};

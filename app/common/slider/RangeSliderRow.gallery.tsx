/*
 * Shows the range slider in the gallery with its pair kept in state, so that what the slider
 * reports comes back to it as its next value.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { RangeSliderRow } from './RangeSliderRow';

function Live() {
  // Without the type argument, the pair would be inferred as `number[]`, which the slider's
  // `value` does not take.
  const [value, setValue] = useState<readonly [number, number]>([80, 170]);
  return (
    <RangeSliderRow
      label="Zoom range"
      endLabels={['from', 'to']}
      minimum={10}
      maximum={400}
      value={value}
      onChange={setValue}
    />
  );
}

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'RangeSliderRow',
  states: { 'Two ends': Live },
};

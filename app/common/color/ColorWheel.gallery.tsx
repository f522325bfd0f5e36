/*
 * Shows the wheel in four states. The color and temperature ones keep their value in local state
 * and hand it back to the wheel, so each pick shows up in the next render; the unlit and disabled
 * ones pass a fixed color and no callback.
 */
import { useState } from 'react';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { ColorWheel } from './ColorWheel';

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'ColorWheel',
  states: {
    Color: () => {
      const [color, setColor] = useState(0xffff7ad9);
      return <ColorWheel size={205} color={color} onColor={setColor} />;
    },
    Temperature: () => {
      const [temperature, setTemperature] = useState(0.25);
      return (
        <ColorWheel
          size={205}
          mode="temperature"
          temperature={temperature}
          onTemperature={setTemperature}
        />
      );
    },
    'Not lit': () => <ColorWheel size={170} color={0xff0000ff} isLit={false} />,
    Disabled: () => <ColorWheel size={170} color={0xff00ffaa} isDisabled />,
  },
};

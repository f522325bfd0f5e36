/*
 * Lets one try by hand the two ways in which content comes and goes: `Appear` follows a button,
 * `PassingHint` a slider. Each state keeps its value in a hook, so it has to run while React
 * renders.
 */
import { useState } from 'react';
import { Button } from '../button/Button';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { BrightnessIcon } from '../icon/icons';
import { PassingHint } from '../notice/PassingHint';
import { percentText } from '../slider/percentText';
import { SliderRow } from '../slider/SliderRow';
import { Appear } from './Appear';

export const gallery: GalleryEntry = {
  group: 'Notices',
  title: 'What comes and goes',
  states: {
    Appear: () => {
      const [isShown, setShown] = useState(true);
      return (
        <>
          <Button kind="secondary" onPress={() => setShown(!isShown)}>
            Show or hide
          </Button>
          <Appear isShown={isShown}>
            <p>It comes from below.</p>
          </Appear>
        </>
      );
    },
    // `isShown` stays true here: the hint leaves after its 2500 ms and returns only when the
    // slider changes the text, which also starts its time anew.
    PassingHint: () => {
      const [value, setValue] = useState(0.6);
      return (
        <>
          <PassingHint isShown text={`Brightness ${percentText(value)}`} />
          <SliderRow
            label="Brightness"
            icon={BrightnessIcon}
            value={value}
            formatValue={percentText}
            onChange={setValue}
          />
        </>
      );
    },
  },
};

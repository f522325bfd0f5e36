/*
 * Shows the wheel with its code field, the sheet that asks for a code, and the colour board. Each
 * state keeps its value in React state, so a pick comes straight back as a prop.
 */
import { useState } from 'react';
import { hexOfColour } from '../../base/colour';
import { Button } from '../button/Button';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { percentText } from '../slider/percentText';
import { ColourBoard } from './ColourBoard';
import { ColourWheelWithHex } from './ColourWheelWithHex';
import { showColourCode } from './showColourCode';

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'ColourWheelWithHex and ColourBoard',
  states: {
    'Wheel and code': () => {
      const [colour, setColour] = useState(0xff2bffb1);
      return <ColourWheelWithHex value={colour} onChange={setColour} />;
    },
    'Typed, with its brightness': () => {
      const [code, setCode] = useState({ colour: 0xff2bffb1, brightness: 0.5 });
      // A sheet closed without an answer gives undefined, and then the code stays as it was;
      // otherwise colour and brightness are replaced together.
      const ask = async () => setCode((await showColourCode(code)) ?? code);
      return (
        <Button kind="secondary" onPress={() => void ask()}>
          {hexOfColour(code.colour)}, {percentText(code.brightness)}
        </Button>
      );
    },
    Board: () => {
      const [colour, setColour] = useState(0xffff9ad5);
      return <ColourBoard value={colour} onChange={setColour} height={180} />;
    },
  },
};

/*
 * Shows three ways to choose a color, each with its value in local state: the wheel with its
 * digits, a button that asks for a code with a brightness, and the mixer.
 */
import { useState } from 'react';
import { hexOfColor } from '../../base/color';
import { Button } from '../button/Button';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { percentText } from '../slider/percentText';
import { ColorMixer } from './ColorMixer';
import { ColorWheelWithHex } from './ColorWheelWithHex';
import { showColorCode } from './showColorCode';

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'All colors',
  states: {
    'Wheel and code': () => {
      const [color, setColor] = useState(0xff2bffb1);
      return <ColorWheelWithHex value={color} onChange={setColor} />;
    },
    'Typed, with its brightness': () => {
      const [code, setCode] = useState({ color: 0xff2bffb1, brightness: 0.5 });
      // When showColorCode resolves to nothing, the code from before is set again, so the button
      // keeps its text.
      const ask = async () => setCode((await showColorCode(code)) ?? code);
      return (
        <Button kind="secondary" onPress={() => void ask()}>
          {hexOfColor(code.color)}, {percentText(code.brightness)}
        </Button>
      );
    },
    Mixer: () => {
      const [color, setColor] = useState(0xff8a2be2);
      return <ColorMixer color={color} onChange={setColor} />;
    },
  },
};

/*
 * Shows the panel and knob components with working state, so each can be tried by hand. One hook
 * builds the brightness, speed and direction controls, and both the panel and the bar entries take
 * their controls from it. A change goes from a control to its setter, and the render that follows
 * hands the new value back to the control. The arc slider and the knobs keep state of their own
 * inside their entries.
 */
import { useState } from 'react';
import { OptionSelector } from '../choice/OptionSelector';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import {
  BrightnessIcon,
  DirectionIcon,
  RunBackwardIcon,
  RunForwardIcon,
  SensitivityIcon,
  SpeedIcon,
} from '../icon/icons';
import { ArcSlider } from '../knob/ArcSlider';
import { HueKnob } from '../knob/HueKnob';
import { ValueKnob } from '../knob/ValueKnob';
import { percentText } from '../slider/percentText';
import { SliderRow } from '../slider/SliderRow';
import { ControlsBar } from './ControlsBar';
import { ControlsPanel } from './ControlsPanel';

/**
 * Stays outside the hook because it never changes, so each render passes the same array. The
 * `value` strings are what the direction state holds.
 */
const directions = [
  { value: 'forward', label: 'Forward', icon: RunForwardIcon },
  { value: 'backward', label: 'Backward', icon: RunBackwardIcon },
];

/**
 * Returns finished elements rather than values, so a caller only decides where they go. The state
 * belongs to the component that calls the hook: the panel and each bar move independently of one
 * another. As it calls `useState`, it may only run while a component renders.
 */
function useControls() {
  const [brightness, setBrightness] = useState(0.8);
  const [speed, setSpeed] = useState(4);
  // Has to start as one of the values in `directions`, because the selector gets it as its current
  // value. The type is inferred as plain `string`, so the compiler won't catch a misspelled one.
  const [direction, setDirection] = useState('forward');
  return {
    brightness: (
      <SliderRow
        label="Brightness"
        icon={BrightnessIcon}
        value={brightness}
        minimum={0.01}
        formatValue={percentText}
        onChange={setBrightness}
      />
    ),
    speed: (
      <SliderRow
        label="Speed"
        icon={SpeedIcon}
        value={speed}
        minimum={1}
        maximum={10}
        step={1}
        onChange={setSpeed}
      />
    ),
    direction: (
      <OptionSelector
        label="Direction"
        value={direction}
        options={directions}
        onChange={setDirection}
      />
    ),
    summaries: { brightness: percentText(brightness), speed: String(speed) },
  };
}

function Bar({ initial }: { initial?: 'brightness' | 'speed' | 'direction' }) {
  // The summaries are texts and not elements, so they are split off here; `controls` is left with
  // the three elements.
  const { summaries, ...controls } = useControls();
  // `initial` counts for the first render only. After that `setOpen` alone decides, and a changed
  // prop would have no effect. Without it no name is given as open.
  const [open, setOpen] = useState(initial);
  return (
    <ControlsBar
      open={open}
      onOpenChange={setOpen}
      controls={[
        {
          name: 'brightness',
          label: 'Brightness',
          icon: BrightnessIcon,
          summary: summaries.brightness,
          control: controls.brightness,
        },
        {
          name: 'speed',
          label: 'Speed',
          icon: SpeedIcon,
          summary: summaries.speed,
          control: controls.speed,
        },
        {
          name: 'direction',
          label: 'Direction',
          icon: DirectionIcon,
          control: controls.direction,
        },
      ]}
    />
  );
}

export const gallery: GalleryEntry = {
  group: 'Values',
  title: 'Panels and knobs',
  states: {
    ControlsPanel: () => {
      // These entries call hooks, so they must be rendered as components and can't be called at
      // will like plain functions.
      const { brightness, speed, direction } = useControls();
      return (
        <ControlsPanel header={direction}>
          {brightness}
          {speed}
        </ControlsPanel>
      );
    },
    ControlsBar: () => <Bar />,
    'ControlsBar, open': () => <Bar initial="speed" />,
    ArcSlider: () => {
      const [effect, setEffect] = useState(7);
      return (
        <ArcSlider
          label="Effect"
          minimum={1}
          maximum={20}
          step={1}
          value={effect}
          onChange={setEffect}
        >
          <strong style={{ font: '600 2.5rem / 3rem var(--font)' }}>{effect}</strong>
          Flowing Water
        </ArcSlider>
      );
    },
    'ValueKnob and HueKnob': () => {
      const [value, setValue] = useState(60);
      const [color, setColor] = useState(0xff2bffb1);
      return (
        <div style={{ display: 'flex', gap: 24 }}>
          <ValueKnob
            label="Brightness"
            icon={BrightnessIcon}
            maximum={100}
            value={value}
            onChange={setValue}
          />
          <HueKnob value={color} onChange={setColor} />
          <ValueKnob label="Sensitivity" icon={SensitivityIcon} maximum={16} value={5} />
        </div>
      );
    },
  },
};

/*
 * Shows the backdrops, animations and overlays as entries of the gallery. The plain ones take
 * fixed props, while each overlay keeps its own state, so that it can be closed by its own button
 * and brought back by the one beneath it.
 */
import { useState } from 'react';
import { Button } from '../button/Button';
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { SearchIcon } from '../icon/icons';
import { LightOffOverlay } from '../power/LightOffOverlay';
import { PcModeOverlay } from '../power/PcModeOverlay';
import { Backdrop } from './Backdrop';
import { BannerPicture } from './BannerPicture';
import { Radar } from './Radar';
import { ResultMark } from './ResultMark';
import { SoundBars } from './SoundBars';

/**
 * Keeps what is placed absolutely, stacked or too large within the sample. `as const` gives the
 * literal types that `style` asks for.
 */
const box = { position: 'relative', isolation: 'isolate', overflow: 'hidden' } as const;

export const gallery: GalleryEntry = {
  group: 'Pictures',
  title: 'Backdrops and animations',
  states: {
    BannerPicture: () => <BannerPicture />,
    Backdrop: () => (
      <div style={{ ...box, height: 160 }}>
        <Backdrop />
      </div>
    ),
    'Radar, SoundBars, ResultMark': () => (
      <div style={{ display: 'flex', alignItems: 'center', gap: 16 }}>
        <Radar size={110}>
          <SearchIcon />
        </Radar>
        <SoundBars isPlaying />
        <ResultMark />
      </div>
    ),
    LightOffOverlay: () => {
      // Starts with the light off, since this overlay shows while `isOn` is false.
      const [isOn, setOn] = useState(false);
      return (
        <div style={{ ...box, display: 'grid', placeItems: 'center', height: 320 }}>
          <Button kind="secondary" isCompact onPress={() => setOn(false)}>
            Turn off
          </Button>
          <LightOffOverlay isOn={isOn} onTurnOn={() => setOn(true)} />
        </div>
      );
    },
    PcModeOverlay: () => {
      // The other way round than above: this overlay shows while `isOn` is true, so it is there
      // from the start.
      const [isOn, setOn] = useState(true);
      return (
        <div style={{ ...box, display: 'grid', placeItems: 'center', height: 360 }}>
          <Button kind="secondary" isCompact onPress={() => setOn(true)}>
            Hand it to the computer
          </Button>
          <PcModeOverlay isOn={isOn} onLeave={() => setOn(false)} />
        </div>
      );
    },
  },
};

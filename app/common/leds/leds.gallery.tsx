/*
 * Shows panels of LEDs through two drawings: an effect on a matrix of a given size, and a frame of
 * plain pixels that a finger paints on. The first kind only passes settings on; the second keeps
 * its frame in state and replaces it at each touch.
 */
import { useState } from 'react';
import { newFrame } from '../../base/leds';
import type { StripLook } from '../../light/picture/strip/LiveStrip';
import { atRest } from '../../light/picture/strip/Motion';
import { studio } from '../../light/picture/studio';
import { LivePicture } from '../canvas/LivePicture';
import type { Point } from '../drag/DragTracker';
import { useDrag } from '../drag/useDrag';
import type { GalleryEntry } from '../gallery/GalleryEntry';

const look: StripLook = {
  effect: {
    name: 'Circle Fade',
    colors: { color: 0, white: 0, chosen: [0xffff3d6e, 0xffff8a3d, 0xff2bbdff, 0xff7a5cff] },
    isMusic: false,
  },
  brightness: 1,
  reversed: false,
  runLength: 64,
  motion: { ...atRest, pace: 16 },
};

/**
 * Without a look the matrix gets no document and stands still, which is the Off state.
 */
const panel = (width: number, height: number, document?: StripLook) => () => (
  <div style={{ height: 200 }}>
    <LivePicture
      studio={studio}
      drawing="matrix"
      settings={{ document, width, height }}
      isMoving={document !== undefined}
    />
  </div>
);

const SIZE = 64;

function Drawn() {
  const [frame, setFrame] = useState(() => newFrame({ width: SIZE, height: SIZE }));
  const drawAt = ({ x, y }: Point) => {
    // Maps the 300 pixels of the box to 64 places: 150 gives 32. The edge at 300 would give 64, so
    // it is held at 63, and a finger left of the box gives 0.
    const place = (at: number) => Math.min(SIZE - 1, Math.max(0, Math.floor((at / 300) * SIZE)));
    // Working from the frame passed in keeps the earlier dots when several moves come before the
    // next render.
    setFrame((shown) => {
      const pixels = shown.pixels.slice();
      // Rows follow each other with three bytes a light: x 2, y 1 starts at byte 198. Green grows
      // downwards to 126 at most.
      pixels.set([255, 2 * place(y), 96], (place(y) * SIZE + place(x)) * 3);
      return { ...shown, pixels };
    });
    return true;
  };
  // A press draws as well, so a tap without any movement leaves a dot.
  const drag = useDrag<HTMLDivElement>({ onPress: drawAt, onMove: drawAt });
  return (
    <div {...drag} style={{ width: 300, height: 300 }}>
      <LivePicture studio={studio} drawing="leds" settings={frame} />
    </div>
  );
}

export const gallery: GalleryEntry = {
  group: 'Pictures',
  title: 'Panels of LEDs',
  states: {
    'An effect': panel(32, 16, look),
    'More lights than pixels of a dot': panel(128, 128, look),
    Off: panel(32, 16),
    'Drawn on by a finger': Drawn,
  },
};

import { useEffect, useState } from 'react';
import { newFrame } from '../../base/leds';
import { logError } from '../../base/log';
import { atRest, type StripLook } from '../../light/picture/strip/LiveStrip';
import { studio } from '../../light/picture/studio';
import { workshop } from '../../light/picture/workshop';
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
    const place = (at: number) => Math.min(SIZE - 1, Math.max(0, Math.floor((at / 300) * SIZE)));
    setFrame((shown) => {
      const pixels = shown.pixels.slice();
      pixels.set([255, 2 * place(y), 96], (place(y) * SIZE + place(x)) * 3);
      return { ...shown, pixels };
    });
    return true;
  };
  const drag = useDrag<HTMLDivElement>({ onPress: drawAt, onMove: drawAt });
  return (
    <div {...drag} style={{ width: 300, height: 300 }}>
      <LivePicture studio={studio} drawing="leds" settings={frame} />
    </div>
  );
}

/** What the second worker answers. */
function Made() {
  const [made, setMade] = useState<{ image: string; bytes: number }>();
  useEffect(() => {
    const leaving = new AbortController();
    const panel = { document: look, width: 32, height: 16 };
    const sizes = { size: { width: 160, height: 80 }, ratio: devicePixelRatio, moment: 1 };
    Promise.all([
      workshop.do('still', { drawing: 'matrix', settings: panel, ...sizes }, leaving.signal),
      workshop.do(
        'record',
        { engine: 'matrix', ...panel, start: 0, frameCount: 300, framesPerSecond: 30 },
        leaving.signal,
      ),
    ]).then(
      ([image, { length }]) => setMade({ image: URL.createObjectURL(image), bytes: length }),
      (error) => leaving.signal.aborted || logError('gallery', error),
    );
    return () => leaving.abort();
  }, []);
  if (!made) return null;
  return (
    <figure>
      <img src={made.image} alt="" width={160} height={80} />
      <figcaption>10 seconds have {made.bytes} bytes</figcaption>
    </figure>
  );
}

export const gallery: GalleryEntry = {
  group: 'Pictures',
  title: 'Panels of LEDs',
  states: {
    'An effect': panel(32, 16, look),
    'More lights than pixels of a dot': panel(128, 128, look),
    Off: panel(32, 16),
    'A thumbnail, and a recording': Made,
    'Drawn on by a finger': Drawn,
  },
};

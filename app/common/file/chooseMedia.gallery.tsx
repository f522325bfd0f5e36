/*
 * Tries the way from a chosen file to lit LEDs. A press awaits chooseMedia, the clip goes into
 * state, and a few of its frames are turned from packed colors into bytes and drawn, below a line
 * that tells their number and speed.
 */
import { useState } from 'react';
import { blueOf, greenOf, redOf } from '../../base/color';
import { chooseMedia } from '../../editor/media/chooseMedia';
import { studio } from '../../light/picture/studio';
import type { Clip } from '../../panel/media/Clip';
import type { MediaKind } from '../../panel/media/checkFile';
import { Button } from '../button/Button';
import { LivePicture } from '../canvas/LivePicture';
import type { GalleryEntry } from '../gallery/GalleryEntry';

/**
 * The file is prepared for this size and drawn at it; the two have to agree, as a frame is a flat
 * row of colors without a width.
 */
const panel = { width: 32, height: 16 };

/** The first, the last, and some between them. */
const someOf = (frames: readonly Uint32Array[]) => {
  // 60 frames give the places 0, 15, 30, 44 and 59. A single frame gives 0 five times, and the Set
  // leaves one of them.
  const places = [0, 0.25, 0.5, 0.75, 1].map((share) => Math.round(share * (frames.length - 1)));
  return [...new Set(places)].map((place) => frames[place] as Uint32Array);
};

/**
 * Three bytes for each light, without alpha: 512 colors become 1536 bytes. The frame is spread
 * first because typed arrays have no flatMap.
 */
const bytesOf = (frame: Uint32Array) =>
  Uint8Array.from([...frame].flatMap((color) => [redOf(color), greenOf(color), blueOf(color)]));

function Chosen({ kind }: { kind: MediaKind }) {
  const [clip, setClip] = useState<Clip>();
  return (
    <>
      <Button
        kind="secondary"
        onPress={async () => setClip(await chooseMedia(kind, panel, { least: 1, most: 60 }))}
      >
        chooseMedia
      </Button>
      <output>{clip && `${clip.frames.length} frames, ${clip.framesPerSecond} a second`}</output>
      {clip &&
        someOf(clip.frames).map((frame, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: frames have nothing else
          <div key={index} style={{ height: 100 }}>
            <LivePicture
              studio={studio}
              drawing="leds"
              settings={{ ...panel, pixels: bytesOf(frame) }}
            />
          </div>
        ))}
    </>
  );
}

export const gallery: GalleryEntry = {
  group: 'Pictures',
  title: 'From the phone to a panel',
  states: {
    'A picture': () => <Chosen kind="picture" />,
    'A GIF': () => <Chosen kind="gif" />,
    'A video': () => <Chosen kind="video" />,
  },
};

import { useEffect, useState } from 'react';
import { blueOf, greenOf, redOf } from '../../base/color';
import type { LedFrame } from '../../base/leds';
import { chooseMedia } from '../../editor/media/chooseMedia';
import { studio } from '../../light/picture/studio';
import type { Clip } from '../../panel/media/Clip';
import type { MediaKind } from '../../panel/media/checkFile';
import { Button } from '../button/Button';
import { LivePicture } from '../canvas/LivePicture';
import type { GalleryEntry } from '../gallery/GalleryEntry';

const panel = { width: 32, height: 16 };

const frameOf = ({ frames, framesPerSecond }: Clip, time: number): LedFrame => {
  const colors = frames[Math.floor(time * framesPerSecond) % frames.length] ?? [];
  const pixels = Uint8Array.from(
    [...colors].flatMap((each) => [redOf, greenOf, blueOf].map((part) => part(each))),
  );
  return { ...panel, pixels };
};

function Chosen({ kind }: { kind: MediaKind }) {
  const [clip, setClip] = useState<Clip>();
  const [time, setTime] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setTime((before) => before + 0.04), 40);
    return () => clearInterval(timer);
  }, []);
  return (
    <>
      <Button
        kind="secondary"
        onPress={async () => setClip(await chooseMedia(kind, panel, { least: 1, most: 60 }))}
      >
        chooseMedia
      </Button>
      {clip && (
        <div style={{ height: 160 }}>
          <LivePicture studio={studio} drawing="leds" settings={frameOf(clip, time)} />
        </div>
      )}
      <output>{clip && `${clip.frames.length} frames, ${clip.framesPerSecond} a second`}</output>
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

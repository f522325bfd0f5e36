import {
  BlobSource,
  CanvasSink,
  EncodedPacketSink,
  Input,
  type InputVideoTrack,
  MATROSKA,
  MP4,
  QTFF,
  WEBM,
} from 'mediabunny';
import type { LedSize } from '../../base/leds';
import type { TellProgress } from '../../base/Workshop';
import type { Clip } from './Clip';
import type { Picture } from './ledColors';
import { MediaException } from './MediaProblem';
import { clipOf, videoTimes } from './videoFrames';

/** Only files that hold all that they play: others name addresses from which the rest comes. */
const formats = [MP4, QTFF, WEBM, MATROSKA];

/** How many packets tell of the others. */
const SOME = 100;

/** How exactly the end of a file that was cut off is looked for, in seconds. */
const EXACT = 0.02;

/** Names the way in which a video is packed if this browser hands out no frames of such ones. */
export async function readVideo(
  file: Blob,
  panel: LedSize,
  tell: TellProgress,
): Promise<Clip | { codec: string | undefined }> {
  const input = new Input({ formats, source: new BlobSource(file) });
  try {
    if (!(await input.canRead())) return { codec: undefined };
    const track = await input.getPrimaryVideoTrack();
    if (!track) throw new MediaException('noVideo');
    const [width, height, end, start, { averagePacketRate }] = await Promise.all([
      track.getDisplayWidth(),
      track.getDisplayHeight(),
      endOf(track),
      track.getFirstTimestamp(),
      track.computePacketStats(SOME),
    ]);
    const facts = { width, height, seconds: end - start, framesPerSecond: averagePacketRate };
    const { times, framesPerSecond } = videoTimes(facts, panel);
    const canDecode = typeof VideoDecoder !== 'undefined' && (await track.canDecode());
    if (!canDecode) return { codec: (await track.getCodec())?.toUpperCase() };
    const sink = new CanvasSink(track, { ...panel, fit: 'fill', poolSize: 1 });
    const canvases = sink.canvasesAtTimestamps(times.map((time) => start + time));
    const pictures = (async function* (): AsyncGenerator<Picture | undefined> {
      for await (const drawn of canvases)
        yield drawn ? { ...panel, image: drawn.canvas } : undefined;
    })();
    return await clipOf(pictures, { panel, count: times.length, framesPerSecond }, tell);
  } finally {
    input.dispose();
  }
}

/** Of a file that was cut off, where that was: it still tells of frames that it no longer has. */
async function endOf(track: InputVideoTrack): Promise<number> {
  const end = await track.computeDuration();
  if (end > 0) return end;
  const packets = new EncodedPacketSink(track);
  let there = 0;
  let gone = (await track.getDurationFromMetadata()) ?? 0;
  while (gone - there > EXACT) {
    const middle = (there + gone) / 2;
    if (await packets.getPacket(middle, { metadataOnly: true })) there = middle;
    else gone = middle;
  }
  return there;
}

import { ByteWriter } from '../../base/ByteWriter';
import type { LedSize } from '../../base/leds';
import type { RenderedEffect } from '../../device/session/recordedScenes';
import type { FrameRenderer } from './FrameRenderer';
import { BYTES_OF_LED } from './portColors';

/** What people have made, as a matrix tells them apart. */
export const matrixKinds = { text: 1, graffiti: 2, animation: 3, image: 4 } as const;
export type MatrixKind = keyof typeof matrixKinds;

export interface MatrixEffect {
  kind: MatrixKind;
  /** What the matrix does with the frames by itself, such as moving a text. */
  args?: readonly number[];
  /** From 1 to 10. */
  speed: number;
  /** Of a frame. That of a text is as large as the text. */
  size: LedSize;
  frameCount: number;
  /** A text runs through its frames, and nobody has read that before the last one. */
  hasWords?: boolean;
  renderer: FrameRenderer;
}

const LARGEST = 0xffff;

/** A matrix doesn't draw: it gets the frames, which are drawn while they are sent. */
export function renderedEffect(effect: MatrixEffect): RenderedEffect {
  const { kind, args = [], speed, size, frameCount, renderer } = effect;
  const { width, height } = size;
  if ([width, height, frameCount].some((count) => count < 1 || count > LARGEST)) {
    throw new RangeError(`No matrix takes ${frameCount} frames of ${width} by ${height}`);
  }
  const frameLength = width * height * BYTES_OF_LED;
  const header = new ByteWriter()
    .text('QM')
    .u8(0)
    .u8(1)
    .u8(matrixKinds[kind])
    .u8(args.length)
    .bytes(args)
    .u16(frameCount)
    .u8(speed)
    .u16(width)
    .u16(height)
    .u8(4)
    .u8(3)
    .toBytes();
  async function* bytes() {
    yield header;
    const pixels = new Uint8Array(frameLength);
    for (let frame = 0; frame < frameCount; frame += 1) {
      await renderer.draw(frame, pixels);
      yield pixels;
    }
  }
  return { data: bytes(), length: header.length + frameLength * frameCount };
}

/** Frames that were drawn before, as ARGB colors; each has to be as large as the matrix. */
export function storedFrames(frames: readonly Uint32Array[], { width, height }: LedSize) {
  if (frames.some(({ length }) => length !== width * height)) {
    throw new RangeError(`A frame isn't ${width} by ${height}`);
  }
  const renderer: FrameRenderer = {
    draw(frame, pixels) {
      let at = 0;
      for (const color of frames[frame] ?? []) {
        pixels[at] = color >> 16;
        pixels[at + 1] = color >> 8;
        pixels[at + 2] = color;
        at += BYTES_OF_LED;
      }
    },
  };
  return { frameCount: frames.length, renderer };
}

import { ByteReader } from '../../app/base/ByteReader';
import { recordingKeyMasks } from '../../app/device/protocol';

/** What a controller plays by itself: red, green and blue of each LED, frame by frame. */
export interface StoredEffect {
  frames: Uint8Array[];
}

const SIGNATURE = [0xa6, 0xa0, 0x98, 0x8a, 0x88, 0, 0, 2];

export interface NodeRecording extends StoredEffect {
  frameRate: number;
  /** LEDs on each output, in whose order their colors come. */
  pixelCounts: number[];
}

/** A recording for the outputs of a node; nothing if its header or its length is wrong. */
export function readRecording(data: Uint8Array): NodeRecording | undefined {
  const reader = new ByteReader(data);
  if (!reader.has(32) || !SIGNATURE.every((byte) => reader.u8() === byte)) return undefined;
  const keys = recordingKeyMasks.map((mask) => mask ^ reader.u8());
  const frameCount = reader.u16();
  const frameRate = reader.u8();
  reader.skip(1);
  const pixelCounts = Array.from({ length: 8 }, () => reader.u16());
  reader.skip(1);
  const frameLength = 3 * pixelCounts.reduce((sum, count) => sum + count, 0);
  if (frameCount === 0 || reader.left !== frameCount * frameLength) return undefined;
  const frames = Array.from({ length: frameCount }, () =>
    revealed(reader.bytes(frameLength), keys),
  );
  return { frameRate, pixelCounts, frames };
}

function revealed(hidden: Uint8Array, [first = 0, second = 0, third = 0]: number[]): Uint8Array {
  const colors = Uint8Array.from(hidden);
  for (let led = 0; led < colors.length; led += 3) {
    const [red = 0, green = 0, blue = 0] = hidden.subarray(led, led + 3);
    const shownRed = red ^ first;
    const shownGreen = green ^ shownRed ^ second;
    colors.set([shownRed, shownGreen, blue ^ shownRed ^ shownGreen ^ third], led);
  }
  return colors;
}

export interface MatrixPicture extends StoredEffect {
  kind: number;
  args: number[];
  speed: number;
  width: number;
  height: number;
}

/** An effect for a matrix; nothing if its header or its length is wrong. */
export function readMatrixPicture(data: Uint8Array): MatrixPicture | undefined {
  const reader = new ByteReader(data);
  if (!reader.has(15) || ![0x51, 0x4d, 0, 1].every((byte) => reader.u8() === byte)) {
    return undefined;
  }
  const kind = reader.u8();
  const argCount = reader.u8();
  if (!reader.has(argCount + 9)) return undefined;
  const args = [...reader.bytes(argCount)];
  const frameCount = reader.u16();
  const speed = reader.u8();
  const [width, height] = [reader.u16(), reader.u16()];
  const ending = reader.u16();
  const frameLength = width * height * 3;
  const isWhole = ending === 0x0403 && frameCount > 0 && reader.left === frameCount * frameLength;
  if (!isWhole || kind < 1 || kind > 4 || speed < 1 || speed > 10) return undefined;
  const frames = Array.from({ length: frameCount }, () =>
    Uint8Array.from(reader.bytes(frameLength)),
  );
  return { kind, args, speed, width, height, frames };
}

import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, resolve } from 'node:path';
import { wavFile } from '../app/light/music/songs/wavFile';

const RATE = 32_000;

/** A low and a high tone, a second each. */
const TONES = [150, 3000] as const;

/** What the browser's microphone hears, again and again. */
export async function writeTestSound(): Promise<string> {
  const samples = Int16Array.from({ length: TONES.length * RATE }, (_, index) => {
    const hertz = TONES[Math.floor(index / RATE)] ?? 0;
    return Math.round(16_383.5 * Math.sin((2 * Math.PI * hertz * index) / RATE));
  });
  const path = resolve('.cache', 'microphone.wav');
  await mkdir(dirname(path), { recursive: true });
  await writeFile(path, Buffer.from(await wavFile(samples, RATE).arrayBuffer()));
  return path;
}

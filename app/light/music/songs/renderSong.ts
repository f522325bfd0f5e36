import { pause } from '../../../base/waiting';
import { forgetTones, SAMPLE_RATE, toneOf } from './instruments';
import { notesIn, type Part, type Song } from './Song';

/** Plays a song into samples from -1 to 1. In between, the page answers its user. */
export async function renderSong({
  beatsPerBar,
  secondsPerBeat,
  sections,
}: Song): Promise<Float32Array> {
  const beats = sections.reduce((sum, { bars }) => sum + bars * beatsPerBar, 0);
  const samples = new Float32Array(Math.round(beats * secondsPerBeat * SAMPLE_RATE));
  let start = 0;
  for (const { bars, parts } of sections) {
    const end = start + bars * beatsPerBar;
    for (const part of parts) {
      playPart(part, { start, end, secondsPerBeat }, samples);
      await pause(0);
    }
    start = end;
  }
  forgetTones();
  // Where many play at once, they are held down softly.
  return samples.map((sample) => Math.tanh(sample));
}

interface Span {
  /** In beats. */
  start: number;
  end: number;
  secondsPerBeat: number;
}

function playPart(
  { instrument, volume, notes }: Part,
  { start, end, secondsPerBeat }: Span,
  samples: Float32Array,
): void {
  const melody = notesIn(notes);
  for (let beat = start, count = 0; beat < end - 0.001; count += 1) {
    const { pitch, length } = melody[count % melody.length] as (typeof melody)[number];
    if (pitch !== undefined) {
      const tone = toneOf(instrument, pitch, length * secondsPerBeat);
      const first = Math.round(beat * secondsPerBeat * SAMPLE_RATE);
      const last = Math.min(tone.length, samples.length - first);
      for (let index = 0; index < last; index += 1) {
        samples[first + index] = (samples[first + index] ?? 0) + volume * (tone[index] ?? 0);
      }
    }
    beat += length;
  }
}

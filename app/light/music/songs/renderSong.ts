/*
 * Mixes a song into one buffer of floats, then presses that into 16 bits. Time is counted in beats
 * from the start of the song: sections follow one another, and the parts of a section are added up
 * over the same span. Both stages pause between pieces of work, which is why the result comes as a
 * promise.
 */
import { pause } from '../../../base/waiting';
import { forgetTones, SAMPLE_RATE, toneOf } from './instruments';
import { notesIn, type Part, type Song } from './Song';

/** So many take a slow phone about 50 ms. */
const SAMPLES_AT_ONCE = 2 ** 18;

/** Plays a song into samples of 16 bits. In between, the page answers its user. */
export async function renderSong({
  beatsPerBar,
  secondsPerBeat,
  sections,
}: Song): Promise<Int16Array<ArrayBuffer>> {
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
  return held(samples);
}

/** Where many play at once, they are held down softly. */
async function held(samples: Float32Array): Promise<Int16Array<ArrayBuffer>> {
  const heard = new Int16Array(samples.length);
  for (let index = 0; index < heard.length; index += 1) {
    if (index % SAMPLES_AT_ONCE === 0) await pause(0);
    // Quiet sums stay nearly as they are and loud ones stay within the range of 16 bits instead of
    // wrapping round: 0.1 becomes about 0.0997, and 2 becomes about 0.964.
    heard[index] = Math.round(Math.tanh(samples[index] as number) * 32_767);
  }
  return heard;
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
  // The notes go round until the section ends. Lengths add up with rounding errors, so a beat less
  // than 0.001 before the end counts as the end, or one more note would start there.
  for (let beat = start, count = 0; beat < end - 0.001; count += 1) {
    const { pitch, length } = melody[count % melody.length] as (typeof melody)[number];
    if (pitch !== undefined) {
      const tone = toneOf(instrument, pitch, length * secondsPerBeat);
      const first = Math.round(beat * secondsPerBeat * SAMPLE_RATE);
      // A tone may ring on into the next section, but is cut where the song ends.
      const last = Math.min(tone.length, samples.length - first);
      for (let index = 0; index < last; index += 1) {
        samples[first + index] = (samples[first + index] ?? 0) + volume * (tone[index] ?? 0);
      }
    }
    beat += length;
  }
}

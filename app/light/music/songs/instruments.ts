export const SAMPLE_RATE = 32_000;

/** What a note sounds like, at a number of seconds after its beginning. */
type Voice = (seconds: number, hertz: number, length: number) => number;

const wave = (cycles: number) => Math.sin(2 * Math.PI * cycles);

/** Fades in within `attack` seconds and out at the end, so that nothing clicks. */
function shape(seconds: number, length: number, attack: number): number {
  return Math.min(seconds / attack, 1, Math.max((length - seconds) / 0.03, 0));
}

/** The same hiss every time. */
function noise(seconds: number): number {
  const hash = Math.sin(Math.floor(seconds * SAMPLE_RATE) * 12.9898) * 43_758.5453;
  return 2 * (hash - Math.floor(hash)) - 1;
}

const voices = {
  pluck: (at, hertz, length) =>
    shape(at, length, 0.004) *
    [1, 2, 3, 4, 5].reduce(
      (sum, part) => sum + (wave(hertz * part * at) * Math.exp(-at * (2 + part * 1.6))) / part,
      0,
    ),
  flute: (at, hertz, length) =>
    shape(at, length, 0.05) *
    (wave(hertz * (at + 0.00006 * wave(5 * at))) + 0.22 * wave(2 * hertz * at)) *
    0.8,
  pad: (at, hertz, length) =>
    shape(at, length, 0.25) *
    (wave(hertz * at) + 0.5 * wave(hertz * 1.004 * at) + 0.3 * wave(2 * hertz * at)) *
    0.5,
  bass: (at, hertz, length) =>
    shape(at, length, 0.008) *
    Math.exp(-at * 1.5) *
    Math.tanh(2.2 * wave(hertz * at) + 0.6 * wave(2 * hertz * at)),
  kick: (at) => wave(48 * at + 3.2 * (1 - Math.exp(-at * 30))) * Math.exp(-at * 9),
  snare: (at) => (noise(at) * 0.7 + 0.5 * wave(190 * at)) * Math.exp(-at * 18),
  // Only what changes from one sample to the next is left of the hiss: its highest part.
  hat: (at) => (noise(at) - noise(at + 1 / SAMPLE_RATE)) * 0.5 * Math.exp(-at * 55),
} satisfies Record<string, Voice>;

export type Instrument = keyof typeof voices;

const known = new Map<string, Float32Array>();

/** Songs repeat their notes: each is made once. `pitch` counts half tones, 69 is the A at 440 Hz. */
export function toneOf(instrument: Instrument, pitch: number, length: number): Float32Array {
  const key = `${instrument} ${pitch} ${length}`;
  const made = known.get(key);
  if (made) return made;
  const hertz = 440 * 2 ** ((pitch - 69) / 12);
  const voice: Voice = voices[instrument];
  const tone = new Float32Array(Math.round(length * SAMPLE_RATE));
  for (let index = 0; index < tone.length; index += 1) {
    tone[index] = voice(index / SAMPLE_RATE, hertz, length);
  }
  known.set(key, tone);
  return tone;
}

export const forgetTones = (): void => known.clear();

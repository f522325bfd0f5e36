import type { Instrument } from './instruments';

export interface Part {
  instrument: Instrument;
  volume: number;
  /**
   * Notes and their lengths in beats: "g4:1 .:0.5 b4:1.5" is a G, a rest and a B. What is shorter
   * than its section begins again. Drums are beaten with "x".
   */
  notes: string;
}

/** Some bars that come again in a song. */
export interface Section {
  bars: number;
  parts: readonly Part[];
}

export interface Song {
  beatsPerBar: number;
  secondsPerBeat: number;
  sections: readonly Section[];
}

export interface Note {
  /** In beats. */
  length: number;
  /** In half tones; nothing for a rest. */
  pitch: number | undefined;
}

const steps: Readonly<Record<string, number>> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };

export function notesIn(text: string): Note[] {
  return text
    .trim()
    .split(/\s+/)
    .map((word) => {
      const [name = '.', length = '1'] = word.split(':');
      return { length: Number(length), pitch: pitchOf(name) };
    });
}

function pitchOf(name: string): number | undefined {
  if (name === '.') return undefined;
  const [, step = '', sharp, octave = '4'] = /^([a-g])(#?)(\d)$/.exec(name) ?? [];
  return 12 * (Number(octave) + 1) + (steps[step] ?? 0) + (sharp ? 1 : 0);
}

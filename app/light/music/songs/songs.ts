/*
 * Holds the songs as text and builds a Song from it on demand. Each note is a pitch and its length
 * in beats, and a dot in place of the pitch is a rest. Small helpers give each instrument its
 * usual volume, and a section lets its parts sound together. A part shorter than its section is
 * repeated by the player, so the lengths within a part have to add up to whole rounds, or the
 * parts drift against each other.
 */
import type { Part, Section, Song } from './Song';

/**
 * A drum has no tune, so its hits are written as x and all get the same pitch: 'x:1.5 x:0.5'
 * becomes 'c4:1.5 c4:0.5'.
 */
const drum = (instrument: 'kick' | 'snare' | 'hat', notes: string, volume: number): Part => ({
  instrument,
  volume,
  notes: notes.replaceAll('x', 'c4'),
});
const pluck = (notes: string, volume = 0.3): Part => ({ instrument: 'pluck', volume, notes });
const flute = (notes: string, volume = 0.22): Part => ({ instrument: 'flute', volume, notes });
/**
 * Three of these sound at once as a chord, so each is quiet: together they reach 0.36.
 */
const pad = (notes: string): Part => ({ instrument: 'pad', volume: 0.12, notes });
const bass = (notes: string): Part => ({ instrument: 'bass', volume: 0.42, notes });

/** Some parts that play together for so many bars. */
const section = (bars: number, ...parts: (Part | readonly Part[])[]): Section => ({
  bars,
  parts: parts.flat(),
});

/** Four chords that go round, with a tune that waits a moment now and then. */
function holdOnASec(): Song {
  // One voice of the chords in each line, to be read downwards: a3, c4 and e4 sound together for
  // the first 4 beats. A round takes 16 beats, which is 4 bars.
  const chords = [
    pad('a3:4 f3:4 g3:4 g3:4'),
    pad('c4:4 a3:4 c4:4 b3:4'),
    pad('e4:4 c4:4 e4:4 d4:4'),
  ];
  // The same four chords, note by note: 8 notes of half a beat for each, again 16 beats in all.
  const broken = pluck(
    'a3:0.5 e4:0.5 a4:0.5 c5:0.5 e5:0.5 c5:0.5 a4:0.5 e4:0.5 ' +
      'f3:0.5 c4:0.5 f4:0.5 a4:0.5 c5:0.5 a4:0.5 f4:0.5 c4:0.5 ' +
      'c4:0.5 g4:0.5 c5:0.5 e5:0.5 g5:0.5 e5:0.5 c5:0.5 g4:0.5 ' +
      'g3:0.5 d4:0.5 g4:0.5 b4:0.5 d5:0.5 b4:0.5 g4:0.5 d4:0.5',
    0.2,
  );
  const low = bass(
    'a2:1.5 a2:0.5 a2:1 e2:1 f2:1.5 f2:0.5 f2:1 c2:1 c2:1.5 c2:0.5 c3:1 g2:1 g2:1.5 g2:0.5 g2:1 b2:1',
  );
  // These have rounds of 4, 2 and 0.5 beats. All of them divide a bar of 4 beats, so they meet
  // again at each bar line.
  const beat = [
    drum('kick', 'x:1.5 x:0.5 x:2', 0.7),
    drum('snare', '.:1 x:1', 0.3),
    drum('hat', 'x:0.5', 0.16),
  ];
  // 32 beats, so it is heard once in a section of 8 bars. The refrain has 16 and is heard twice.
  const verse = flute(
    'e5:1.5 d5:0.5 c5:1 a4:1 a4:1 c5:1 f5:2 e5:1.5 d5:0.5 c5:1 e5:1 d5:3 .:1 ' +
      'e5:1.5 d5:0.5 c5:1 a4:1 c5:1 f5:1 a5:2 g5:1.5 e5:0.5 c5:1 e5:1 d5:2 .:2',
  );
  const refrain = flute(
    'a5:1 a5:0.5 g5:0.5 e5:2 f5:1 f5:0.5 e5:0.5 c5:2 g5:1 g5:0.5 e5:0.5 c5:1 e5:1 d5:1.5 b4:0.5 .:2',
  );
  // 50 bars of 4 beats are 200 beats, and at 0.625 seconds each the song lasts 125 seconds. The
  // section of 6 bars leaves the round of chords halfway, after its second chord.
  return {
    beatsPerBar: 4,
    secondsPerBeat: 0.625,
    sections: [
      section(4, broken),
      section(8, broken, low, beat, verse),
      section(8, chords, broken, low, beat, refrain),
      section(8, broken, low, beat, verse),
      section(6, chords, drum('kick', 'x:4', 0.6), broken),
      section(8, chords, broken, low, beat, refrain),
      section(8, chords, broken, low, beat, refrain),
    ],
  };
}

/** A dance in three, for a harpsichord, with a flute in the middle. */
function theCelebratedMinuet(): Song {
  // Tune and bass both have 24 beats, which is 8 bars of 3. The same holds for the other three
  // pairs, so each fills its section exactly once.
  const first = [
    pluck(
      'b4:1 d5:0.5 c5:0.5 b4:1 a4:1 g4:1 d4:1 e4:1 g4:0.5 a4:0.5 b4:1 a4:2 .:1 ' +
        'b4:1 d5:0.5 c5:0.5 b4:1 c5:1 e5:1 g5:1 f#5:1 e5:0.5 d5:0.5 c5:1 b4:2 .:1',
    ),
    pluck(
      'g3:1 b3:1 d4:1 d3:1 b3:1 b3:1 c3:1 e3:1 g3:1 d3:1 f#3:1 a3:1 ' +
        'g3:1 b3:1 d4:1 c3:1 g3:1 c4:1 d3:1 a3:1 d3:1 g3:1 d3:1 g2:1',
      0.24,
    ),
  ];
  const second = [
    pluck(
      'd5:1 f#5:0.5 e5:0.5 d5:1 e5:1 c#5:1 a4:1 d5:1 e5:1 f#5:1 e5:2 .:1 ' +
        'g5:1 f#5:0.5 e5:0.5 d5:1 c5:1 b4:1 a4:1 b4:0.5 c5:0.5 d5:1 f#4:1 g4:2 .:1',
    ),
    pluck(
      'd3:1 a3:1 d4:1 a2:1 e3:1 a3:1 b2:1 g3:1 d3:1 a2:1 c#3:1 e3:1 ' +
        'b2:1 d3:1 g3:1 c3:1 e3:1 c3:1 d3:1 a3:1 d3:1 g2:1 d3:1 g2:1',
      0.24,
    ),
  ];
  const third = [
    flute(
      'e5:2 g5:1 f#5:1 e5:1 b4:1 c5:2 e5:1 d#5:2 b4:1 e5:2 g5:1 a5:1 g5:1 f#5:1 g5:1 f#5:1 d#5:1 e5:3',
    ),
    pluck(
      'e3:1 b3:1 e4:1 d#3:1 b3:1 f#3:1 a2:1 e3:1 a3:1 b2:1 f#3:1 b3:1 ' +
        'e3:1 b3:1 e4:1 c3:1 a3:1 e3:1 b2:1 b3:1 a3:1 e3:1 b2:1 e2:1',
      0.22,
    ),
  ];
  const fourth = [
    flute(
      'g5:2 b5:1 a5:1 g5:1 d5:1 e5:2 g5:1 f#5:2 d5:1 e5:1 f#5:1 g5:1 c5:1 b4:1 a4:1 b4:1 g4:1 f#4:1 e4:3',
    ),
    pluck(
      'g3:1 d4:1 b3:1 f#3:1 d4:1 a3:1 c3:1 g3:1 e3:1 d3:1 a3:1 f#3:1 ' +
        'c3:1 g3:1 e3:1 a2:1 e3:1 c3:1 b2:1 f#3:1 b2:1 e3:1 b2:1 e2:1',
      0.22,
    ),
  ];
  // Each pair of parts becomes one section, which the order below uses several times. By its type,
  // an element taken from the array may be undefined, hence the filter at the end; it drops
  // nothing here.
  const [one, two, three, four] = [first, second, third, fourth].map((parts) => section(8, parts));
  const order = [
    one,
    one,
    two,
    two,
    one,
    two,
    three,
    three,
    four,
    four,
    three,
    four,
    one,
    two,
    one,
  ];
  // 15 sections of 24 beats are 360 beats, and at 0.6 seconds each they last 216 seconds.
  return {
    beatsPerBar: 3,
    secondsPerBeat: 0.6,
    sections: order.filter((each) => each !== undefined),
  };
}

/** Quick steps over a deep bass, to see every light jump. */
function wakkaWakka(): Song {
  // 8 beats, so the figure comes round every second bar.
  const low = bass(
    'd2:0.75 d2:0.25 .:0.5 d3:0.5 .:0.5 c3:0.5 a2:0.5 c3:0.5 ' +
      'd2:0.75 d2:0.25 .:0.5 f2:0.5 .:0.5 g2:0.5 a2:0.5 c3:0.5',
  );
  // The kick is on each beat and the hat halfway between two of them.
  const step = [drum('kick', 'x:1', 0.75), drum('hat', '.:0.5 x:0.5', 0.28)];
  const clap = [drum('snare', '.:1 x:1', 0.34), drum('hat', 'x:0.25', 0.1)];
  const call = pluck(
    'd5:0.5 f5:0.5 .:0.5 d5:0.5 g5:0.5 f5:0.5 d5:0.5 c5:0.5 d5:1 .:3 ' +
      'a5:0.5 g5:0.5 .:0.5 f5:0.5 g5:0.5 f5:0.5 d5:0.5 c5:0.5 d5:1 .:3',
    0.36,
  );
  // It rests while the call plays. The call ends on the first beat of its second bar and then
  // rests for 3 beats, which is just where these 3 beats of notes lie; the same happens again two
  // bars later.
  const answer = flute('.:4 .:1 a5:0.5 a5:0.5 c6:1 a5:1 .:4 .:1 g5:0.5 g5:0.5 f5:1 d5:1', 0.2);
  // Three voices with the same rhythm make one chord, half a beat and two and a half beats into
  // each bar.
  const stabs = [
    pluck('.:0.5 d4:0.5 .:1.5 d4:0.5 .:1', 0.26),
    pluck('.:0.5 f4:0.5 .:1.5 f4:0.5 .:1', 0.26),
    pluck('.:0.5 a4:0.5 .:1.5 a4:0.5 .:1', 0.26),
  ];
  return {
    beatsPerBar: 4,
    secondsPerBeat: 0.55,
    sections: [
      section(3, step),
      section(8, step, low, stabs),
      section(8, step, clap, low, stabs, call),
      section(8, step, clap, low, call, answer),
      section(4, low, drum('hat', 'x:0.5', 0.2)),
      section(8, step, low, stabs, answer),
      section(8, step, clap, low, stabs, call, answer),
      section(8, step, clap, low, stabs, call, answer),
    ],
  };
}

/** The songs that come with the app, by the ends of their addresses. */
export const songs: Readonly<Record<string, () => Song>> = {
  'hold_on_a_sec.mp3': holdOnASec,
  'the_celebrated_minuet.mp3': theCelebratedMinuet,
  'wakka_wakka.mp3': wakkaWakka,
};

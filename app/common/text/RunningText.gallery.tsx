/*
 * Gallery states of `RunningText`: a long title running and at rest, and a short one that should
 * stay still although `isRunning` is set.
 */
import type { GalleryEntry } from '../gallery/GalleryEntry';
import { RunningText } from './RunningText';

const title = 'Symphony No. 9 in D minor, Op. 125 “Choral”: IV. Finale, with all its repetitions';

export const gallery: GalleryEntry = {
  group: 'Text',
  title: 'Running text',
  states: {
    'While it plays': () => <RunningText isRunning>{title}</RunningText>,
    // If the title lacks room, its last characters, "its repetitions", are split off as the
    // ending.
    Paused: () => <RunningText isRunning={false}>{title}</RunningText>,
    'With room enough': () => <RunningText isRunning>Waltz</RunningText>,
  },
};

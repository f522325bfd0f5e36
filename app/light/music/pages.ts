import { page } from '../../shell/pages/page';
import type { AudioPlayer } from './player/AudioPlayer';
import type { Track } from './tracks/Track';
import type { TrackLibrary } from './tracks/TrackLibrary';

/** What the phone plays for a light. */
export const playlist = page<{ player: AudioPlayer; library: TrackLibrary }>('music/playlist');

/** Hands back the tracks that the user wants on the playlist, in the order of their choice. */
export const trackChoice = page<{ library: TrackLibrary; chosen: readonly Track[] }, Track[]>(
  'music/playlist/tracks',
);

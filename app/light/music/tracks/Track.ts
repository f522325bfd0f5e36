import type { StoredTrack } from '../../../store/tables/media';

/** Its address tells it from all others. */
export type Track = Readonly<Omit<StoredTrack, 'id'>>;

/** The type of a track that comes with the app. */
export const BUILT_IN = 0;
/** The type of a file that the user has added. */
export const OWN_FILE = 1;

export const isSameTrack = (one: Track, other: Track): boolean => one.uri === other.uri;

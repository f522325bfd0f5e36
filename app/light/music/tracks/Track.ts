import type { StoredTrack } from '../../../store/tables/media';

/** Its address tells it from all others. */
export type Track = Readonly<Omit<StoredTrack, 'id'>>;

export const isSameTrack = (one: Track, other: Track): boolean => one.uri === other.uri;

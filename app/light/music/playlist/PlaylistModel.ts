/*
 * Turns what the user does with the list into calls on the AudioPlayer and saves the result in the
 * library. The player holds the current list, and each operation takes it from there. A new list
 * goes to the player first and to the library afterwards, so overlapping operations build on one
 * another without waiting for the storage.
 */
import { logWarn } from '../../../base/log';
import { showErrorToast, showWarningToast } from '../../../common/notice/toasts';
import { wordsFor } from '../../../common/notice/wordsFor';
import { messages } from '../../../l10n/messages';
import type { Navigator } from '../../../shell/Navigator';
import { trackChoice } from '../pages';
import type { AudioPlayer } from '../player/AudioPlayer';
import { isSameTrack, type Track } from '../tracks/Track';
import type { TrackLibrary } from '../tracks/TrackLibrary';

export interface PlaylistParts {
  player: AudioPlayer;
  library: TrackLibrary;
  navigator: Navigator;
}

/** The user's list: what is played from it, and what is on it. */
export class PlaylistModel {
  readonly player: AudioPlayer;
  readonly #library: TrackLibrary;
  readonly #navigator: Navigator;

  constructor({ player, library, navigator }: PlaylistParts) {
    this.player = player;
    this.#library = library;
    this.#navigator = navigator;
  }

  press(index: number): void {
    const { player } = this;
    if (index !== player.playlist.index) void player.playAt(index);
    else if (player.isPlaying) player.pause();
    else void player.play();
  }

  async remove(track: Track): Promise<void> {
    const { player } = this;
    const { tracks } = player.playlist;
    if (tracks.length <= 1) {
      showWarningToast(messages.playlistNeedsATrack);
      return;
    }
    // The player moves on before the list shrinks, so that `setTracks` finds the new current track
    // and keeps it. If the first of three is removed in sequence, the index goes to 1 and then
    // back to 0 with the same track. A random step may land on the removed track again;
    // `setTracks` then loads the first one left.
    if (player.track && isSameTrack(player.track, track)) {
      player.pause();
      // Not awaited: the user may remove another one while it loads.
      void player.next({ autoplay: false });
    }
    await this.#replace(tracks.filter((each) => !isSameTrack(each, track)));
  }

  /** Gives the first one that wasn't on the list before. */
  async choose(): Promise<Track | undefined> {
    const { player } = this;
    const { tracks } = player.playlist;
    player.pause();
    const parts = { library: this.#library, chosen: tracks };
    const wanted = await this.#navigator.open(trackChoice, parts);
    if (wanted) await this.#replace(wanted);
    // Files may have been removed there.
    else await this.#readAgain();
    // Compared with the list from before the page was opened: A, B turned into B, C, D gives C. It
    // is undefined if nothing is new or the page gave no list.
    return wanted?.find((track) => !tracks.some((each) => isSameTrack(each, track)));
  }

  /**
   * The arrays are compared by identity: a changed list is a new array, while a new index or loop
   * mode keeps the old one. If the list changed during the read, the stored one is outdated and is
   * read once more.
   */
  async #readAgain(): Promise<void> {
    const { player } = this;
    const { tracks } = player.playlist;
    const stored = await this.#library.loadPlaylist();
    // What the user has changed meanwhile isn't in it yet.
    if (player.playlist.tracks === tracks) player.setTracks(stored);
    else await this.#readAgain();
  }

  async #replace(tracks: readonly Track[]): Promise<void> {
    this.player.setTracks(tracks);
    try {
      // If saving fails, the player keeps the new list and the user is told. Callers don't see the
      // error.
      await this.#library.savePlaylist(tracks);
    } catch (error) {
      logWarn('PlaylistModel', error);
      showErrorToast(wordsFor(error, messages.playlistNotSaved));
    }
  }
}

import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { showErrorToast, showWarningToast } from '../../../common/notice/toasts';
import { Fetched } from '../../../common/state/Fetched';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import { isSameTrack, type Track } from '../tracks/Track';
import type { TrackLibrary } from '../tracks/TrackLibrary';

/** Which of all tracks the user wants to hear. */
export class TrackChoiceModel {
  readonly all: Fetched<readonly Track[]>;
  chosen: readonly Track[];
  /** Of the file that was added last. */
  addedUri: string | undefined = undefined;
  readonly #library: TrackLibrary;

  constructor(library: TrackLibrary, chosen: readonly Track[]) {
    this.#library = library;
    this.chosen = chosen;
    this.all = new Fetched(() => library.allTracks());
    makeAutoObservable(this, { all: false, chosen: observableRef });
  }

  isChosen(track: Track): boolean {
    return this.chosen.some((each) => isSameTrack(each, track));
  }

  toggle(track: Track): void {
    this.chosen = this.isChosen(track)
      ? this.chosen.filter((each) => !isSameTrack(each, track))
      : [...this.chosen, track];
  }

  /** Adds files of the phone. They are played, too: people who add a song want to hear it. */
  async add(files: readonly File[]): Promise<void> {
    await withBusy(async () => {
      const { describeFile } = await import('../tracks/describeFile');
      for (const file of files) {
        const description = await describeFile(file);
        if (!description) {
          showErrorToast(messages.trackNotPlayable(file.name));
          continue;
        }
        const track = await this.#library.files.add(file, description);
        runInAction(() => {
          this.all.value = [...(this.all.value ?? []), track];
          this.chosen = [...this.chosen, track];
          this.addedUri = track.uri;
        });
      }
    });
  }

  /** The file itself stays on the phone: only the app forgets it. */
  async remove(track: Track): Promise<void> {
    const { done } = await withBusy(() => this.#library.files.remove(track));
    if (!done) return;
    runInAction(() => {
      this.all.value = this.all.value?.filter((each) => !isSameTrack(each, track));
      this.chosen = this.chosen.filter((each) => !isSameTrack(each, track));
    });
  }

  /** What was chosen, unless there is nothing to play. */
  confirm(): Track[] | undefined {
    if (this.chosen.length > 0) return [...this.chosen];
    showWarningToast(messages.playlistNeedsATrack);
    return undefined;
  }
}

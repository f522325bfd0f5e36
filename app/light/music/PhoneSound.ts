import { makeAutoObservable, observableRef, reaction, runInAction } from 'mobx';
import { logWarn } from '../../base/log';
import {
  confirmPermissionRationale,
  showPermissionSettingsPrompt,
} from '../../common/dialog/microphonePrompts';
import { showErrorToast } from '../../common/notice/toasts';
import type { SoundSourceType } from '../../device/enumerations';
import { messages } from '../../l10n/messages';
import {
  MicrophoneException,
  type MicrophoneProblem,
  type Sound,
  type Spectrum,
} from '../../platform/Sound';
import { Lifetime } from '../../shell/Lifetime';
import type { Navigator } from '../../shell/Navigator';
import { isAppVisible } from '../../shell/pages/whileShown';
import { studio } from '../picture/studio';
import { playlist } from './pages';
import { AudioPlayer } from './player/AudioPlayer';
import { isAudible } from './SpectrumSender';
import type { TrackLibrary } from './tracks/TrackLibrary';

/** A pause between two songs is shorter. */
const SILENCE_MS = 4000;

/** What the phone plays and hears with. */
export interface PhoneParts {
  sound: Sound;
  library: TrackLibrary;
  navigator: Navigator;
}

export interface PhoneSoundParts extends PhoneParts {
  /** Observable. The phone does nothing for a light that hears by itself. */
  source: () => SoundSourceType | undefined;
  /** Observable: whether the user is on the page for music, or on one that belongs to it. */
  isShown: () => boolean;
  /** Observable: whether there is anything that moves with the sound. */
  isFollowed: () => boolean;
  /** Gets the sound of each moment: for the light itself, or for frames that are made of it here. */
  onSpectrum: (spectrum: Spectrum) => void;
  lifetime: Lifetime;
}

/** Why nothing is heard, if it isn't the music. */
export type SoundProblem = MicrophoneProblem | 'lost';

let explanation: Promise<boolean> | undefined;

/**
 * Before the phone asks for the microphone, people are told what it is for, and may refuse. Once is
 * enough, also when the light is away for a moment before they have answered.
 */
function explainMicrophone(): Promise<boolean> {
  explanation ??= confirmPermissionRationale(messages.appName).then((isAgreed) => {
    if (!isAgreed) explanation = undefined;
    return isAgreed;
  });
  return explanation;
}

/** Music that the phone plays, or hears with its microphone, only while a page needs it. */
export class PhoneSound {
  player: AudioPlayer | undefined = undefined;
  problem: SoundProblem | undefined = undefined;
  /** The phone's microphone is open. */
  isListening = false;
  /** The microphone hears nothing. */
  isSilent = false;
  /** Pages above this one that belong to the music. */
  pagesBeside = 0;
  readonly #parts: PhoneSoundParts;
  /** Of the source as it is in use now. */
  #use = new Lifetime();
  #heardAt = 0;
  /** What played when the page was left. */
  #goesOn = false;

  constructor(parts: PhoneSoundParts) {
    this.#parts = parts;
    makeAutoObservable(this, { player: observableRef });
    const { lifetime, sound } = parts;
    lifetime.add(() => sound.close());
    lifetime.add(() => this.#use.end());
    lifetime.add(
      reaction(
        () => ({ source: this.source, isActive: this.isActive }),
        ({ source, isActive }) => {
          this.#use.end();
          if (isActive) this.#begin(source);
        },
        {
          fireImmediately: true,
          equals: (one, other) => one.source === other.source && one.isActive === other.isActive,
        },
      ),
    );
    lifetime.add(
      reaction(
        () => this.isInSight,
        // The music may have been started for a light that was off, so that nothing else ends it here.
        (isInSight) => isInSight || this.player?.pause(),
      ),
    );
  }

  get source(): SoundSourceType | undefined {
    return this.#parts.source();
  }

  get isActive(): boolean {
    return this.isInSight && this.#parts.isFollowed();
  }

  get isInSight(): boolean {
    const isShown = this.#parts.isShown() || this.pagesBeside > 0;
    // Music goes on in the background; nobody wants to be heard there.
    return isShown && (this.source !== 'phoneMicrophone' || isAppVisible());
  }

  /** The phone hears or plays something, or is about to. From song to song, that stays so. */
  get isWanted(): boolean {
    if (this.source === 'phoneMicrophone') return this.isActive && !this.problem;
    return this.player?.isWanted === true;
  }

  tryAgain(): void {
    this.#use.end();
    this.#begin(this.source, true);
  }

  async openPlaylist(): Promise<void> {
    const { player } = this;
    const { navigator, library } = this.#parts;
    if (player) await this.openBeside(() => navigator.open(playlist, { player, library }));
  }

  /** The sound goes on while a page is open that belongs to it. */
  async openBeside(open: () => Promise<unknown>): Promise<void> {
    this.pagesBeside += 1;
    try {
      await open();
    } finally {
      runInAction(() => {
        this.pagesBeside -= 1;
      });
    }
  }

  /** `isAsked`: the user wants it now, and can be told in a dialog what is in the way. */
  #begin(source: SoundSourceType | undefined, isAsked = false): void {
    const use = new Lifetime();
    this.#use = use;
    this.problem = undefined;
    if (source === 'phoneMicrophone') void this.#listen(use, isAsked);
    if (source === 'audioPlayer') void this.#play(use);
    else this.#goesOn = false;
  }

  async #listen(use: Lifetime, isAsked: boolean): Promise<void> {
    const { sound } = this.#parts;
    const fail = (problem: SoundProblem) =>
      runInAction(() => {
        if (!use.ended) this.problem = problem;
      });
    try {
      const permission = await sound.microphonePermission();
      if (permission === 'toBeAsked' && !(await explainMicrophone())) {
        throw new MicrophoneException('refused');
      }
      // By now, something else may have been chosen.
      if (use.ended) return;
      const microphone = await sound.openMicrophone({
        onSpectrum: (spectrum) => this.#hear(spectrum),
        onLost: () => fail('lost'),
      });
      use.add(() => microphone.close());
      if (use.ended) return;
      this.#heardAt = performance.now();
      runInAction(() => {
        this.isListening = true;
      });
      use.add(() =>
        runInAction(() => {
          this.isListening = false;
          this.isSilent = false;
        }),
      );
    } catch (error) {
      logWarn('PhoneSound', error);
      fail(error instanceof MicrophoneException ? error.problem : 'missing');
      if (isAsked && !use.ended && this.problem === 'refused') {
        await showPermissionSettingsPrompt(messages.appName);
      }
    }
  }

  async #play(use: Lifetime): Promise<void> {
    const { sound, library, lifetime } = this.#parts;
    let player: AudioPlayer;
    try {
      const tracks = this.player ? [] : await library.loadPlaylist();
      if (use.ended) return;
      player =
        this.player ??
        new AudioPlayer(tracks, {
          sound,
          read: (track, signal) => library.read(track, signal),
          onSpectrum: (spectrum) => this.#hear(spectrum),
          lifetime,
        });
      runInAction(() => {
        this.player = player;
      });
    } catch (error) {
      logWarn('PhoneSound', error);
      showErrorToast(messages.didNotWork);
      return;
    }
    if (this.#goesOn) void player.play();
    use.add(() => {
      // Only what played when the page was left goes on, not what was left for another source.
      this.#goesOn = player.isWanted && !this.isActive;
      player.pause();
    });
  }

  #hear(spectrum: Spectrum): void {
    const now = performance.now();
    if (isAudible(spectrum)) {
      this.#heardAt = now;
      studio.tell(spectrum);
    }
    const isSilent = this.isListening && now - this.#heardAt > SILENCE_MS;
    if (isSilent !== this.isSilent) {
      runInAction(() => {
        this.isSilent = isSilent;
      });
    }
    this.#parts.onSpectrum(spectrum);
  }
}

import { makeAutoObservable, observableRef, reaction, runInAction } from 'mobx';
import { logWarn } from '../../base/log';
import {
  confirmPermissionRationale,
  showPermissionSettingsPrompt,
} from '../../common/dialog/microphonePrompts';
import { showBriefToast, showErrorToast, showInfoToast } from '../../common/notice/toasts';
import type { SoundSourceType } from '../../device/enumerations';
import { soundSourcesOf } from '../../device/records/soundSource';
import { isReady } from '../../device/session/DeviceTarget';
import { messages, type TextKey } from '../../l10n/messages';
import {
  MicrophoneException,
  type MicrophoneProblem,
  type Sound,
  type Spectrum,
} from '../../platform/Sound';
import { Lifetime } from '../../shell/Lifetime';
import type { Navigator } from '../../shell/Navigator';
import { isAppVisible } from '../../shell/pages/whileShown';
import type { Light } from '../Light';
import { studio } from '../picture/studio';
import { playlist } from './pages';
import { AudioPlayer } from './player/AudioPlayer';
import { reachingSources } from './reachingSources';
import { isAudible, sendSpectrum } from './sendSpectrum';
import type { TrackLibrary } from './tracks/TrackLibrary';

/** A pause between two songs is shorter. */
const SILENCE_MS = 4000;

export const sourceNames: Readonly<Record<SoundSourceType, TextKey>> = {
  audioPlayer: 'musicPlayer',
  phoneMicrophone: 'phoneMicrophone',
  inbuiltMicrophone: 'inBuiltMicrophone',
};

export interface MusicParts {
  light: Light;
  sound: Sound;
  library: TrackLibrary;
  navigator: Navigator;
  /** Observable: whether the user is on the page for music, or on one that belongs to it. */
  isShown: () => boolean;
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

/**
 * Where the sound comes from that a light follows. The phone listens or plays only while the page for
 * music is shown and the light is on.
 */
export class MusicModel {
  readonly light: Light;
  player: AudioPlayer | undefined = undefined;
  problem: SoundProblem | undefined = undefined;
  /** The phone's microphone is open. */
  isListening = false;
  /** The microphone hears nothing. */
  isSilent = false;
  /** Pages above this one that belong to the music. */
  pagesBeside = 0;
  readonly #parts: MusicParts;
  /** Of the source as it is in use now. */
  #use = new Lifetime();
  #heardAt = 0;
  /** What played when the page was left. */
  #goesOn = false;

  constructor(parts: MusicParts) {
    this.light = parts.light;
    this.#parts = parts;
    makeAutoObservable(this, { light: false, player: observableRef });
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
        () => this.#sourceInstead,
        (source) => source && void this.#tell(source),
        { fireImmediately: true },
      ),
    );
  }

  /** What the model of the light has, whether it is in reach or not. */
  get sources(): readonly SoundSourceType[] {
    return soundSourcesOf(this.light.model);
  }

  /** A light may name one that it can't follow now. */
  get source(): SoundSourceType | undefined {
    const { soundSourceType } = this.light.state;
    const reaching = reachingSources(this.light);
    return reaching.includes(soundSourceType) ? soundSourceType : reaching[0];
  }

  get isActive(): boolean {
    const { light } = this;
    const isShown = this.#parts.isShown() || this.pagesBeside > 0;
    // Music goes on in the background; nobody wants to be heard there.
    const isInSight = this.source !== 'phoneMicrophone' || isAppVisible();
    // While a computer or another program drives the light, it hears no music.
    const isItsOwn = light.devices.some(({ config }) => config.operationMode === 'regular');
    return isShown && isInSight && isItsOwn && light.isStateKnown && light.state.isLightOn;
  }

  isInReach(source: SoundSourceType): boolean {
    return reachingSources(this.light).includes(source);
  }

  /** Whoever chooses the same one again wants it to be tried again. */
  async choose(source: SoundSourceType): Promise<void> {
    if (!this.isInReach(source)) {
      showInfoToast(messages.soundTooSlow);
      return;
    }
    const isNew = source !== this.source;
    if (!isNew && this.problem) this.tryAgain();
    const isDone = await this.#tell(source);
    if (isNew && isDone) {
      showBriefToast(messages[sourceNames[source]]);
    }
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

  /** For a light that waits in the dark for a sound that can't reach it. */
  get #sourceInstead(): SoundSourceType | undefined {
    const { light, source, sources } = this;
    const isWaiting = this.isActive && !this.isInReach(light.state.soundSourceType);
    if (!isWaiting || !isReady(light.target)) return undefined;
    return source && sources.includes(source) ? source : undefined;
  }

  /** Lights of a group may listen to different sounds. */
  #tell(source: SoundSourceType): Promise<boolean> {
    return this.light.change(
      async (device, reached) =>
        reached.some(({ soundSourceType }) => soundSourceType !== source) &&
        device.setSoundSource(source),
    );
  }

  /** `isAsked`: the user wants it now, and can be told in a dialog what is in the way. */
  #begin(source: SoundSourceType | undefined, isAsked = false): void {
    const use = new Lifetime();
    this.#use = use;
    this.problem = undefined;
    if (source === 'phoneMicrophone') void this.#listen(use, isAsked);
    if (source === 'audioPlayer') void this.#play(use);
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
      logWarn('MusicModel', error);
      fail(error instanceof MicrophoneException ? error.problem : 'missing');
      if (isAsked && !use.ended && this.problem === 'refused') {
        await showPermissionSettingsPrompt(messages.appName);
      }
    }
  }

  async #play(use: Lifetime): Promise<void> {
    const { sound, library, lifetime } = this.#parts;
    try {
      const tracks = this.player ? [] : await library.loadPlaylist();
      if (use.ended) return;
      this.player ??= new AudioPlayer(tracks, {
        sound,
        read: (track, signal) => library.read(track, signal),
        onSpectrum: (spectrum) => this.#hear(spectrum),
        lifetime,
      });
    } catch (error) {
      logWarn('MusicModel', error);
      showErrorToast(messages.didNotWork);
      return;
    }
    const { player } = this;
    if (this.#goesOn) void player.play();
    use.add(() => {
      // The user who has chosen something else wants it no more.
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
    sendSpectrum(this.light, spectrum);
  }
}

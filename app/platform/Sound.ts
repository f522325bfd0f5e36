import type { Listener } from '../base/events';

/** How loud the sound of a moment is in 16 bands, from low to high: 0 to 255. */
export type Spectrum = readonly number[];

/**
 * Why there is no microphone: the page didn't come over a secure connection, the user or the phone
 * doesn't allow it, or there is none.
 */
export type MicrophoneProblem = 'insecure' | 'refused' | 'missing';

export class MicrophoneException extends Error {
  override name = 'MicrophoneException';
  readonly problem: MicrophoneProblem;

  constructor(problem: MicrophoneProblem, cause?: unknown) {
    super(`No microphone: ${problem}`, { cause });
    this.problem = problem;
  }
}

/** Whether the user still has to be asked for the microphone. */
export type MicrophonePermission = 'granted' | 'toBeAsked' | 'refused';

export interface OpenMicrophone {
  close(): void;
}

export interface MicrophoneEvents {
  onSpectrum: Listener<Spectrum>;
  /** The microphone was pulled out, or taken away. */
  onLost: () => void;
}

/** `failed`: the rest of the file can't be played. */
export type PlaybackEvent = 'started' | 'paused' | 'completed' | 'failed';

/** Plays one file after the other, aloud. */
export interface Playback {
  readonly positionMs: number;
  /**
   * Called within the tap of somebody who wants to hear something: some browsers take no later wish, and a
   * file may need longer until it can be played.
   */
  claim(): void;
  /**
   * Resolves with the length of the file, as soon as it can be played. Rejects when it can't, or
   * with the reason of the signal.
   */
  load(file: Blob, signal: AbortSignal): Promise<number>;
  play(): Promise<void>;
  pause(): void;
  /** Begins the file again whenever it ends. */
  setLooping(isLooping: boolean): void;
}

export interface PlaybackEvents {
  onSpectrum: Listener<Spectrum>;
  onEvent: Listener<PlaybackEvent>;
}

/** What the phone hears and plays. */
export interface Sound {
  microphonePermission(): Promise<MicrophonePermission>;
  /** The phone may ask its user. Rejects with a `MicrophoneException`. */
  openMicrophone(events: MicrophoneEvents): Promise<OpenMicrophone>;
  openPlayback(events: PlaybackEvents): Playback;
  /** Ends all that is open. */
  close(): void;
}

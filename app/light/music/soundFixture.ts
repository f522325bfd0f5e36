/*
 * Stands in for the phone's sound in tests. Code under test registers its listeners here, and a
 * test then calls the microphone's listeners or emits on the playback to play the phone's role.
 * There is one playback for each SilentSound, and each opening returns that same object and adds
 * its listeners to those already there.
 */
import { Emitter } from '../../base/Emitter';
import type {
  MicrophoneEvents,
  MicrophonePermission,
  OpenMicrophone,
  Playback,
  PlaybackEvent,
  PlaybackEvents,
  Sound,
  Spectrum,
} from '../../platform/Sound';

/** A phone that plays nothing aloud, and hears what a test says. */
export class SilentSound implements Sound {
  permission: MicrophonePermission = 'granted';
  /** Each opening of the microphone waits for it. */
  gate: Promise<unknown> = Promise.resolve();
  readonly microphones = new Set<MicrophoneEvents>();
  readonly playback = new SilentPlayback();

  async microphonePermission(): Promise<MicrophonePermission> {
    return this.permission;
  }

  async openMicrophone(events: MicrophoneEvents): Promise<OpenMicrophone> {
    // A test can put a pending promise into the gate to see what happens while the microphone is
    // still opening. The permission isn't looked at here.
    await this.gate;
    this.microphones.add(events);
    return { close: () => this.microphones.delete(events) };
  }

  openPlayback({ onEvent, onSpectrum }: PlaybackEvents): Playback {
    this.playback.events.on(onEvent);
    this.playback.sounds.on(onSpectrum);
    return this.playback;
  }

  close(): void {}
}

/**
 * Records what it is told to do. Playing and pausing just emit their events; the position stays
 * where a test puts it.
 */
export class SilentPlayback implements Playback {
  readonly events = new Emitter<PlaybackEvent>();
  readonly sounds = new Emitter<Spectrum>();
  readonly loaded: string[] = [];
  positionMs = 0;
  isLooping = false;
  isClaimed = false;

  claim(): void {
    this.isClaimed = true;
  }

  async load(file: Blob, signal: AbortSignal): Promise<number> {
    // The text of a file serves as its name in the list of loaded files, and an empty file plays
    // the one that can't be played.
    const text = await file.text();
    signal.throwIfAborted();
    if (text === '') throw new Error('Nothing in it');
    // A new file begins without what was set for the last one.
    this.isLooping = false;
    this.loaded.push(text);
    return 90_000;
  }

  async play(): Promise<void> {
    this.events.emit('started');
  }

  pause(): void {
    this.events.emit('paused');
  }

  setLooping(isLooping: boolean): void {
    this.isLooping = isLooping;
  }
}

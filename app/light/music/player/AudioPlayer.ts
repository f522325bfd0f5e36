import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { logWarn } from '../../../base/log';
import type { Playback, PlaybackEvent, Sound, Spectrum } from '../../../platform/Sound';
import { Lifetime } from '../../../shell/Lifetime';
import { isSameTrack, type Track } from '../tracks/Track';

/** One track again and again, the list again and again, or any track of it. */
export type LoopMode = 'single' | 'sequential' | 'random';

export interface Playlist {
  readonly tracks: readonly Track[];
  readonly loopMode: LoopMode;
  /** Of the current track. */
  readonly index: number;
}

export type PlayerState = 'idle' | 'loading' | 'prepared' | PlaybackEvent;

const POSITION_EVERY_MS = 500;

export interface AudioPlayerParts {
  sound: Sound;
  read: (track: Track, signal: AbortSignal) => Promise<Blob>;
  onSpectrum: (spectrum: Spectrum) => void;
  lifetime: Lifetime;
}

/** Plays the user's tracks, while the lights follow them. */
export class AudioPlayer {
  playlist: Playlist;
  state: PlayerState = 'idle';
  /** The track plays, or will as soon as it is loaded. */
  isWanted = false;
  positionMs = 0;
  /** What the file itself tells, once it is loaded. */
  durationMs = 0;
  /** A track that can't be played. */
  failed: Track | undefined = undefined;
  readonly #read: AudioPlayerParts['read'];
  readonly #playback: Playback;
  #loading = new Lifetime();
  #timer: ReturnType<typeof setInterval> | undefined;

  constructor(tracks: readonly Track[], { sound, read, onSpectrum, lifetime }: AudioPlayerParts) {
    this.playlist = { tracks, loopMode: 'sequential', index: 0 };
    this.#read = read;
    this.#playback = sound.openPlayback({
      onSpectrum,
      onEvent: (event) => runInAction(() => this.#take(event)),
    });
    makeAutoObservable(this, { playlist: observableRef });
    lifetime.add(() => this.#loading.end());
    void this.#load();
  }

  get track(): Track | undefined {
    return this.playlist.tracks[this.playlist.index];
  }

  get isPlaying(): boolean {
    return this.state === 'started';
  }

  async play(): Promise<void> {
    if (this.isPlaying) return;
    this.isWanted = true;
    const isLoaded = this.state !== 'idle' && this.state !== 'loading';
    if (isLoaded) return this.#start();
    this.#playback.claim();
    if (this.state === 'idle') await this.#load();
  }

  pause(): void {
    this.isWanted = false;
    // Even if nothing plays yet: it may be about to begin.
    this.#playback.pause();
  }

  playAt(index: number): Promise<void> {
    return this.#goTo(index);
  }

  next({ autoplay = true } = {}): Promise<void> {
    return this.#step(1, autoplay);
  }

  previous(): Promise<void> {
    return this.#step(-1);
  }

  setLoopMode(loopMode: LoopMode): void {
    this.playlist = { ...this.playlist, loopMode };
    this.#playback.setLooping(loopMode === 'single');
  }

  /** What plays goes on if it is still there; otherwise the first track is ready to be played. */
  setTracks(tracks: readonly Track[]): void {
    const { track } = this;
    const place = tracks.findIndex((each) => track && isSameTrack(each, track));
    this.playlist = { ...this.playlist, tracks, index: Math.max(place, 0) };
    if (place >= 0) return;
    this.isWanted = false;
    void this.#load();
  }

  async #step(by: number, autoplay = true): Promise<void> {
    const { tracks, index, loopMode } = this.playlist;
    const count = tracks.length;
    if (count === 0) return;
    const next =
      loopMode === 'random' ? Math.floor(Math.random() * count) : (index + by + count) % count;
    await this.#goTo(next, autoplay);
  }

  async #goTo(index: number, autoplay = true): Promise<void> {
    this.playlist = { ...this.playlist, index };
    this.isWanted = autoplay;
    if (autoplay) this.#playback.claim();
    await this.#load();
  }

  async #start(): Promise<void> {
    const loaded = this.#loading;
    try {
      await this.#playback.play();
    } catch (error) {
      // Browsers reject `play()` when a pause or another track comes in between, or when they want a tap first.
      logWarn('AudioPlayer', error);
      runInAction(() => {
        if (loaded === this.#loading) this.isWanted = false;
      });
    }
  }

  async #load(): Promise<void> {
    const { track } = this;
    this.#loading.end();
    const loading = new Lifetime();
    this.#loading = loading;
    this.#stopClock();
    this.state = 'loading';
    // The old track would play on if the new one can't be loaded, and no button would stop it.
    this.#playback.pause();
    this.failed = undefined;
    this.positionMs = 0;
    this.durationMs = track?.durationMs ?? 0;
    if (!track) return;
    try {
      const file = await this.#read(track, loading.signal);
      loading.signal.throwIfAborted();
      const durationMs = await this.#playback.load(file, loading.signal);
      loading.signal.throwIfAborted();
      this.#playback.setLooping(this.playlist.loopMode === 'single');
      runInAction(() => {
        this.durationMs = durationMs || track.durationMs;
        this.state = 'prepared';
      });
      if (this.isWanted) await this.#start();
    } catch (error) {
      if (loading.ended) return;
      logWarn('AudioPlayer', `${track.uri}: ${error}`);
      runInAction(() => this.#fail());
    }
  }

  #fail(): void {
    this.failed = this.track;
    this.state = 'idle';
    this.isWanted = false;
  }

  #take(event: PlaybackEvent): void {
    // These events are still about the track before.
    if (this.state === 'loading') return;
    this.state = event;
    this.isWanted = event === 'started';
    this.#stopClock();
    this.#readPosition();
    if (event === 'started') {
      this.#timer = setInterval(() => this.#readPosition(), POSITION_EVERY_MS);
    }
    if (event === 'failed') this.#fail();
    if (event === 'completed') {
      this.positionMs = this.durationMs;
      void this.next();
    }
  }

  #readPosition(): void {
    this.positionMs = this.#playback.positionMs;
  }

  #stopClock(): void {
    clearInterval(this.#timer);
    this.#timer = undefined;
  }
}

import type { Unsubscribe } from '../../base/events';
import { unlessAborted } from '../../base/waiting';
import type { Playback, PlaybackEvent, PlaybackEvents } from '../Sound';
import { watchSpectrum } from './watchSpectrum';

const events: readonly (readonly [name: string, event: PlaybackEvent])[] = [
  ['playing', 'started'],
  ['pause', 'paused'],
  ['ended', 'completed'],
  ['error', 'failed'],
];

/** Plays files with an element of the page, so that headphones and the phone's own buttons work. */
export class ElementPlayback implements Playback {
  readonly #element = new Audio();
  readonly #graph: () => AudioContext;
  readonly #events: PlaybackEvents;
  #source: MediaElementAudioSourceNode | undefined;
  #address: string | undefined;
  #stopWatching: Unsubscribe | undefined;

  constructor(graph: () => AudioContext, events_: PlaybackEvents) {
    this.#graph = graph;
    this.#events = events_;
    for (const [name, event] of events) {
      this.#element.addEventListener(name, () => this.#tell(event));
    }
  }

  get positionMs(): number {
    return this.#element.currentTime * 1000;
  }

  claim(): void {
    this.#graph();
    // What plays has been allowed already.
    if (this.#element.paused) this.#element.load();
  }

  async load(file: Blob, signal: AbortSignal): Promise<number> {
    this.#forget();
    this.#address = URL.createObjectURL(file);
    const loaded = new Promise<void>((resolve, reject) => {
      // iPhones fetch no more of a file before it is played.
      this.#element.onloadedmetadata = () => resolve();
      this.#element.onerror = () => reject(new Error(this.#element.error?.message || 'No sound'));
    });
    this.#element.src = this.#address;
    this.#element.load();
    await unlessAborted(signal, loaded);
    const { duration } = this.#element;
    // An empty track would be over at once, and begin again, for as long as the app is open.
    if (duration === 0) throw new Error('No sound');
    return Number.isFinite(duration) ? duration * 1000 : 0;
  }

  async play(): Promise<void> {
    const context = this.#graph();
    this.#source ??= context.createMediaElementSource(this.#element);
    this.#source.connect(context.destination);
    await this.#element.play();
  }

  pause(): void {
    this.#element.pause();
  }

  setLooping(isLooping: boolean): void {
    this.#element.loop = isLooping;
  }

  close(): void {
    this.#forget();
    this.#source?.disconnect();
  }

  #tell(event: PlaybackEvent): void {
    // Browsers also pause what is over, right before they say so: nobody has stopped the music.
    if (event === 'paused' && this.#element.ended) return;
    this.#stopWatching?.();
    this.#stopWatching = undefined;
    if (event === 'started' && this.#source) {
      this.#stopWatching = watchSpectrum(this.#source, this.#events.onSpectrum);
    }
    this.#events.onEvent(event);
  }

  #forget(): void {
    this.#stopWatching?.();
    this.#stopWatching = undefined;
    this.#element.pause();
    this.#element.removeAttribute('src');
    if (this.#address) URL.revokeObjectURL(this.#address);
    this.#address = undefined;
  }
}

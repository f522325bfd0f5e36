import { logDebug } from '../../base/log';
import {
  type MicrophoneEvents,
  MicrophoneException,
  type MicrophonePermission,
  type OpenMicrophone,
  type Playback,
  type PlaybackEvents,
  type Sound,
} from '../Sound';
import { ElementPlayback } from './ElementPlayback';
import { keepScreenOn } from './keepScreenOn';
import { watchSpectrum } from './watchSpectrum';

/** What makes speech clear in a call would take the music away. */
const ASIS: MediaTrackConstraints = {
  echoCancellation: false,
  noiseSuppression: false,
  autoGainControl: false,
};

/** The browser's own audio graph: made with the first sound, and closed with the last page of it. */
export class BrowserSound implements Sound {
  #context: AudioContext | undefined;
  #listening = new AbortController();
  readonly #open = new Set<{ close(): void }>();

  async microphonePermission(): Promise<MicrophonePermission> {
    if (!navigator.mediaDevices) throw new MicrophoneException('insecure');
    // Some browsers don't tell, and ask by themselves.
    const status = await navigator.permissions
      ?.query({ name: 'microphone' as PermissionName })
      .catch(() => undefined);
    if (status?.state === 'granted') return 'granted';
    return status?.state === 'denied' ? 'refused' : 'toBeAsked';
  }

  async openMicrophone({ onSpectrum, onLost }: MicrophoneEvents): Promise<OpenMicrophone> {
    if (!navigator.mediaDevices) throw new MicrophoneException('insecure');
    const stream = await navigator.mediaDevices.getUserMedia({ audio: ASIS }).catch((error) => {
      const isRefused = error instanceof DOMException && error.name === 'NotAllowedError';
      throw new MicrophoneException(isRefused ? 'refused' : 'missing', error);
    });
    const ends = [keepScreenOn()];
    const microphone = {
      close: () => {
        if (!this.#open.delete(microphone)) return;
        for (const end of ends) end();
        for (const track of stream.getTracks()) track.stop();
        // Headphones that come or go may need another graph, which the next one makes.
        if (this.#open.size === 0) this.close();
      },
    };
    this.#open.add(microphone);
    try {
      ends.push(watchSpectrum(this.#running().createMediaStreamSource(stream), onSpectrum));
    } catch (error) {
      microphone.close();
      throw new MicrophoneException('missing', error);
    }
    for (const track of stream.getTracks()) {
      // Only heard when the microphone ends by itself.
      track.addEventListener('ended', () => {
        microphone.close();
        onLost();
      });
    }
    return microphone;
  }

  openPlayback(events: PlaybackEvents): Playback {
    const playback = new ElementPlayback(() => this.#running(), events);
    this.#open.add(playback);
    return playback;
  }

  close(): void {
    for (const each of [...this.#open]) each.close();
    this.#open.clear();
    this.#listening.abort();
    void this.#context?.close();
    this.#context = undefined;
  }

  #running(): AudioContext {
    this.#context ??= this.#begin();
    this.#resume();
    return this.#context;
  }

  /** A call silences it. Some browsers let it begin, or go on, only when the user touches the page. */
  #begin(): AudioContext {
    const context = new AudioContext({ latencyHint: 'interactive' });
    const resume = () => this.#resume();
    this.#listening = new AbortController();
    const { signal } = this.#listening;
    context.addEventListener('statechange', resume, { signal });
    document.addEventListener('visibilitychange', resume, { signal });
    document.addEventListener('pointerup', resume, { signal });
    return context;
  }

  #resume(): void {
    this.#context?.resume().catch((error) => logDebug('BrowserSound', error));
  }
}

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
    const source = this.#running().createMediaStreamSource(stream);
    const stopWatching = watchSpectrum(source, onSpectrum);
    const letScreenOff = keepScreenOn();
    const microphone = {
      close: () => {
        this.#open.delete(microphone);
        letScreenOff();
        stopWatching();
        for (const track of stream.getTracks()) track.stop();
      },
    };
    this.#open.add(microphone);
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
    void this.#context?.close();
    this.#context = undefined;
  }

  #running(): AudioContext {
    const context = this.#context ?? new AudioContext({ latencyHint: 'interactive' });
    this.#context = context;
    const resume = () => {
      if (context.state !== 'closed') void context.resume();
    };
    resume();
    // Some browsers let it begin only when the user touches the page.
    if (context.state !== 'running') {
      document.addEventListener('pointerup', resume, { once: true });
    }
    return context;
  }
}

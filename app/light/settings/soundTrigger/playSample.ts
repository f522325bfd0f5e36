/*
 * Makes the example sounds with the Web Audio API instead of loading recordings. playSample opens
 * an audio context of its own, lets the entry in samples build and start a source, and waits until
 * that ends or the signal aborts. Closing the context then cuts off whatever still sounds.
 */
import type { FunToggleSwitch } from '../../../device/enumerations';

export type Sound = Exclude<FunToggleSwitch, 'disable'>;

/** Plays a sound that a light listens for, and resolves when it has ended or was given up. */
export async function playSample(sound: Sound, signal: AbortSignal): Promise<void> {
  const audio = new AudioContext();
  try {
    await new Promise<void>((resolve) => {
      const source = samples[sound](audio);
      source.onended = () => resolve();
      signal.addEventListener('abort', () => resolve());
    });
  } finally {
    // Reached as well when building the source throws, so the context doesn't stay open.
    await audio.close();
  }
}

const samples: Readonly<Record<Sound, (audio: AudioContext) => AudioScheduledSourceNode>> = {
  whistle(audio) {
    const tone = audio.createOscillator();
    const volume = audio.createGain();
    const now = audio.currentTime;
    tone.frequency.setValueAtTime(1100, now);
    tone.frequency.exponentialRampToValueAtTime(2300, now + 0.35);
    tone.frequency.exponentialRampToValueAtTime(1500, now + 0.9);
    volume.gain.setValueAtTime(0, now);
    volume.gain.linearRampToValueAtTime(0.3, now + 0.06);
    // Holds the level at 0.3 until 0.75 s. Without this point, the ramp down would already begin
    // at 0.06 s, where the event before it ends.
    volume.gain.setValueAtTime(0.3, now + 0.75);
    volume.gain.linearRampToValueAtTime(0, now + 0.9);
    tone.connect(volume).connect(audio.destination);
    tone.start(now);
    tone.stop(now + 0.9);
    return tone;
  },

  /** A short crack, brightest where fingers sound. */
  snapFingers(audio) {
    const seconds = 0.12;
    const noise = audio.createBuffer(1, audio.sampleRate * seconds, audio.sampleRate);
    const wave = noise.getChannelData(0);
    for (let at = 0; at < wave.length; at++) {
      // Noise between -1 and 1 that fades exponentially: a quarter of the way in, its factor is
      // exp(-10), about 0.00005.
      wave[at] = (Math.random() * 2 - 1) * Math.exp((-40 * at) / wave.length);
    }
    const source = audio.createBufferSource();
    const fingers = audio.createBiquadFilter();
    source.buffer = noise;
    fingers.type = 'bandpass';
    fingers.frequency.value = 2200;
    source.connect(fingers).connect(audio.destination);
    source.start();
    return source;
  },
};

import type { Listener, Unsubscribe } from '../../base/events';
import type { Spectrum } from '../Sound';
import { bandLevels, LOUDNESS, SAMPLES } from './bandLevels';

/** Nobody sees that a light is late by so little. */
const EVERY_MS = 10;

/** Tells again and again how a node of the audio graph sounds. */
export function watchSpectrum(node: AudioNode, listener: Listener<Spectrum>): Unsubscribe {
  const analyser = new AnalyserNode(node.context, {
    fftSize: SAMPLES,
    minDecibels: LOUDNESS.silence,
    maxDecibels: LOUDNESS.full,
    // Lights smooth what they show by themselves.
    smoothingTimeConstant: 0,
  });
  node.connect(analyser);
  const levels = new Uint8Array(analyser.frequencyBinCount);
  const timer = setInterval(() => {
    analyser.getByteFrequencyData(levels);
    listener(bandLevels(levels));
  }, EVERY_MS);
  return () => {
    clearInterval(timer);
    node.disconnect(analyser);
  };
}

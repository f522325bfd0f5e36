const HEADER_BYTES = 44;
const SAMPLE_BYTES = 2;

/** A file that every browser plays: one channel of 16 bits. */
export function wavFile(samples: Float32Array, sampleRate: number): Blob {
  const dataBytes = samples.length * SAMPLE_BYTES;
  const view = new DataView(new ArrayBuffer(HEADER_BYTES));
  const word = (at: number, text: string) => {
    for (let index = 0; index < text.length; index += 1) {
      view.setUint8(at + index, text.charCodeAt(index));
    }
  };
  word(0, 'RIFF');
  view.setUint32(4, HEADER_BYTES - 8 + dataBytes, true);
  word(8, 'WAVEfmt ');
  view.setUint32(16, 16, true);
  view.setUint16(20, 1, true);
  view.setUint16(22, 1, true);
  view.setUint32(24, sampleRate, true);
  view.setUint32(28, sampleRate * SAMPLE_BYTES, true);
  view.setUint16(32, SAMPLE_BYTES, true);
  view.setUint16(34, 8 * SAMPLE_BYTES, true);
  word(36, 'data');
  view.setUint32(40, dataBytes, true);
  const data = Int16Array.from(samples, (sample) => Math.round(sample * 32_767));
  return new Blob([view, data], { type: 'audio/wav' });
}

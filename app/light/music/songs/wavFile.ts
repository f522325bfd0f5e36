/**
 * Puts a WAV header in front of uncompressed samples and wraps both into a Blob. The numbers in
 * the header are little-endian, hence each true below, and the names of its blocks are plain
 * ASCII.
 */
const HEADER_BYTES = 44;

/** A file that every browser plays: one channel of 16 bits. */
export function wavFile(samples: Int16Array<ArrayBuffer>, sampleRate: number): Blob {
  const { byteLength, BYTES_PER_ELEMENT } = samples;
  const view = new DataView(new ArrayBuffer(HEADER_BYTES));
  const word = (at: number, text: string) => {
    for (let index = 0; index < text.length; index += 1) {
      view.setUint8(at + index, text.charCodeAt(index));
    }
  };
  word(0, 'RIFF');
  // The size leaves out the first 8 bytes, which are the name and this number: 1000 samples are
  // 2000 bytes, and 2036 stands here.
  view.setUint32(4, HEADER_BYTES - 8 + byteLength, true);
  word(8, 'WAVEfmt ');
  view.setUint32(16, 16, true);
  view.setUint16(20, 1, true);
  view.setUint16(22, 1, true);
  view.setUint32(24, sampleRate, true);
  // Bytes per second; with a single channel, a frame is one sample.
  view.setUint32(28, sampleRate * BYTES_PER_ELEMENT, true);
  view.setUint16(32, BYTES_PER_ELEMENT, true);
  view.setUint16(34, 8 * BYTES_PER_ELEMENT, true);
  word(36, 'data');
  view.setUint32(40, byteLength, true);
  return new Blob([view, samples], { type: 'audio/wav' });
}

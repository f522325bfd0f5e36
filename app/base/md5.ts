const ROUNDS = 64;
const BLOCK_BYTES = 64;
const FIRST_STATE = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476] as const;

/** How far each step of a round turns its sum; the rounds have four steps that come again. */
const turns = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
].flatMap((round) => [...round, ...round, ...round, ...round]);

const constants = turns.map((_, step) => Math.floor(2 ** 32 * Math.abs(Math.sin(step + 1))));

/**
 * The digest by which the cloud, controllers and sets of them name things. It protects nothing. The first
 * page needs it for its groups, and would load 3 KB more with that of `@noble/hashes`.
 */
export function md5(data: Uint8Array): Uint8Array {
  const blocks = Math.ceil((data.length + 9) / BLOCK_BYTES);
  const padded = new Uint8Array(blocks * BLOCK_BYTES);
  padded.set(data);
  padded[data.length] = 0x80;
  const words = new DataView(padded.buffer);
  words.setBigUint64(padded.length - 8, BigInt(data.length) * 8n, true);
  let state: readonly [number, number, number, number] = FIRST_STATE;
  for (let start = 0; start < padded.length; start += BLOCK_BYTES) {
    let [a, b, c, d] = state;
    for (let step = 0; step < ROUNDS; step++) {
      let mixed: number;
      let word: number;
      if (step < 16) [mixed, word] = [(b & c) | (~b & d), step];
      else if (step < 32) [mixed, word] = [(d & b) | (~d & c), 5 * step + 1];
      else if (step < 48) [mixed, word] = [b ^ c ^ d, 3 * step + 5];
      else [mixed, word] = [c ^ (b | ~d), 7 * step];
      const next = words.getUint32(start + 4 * (word % 16), true);
      const sum = (a + mixed + (constants[step] as number) + next) | 0;
      const turn = turns[step] as number;
      [a, d, c, b] = [d, c, b, (b + ((sum << turn) | (sum >>> (32 - turn)))) | 0];
    }
    state = [(state[0] + a) | 0, (state[1] + b) | 0, (state[2] + c) | 0, (state[3] + d) | 0];
  }
  const digest = new DataView(new ArrayBuffer(16));
  for (const [index, part] of state.entries()) digest.setInt32(4 * index, part, true);
  return new Uint8Array(digest.buffer);
}

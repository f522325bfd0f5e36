import { ecb } from '@noble/ciphers/aes.js';
import { pause } from '../../../base/waiting';
import { ask, type LoaderLink, LoaderRefusalException } from './LoaderLink';

const BLOCK_LENGTH = 16;

/** Commands and what their answers begin with, one after the other. */
interface Exchange {
  commands: readonly [number, number, number];
  answers: readonly [number, number, number];
}

/** A light that shines, and one that waits for firmware already. */
export const exchanges = {
  light: { commands: [5, 6, 7], answers: [0x71, 0x72, 0x73] },
  loader: { commands: [6, 7, 8], answers: [0x8b, 0x8c, 0x8d] },
} as const satisfies Record<string, Exchange>;

/** After it, a light restarts into its loader, and a loader takes an image. */
const BEGIN = Uint8Array.of(1, 2);
const BEGIN_MS = 500;

/** Controllers without a key believe everyone. */
export async function unlockLoader(
  link: LoaderLink,
  exchange: Exchange,
  key: Uint8Array | undefined,
): Promise<void> {
  if (key) await proveEachOther(link, exchange, key);
  await link.send([BEGIN]);
  await pause(BEGIN_MS);
}

/** Each side shows that it can read what the other has encrypted with the key that both know. */
async function proveEachOther(
  link: LoaderLink,
  { commands, answers }: Exchange,
  key: Uint8Array,
): Promise<void> {
  const exchange = async (step: 0 | 1 | 2, block: Uint8Array) => {
    const answer = await ask(link, Uint8Array.of(commands[step], ...block));
    if (answer.length !== BLOCK_LENGTH + 1 || answer[0] !== answers[step]) {
      throw new LoaderRefusalException('The loader doesn’t take the key');
    }
    return answer.subarray(1);
  };
  const own = crypto.getRandomValues(new Uint8Array(BLOCK_LENGTH));
  const theirs = cipher(key).decrypt(await exchange(0, cipher(key).encrypt(own)));
  expectSame(await exchange(1, own), theirs);
  const proof = cipher(key).encrypt(cipher(own).encrypt(theirs));
  expectSame(await exchange(2, proof), proof);
}

/** Each encrypts a single block. */
const cipher = (key: Uint8Array) => ecb(key, { disablePadding: true });

function expectSame(given: Uint8Array, wanted: Uint8Array): void {
  if (given.some((byte, index) => byte !== wanted[index])) {
    throw new LoaderRefusalException('The loader has another key');
  }
}

/*
 * Plays the light's side of being taken into a network. A message from the phone is accepted only
 * when its type is the one that is due; its handler then notes what was exchanged, answers where
 * the step calls for it, and sets the next step. All that is said up to both public keys goes into
 * the salt of the later keys, so the two sides derive the same ones only if they agree on those
 * bytes. A message out of turn, a wrong proof or data that doesn't open puts the exchange back to
 * its first step.
 */
import { createECDH, randomBytes } from 'node:crypto';
import { ByteReader } from '../../app/base/ByteReader';
import { JOINING, JOINING_ERROR } from '../wire/meshNumbers';
import type { MeshMembership } from './MeshMembership';
import { newMembership } from './MeshVoice';
import { bytes, derive, mac, open, saltOf } from './meshCrypto';

export interface JoiningOptions {
  elementCount: number;
  /** What the maker has put into it, and the app knows from the maker. */
  secret: Uint8Array;
  say: (message: Uint8Array) => void;
  onJoined: (membership: MeshMembership) => void;
}

type Step = 'invite' | 'start' | 'publicKey' | 'confirmation' | 'random' | 'data';

/** A light that nobody owns yet, while a phone takes it into a network. */
export class Joining {
  readonly #options: JoiningOptions;
  readonly #keys = createECDH('prime256v1');
  readonly #random = randomBytes(16);
  #due: Step = 'invite';
  #said: Uint8Array[] = [];
  #shared: Uint8Array = new Uint8Array();
  #otherProof: Uint8Array = new Uint8Array();
  #otherRandom: Uint8Array = new Uint8Array();

  constructor(options: JoiningOptions) {
    this.#options = options;
  }

  take(message: Uint8Array): void {
    const [type] = message;
    const content = message.slice(1);
    if (type !== JOINING[this.#due]) this.#fail(JOINING_ERROR.unexpected);
    else this.#steps[this.#due](content);
  }

  readonly #steps: Record<Step, (content: Uint8Array) => void> = {
    invite: (attention) => {
      const abilities = Uint8Array.of(this.#options.elementCount, 0, 1, 0, 1, 0, 0, 0, 0, 0, 0);
      // Starts the record anew, so that nothing said in a failed attempt gets into the salt of the
      // next.
      this.#said = [attention, abilities];
      this.#go('start', JOINING.capabilities, abilities);
    },
    start: (choices) => {
      this.#said.push(choices);
      this.#due = 'publicKey';
    },
    publicKey: (otherKey) => {
      // Node writes the point as 65 bytes with a leading 4, and the wire carries the 64 after it.
      // The phone's key gets its 4 back before the secret is computed.
      const own = this.#keys.generateKeys().subarray(1);
      this.#shared = this.#keys.computeSecret(bytes([4], otherKey));
      this.#said.push(otherKey, own);
      this.#go('confirmation', JOINING.publicKey, own);
    },
    confirmation: (proof) => {
      this.#otherProof = proof;
      this.#go('random', JOINING.confirmation, this.#proofOf(this.#random));
    },
    random: (random) => {
      this.#otherRandom = random;
      // Only now can the phone's earlier proof be checked, as it was made over the random number
      // that has just come.
      if (!Buffer.from(this.#proofOf(random)).equals(this.#otherProof)) {
        this.#fail(JOINING_ERROR.confirmation);
      } else this.#go('data', JOINING.random, this.#random);
    },
    data: (sealed) => {
      const salt = saltOf(bytes(this.#salt, this.#otherRandom, this.#random));
      const keyFor = (purpose: string) => derive(this.#shared, salt, purpose);
      // The nonce is the last 13 of 16 derived bytes; the sealed data ends with a tag of 8.
      const data = open(keyFor('prsk'), keyFor('prsn').subarray(3), sealed, 8);
      if (!data) {
        this.#fail(JOINING_ERROR.decryption);
        return;
      }
      const reader = new ByteReader(data);
      const networkKey = reader.bytes(16);
      // 25 bytes are read in all: 16 of key, 3 skipped, 4 of epoch and 2 of address.
      reader.skip(3);
      const place = { epoch: reader.u32(), address: reader.u16() };
      this.#options.say(Uint8Array.of(JOINING.complete));
      this.#options.onJoined(newMembership(networkKey, keyFor('prdk'), place));
    },
  };

  get #salt(): Uint8Array {
    return saltOf(bytes(...this.#said));
  }

  #proofOf(random: Uint8Array): Uint8Array {
    const key = derive(this.#shared, this.#salt, 'prck');
    return mac(key, bytes(random, this.#options.secret));
  }

  #go(next: Step, type: number, answer: Uint8Array): void {
    this.#due = next;
    this.#options.say(bytes([type], answer));
  }

  #fail(error: number): void {
    this.#due = 'invite';
    this.#options.say(Uint8Array.of(JOINING.failed, error));
  }
}

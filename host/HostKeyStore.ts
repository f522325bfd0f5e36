/*
 * Encrypts, decrypts and signs with keys held by the host. Its own texts go through AES-256-GCM
 * with the installation key and come back through decrypt, while seal makes a new key for each
 * text and wraps it with the receiver's RSA key, so that nothing here opens it again. The order of
 * the parts differs: nonce, tag, text in encrypt, but nonce, text, tag in seal.
 */
import {
  constants,
  createCipheriv,
  createDecipheriv,
  createHmac,
  publicEncrypt,
  randomBytes,
  randomUUID,
} from 'node:crypto';
import { basename, dirname } from 'node:path';
import type { KeyStore, SealedText } from '../app/platform/KeyStore';
import { logProblem, type TellProblem } from './logProblem';
import { ownSecret } from './ownSecret';

const ALGORITHM = 'aes-256-gcm';
const NONCE_BYTES = 12;
const TAG_BYTES = 16;

export class HostKeyStore implements KeyStore {
  readonly #installationKey: Uint8Array;
  readonly #signingKeys: Readonly<Record<string, string>>;

  constructor(installationKey: Uint8Array, signingKeys: Readonly<Record<string, string>> = {}) {
    this.#installationKey = installationKey;
    this.#signingKeys = signingKeys;
  }

  /** With the key kept in a file, made at the first start. */
  static async open(
    keyFile: string,
    signingKeys: Readonly<Record<string, string>>,
    tellProblem: TellProblem = logProblem,
  ): Promise<HostKeyStore> {
    const key = await ownSecret(keyFile, (aside) =>
      tellProblem(
        `The key to what this phone keeps secret was damaged and is now ${basename(aside)}. ` +
          'Without it, accounts and Wi-Fi passwords have to be typed anew',
        `in ${dirname(aside)}`,
      ),
    );
    return new HostKeyStore(key, signingKeys);
  }

  async encrypt(plain: string): Promise<string> {
    // GCM must not see the same nonce twice with one key. A random one also makes equal texts come
    // out differently.
    const nonce = randomBytes(NONCE_BYTES);
    const cipher = createCipheriv(ALGORITHM, this.#installationKey, nonce);
    const encrypted = Buffer.concat([cipher.update(plain, 'utf8'), cipher.final()]);
    return Buffer.concat([nonce, cipher.getAuthTag(), encrypted]).toString('base64');
  }

  async decrypt(text: string): Promise<string | undefined> {
    const bytes = Buffer.from(text, 'base64');
    const nonce = bytes.subarray(0, NONCE_BYTES);
    const tag = bytes.subarray(NONCE_BYTES, NONCE_BYTES + TAG_BYTES);
    // Fewer than 28 bytes can't hold 12 of nonce and 16 of tag. An empty or foreign text ends
    // here, since the calls before the try could throw on it.
    if (tag.length < TAG_BYTES) return undefined;
    const decipher = createDecipheriv(ALGORITHM, this.#installationKey, nonce);
    decipher.setAuthTag(tag);
    try {
      const encrypted = bytes.subarray(NONCE_BYTES + TAG_BYTES);
      // final throws if the tag doesn't fit, so a text of another key ends in the catch.
      return Buffer.concat([decipher.update(encrypted), decipher.final()]).toString('utf8');
    } catch {
      return undefined;
    }
  }

  async sign(keyName: string, message: Uint8Array): Promise<Uint8Array | undefined> {
    if (!Object.hasOwn(this.#signingKeys, keyName)) return undefined;
    return createHmac('sha256', this.#signingKeys[keyName] as string)
      .update(message)
      .digest();
  }

  async seal(publicKey: string, plain: string): Promise<SealedText> {
    // The cloud reads the key as a text of 32 letters.
    const key = Buffer.from(randomUUID().replaceAll('-', ''));
    const nonce = randomBytes(NONCE_BYTES);
    const cipher = createCipheriv(ALGORITHM, key, nonce);
    const encrypted = Buffer.concat([cipher.update(plain, 'utf8'), cipher.final()]);
    const padding = constants.RSA_PKCS1_PADDING;
    return {
      text: Buffer.concat([nonce, encrypted, cipher.getAuthTag()]).toString('base64'),
      key: publicEncrypt({ key: publicKey, padding }, key).toString('base64'),
    };
  }
}

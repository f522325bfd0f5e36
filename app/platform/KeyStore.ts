/** In Base64. */
export interface SealedText {
  /** The nonce, the encrypted text and its tag. */
  text: string;
  /** The key of this text, encrypted for its reader. */
  key: string;
}

/** Keys that stay outside the page. */
export interface KeyStore {
  /** Encrypts with this installation's own key. */
  encrypt(plain: string): Promise<string>;
  /** Gives nothing for a text that this installation did not encrypt. */
  decrypt(cipher: string): Promise<string | undefined>;
  /** HMAC-SHA-256 with a key named in the host's settings; nothing when the key is not set. */
  sign(keyName: string, message: Uint8Array): Promise<Uint8Array | undefined>;
  /** Encrypts for the owner of an RSA key, whose public half is given as PEM text, and nobody else. */
  seal(publicKey: string, plain: string): Promise<SealedText>;
}

import { concatBytes, equalBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import { p256 } from '@noble/curves/nist.js';
import { ByteWriter } from '../../../base/ByteWriter';
import { hexOf } from '../../../base/digits';
import { logDebug } from '../../../base/log';
import { aesCcmEncrypt } from '../aesCcm';
import type { ProxyPdu } from '../layers/proxy';
import type { ProxyBearer } from '../messages/ProxyBearer';
import { aesCmac, derivedKey, KEY_LENGTH, meshSalt, randomKeyBytes } from '../security';

/** What the phone tells the light, by the first byte of the packet, and what the log calls that step. */
const told = {
  invite: { type: 0, step: '1#sendProvisioningInvite' },
  start: { type: 2, step: '3#Provisioning Start -> staticOob' },
  publicKey: { type: 3, step: '4#sendProvisioningPublicKey' },
  confirmation: { type: 5, step: '6#sendProvisioningConfirmation' },
  random: { type: 6, step: '8#sendProvisioningRandom' },
  data: { type: 7, step: '10#sendProvisioningData' },
} as const;

/** What the light answers, and how long that is behind the first byte. */
const heard = {
  capabilities: { type: 1, step: '2#onProvisioningCapabilitiesReceived', length: 11 },
  publicKey: { type: 3, step: '5#onProvisioningPublicKeyReceived', length: 64 },
  confirmation: { type: 5, step: '7#onProvisioningConfirmationReceived', length: KEY_LENGTH },
  random: { type: 6, step: '9#onProvisioningRandomReceived', length: KEY_LENGTH },
  complete: { type: 8, step: '11#onProvisioningCompleted', length: 0 },
} as const;
const FAILED = 9;

export const provisioningError = {
  invalidFormat: 2,
  unexpectedPdu: 3,
  confirmationFailed: 4,
} as const;

const errorMessages: Readonly<Record<number, string>> = {
  1: 'Invalid PDU(The provisioning protocol PDU is not recognized by the device.)',
  2: 'Invalid Format(The arguments of the protocol PDUs are outside expected values or the length of the PDU is different than expected.)',
  3: 'Unexpected PDU(The PDU received was not expected at this moment of the procedure.)',
  4: 'Confirmation Failed(The computed confirmation value was not successfully verified.)',
  5: 'Out of Resources(The provisioning protocol cannot be continued due to insufficient resources in the device.)',
  6: 'Decryption Failed(The Data block was not successfully decrypted.)',
  7: 'Unexpected Error(An unexpected error occurred that may not be recoverable.)',
  8: 'Cannot Assign Address(The device cannot assign consecutive unicast addresses to all elements.)',
};

export class ProvisioningException extends Error {
  override name = 'ProvisioningException';
  readonly errorCode: number;

  constructor(errorCode: number) {
    const errorMessage = errorMessages[errorCode] ?? 'Unknown error!';
    super(`errorCode = ${errorCode}, errorMessage = ${errorMessage}`);
    this.errorCode = errorCode;
  }
}

/** What a light gets to know when it joins. */
export interface ProvisioningData {
  readonly networkKey: Uint8Array;
  readonly keyIndex: number;
  readonly ivIndex: number;
  readonly unicastAddress: number;
}

const TAG = 'Provisioning';

/** For so many seconds, the light that joins draws attention to itself. */
const ATTENTION = 5;
/** The curve, no public key known before, and a secret that the light's maker has given it. */
const START = Uint8Array.of(0, 0, 1, 0, 0);
const UNCOMPRESSED = 4;

/** Takes one new light into the network: both sides agree on a key that nobody else can know. */
export class ProvisioningSession {
  readonly #bearer: Pick<ProxyBearer, 'sendProxyPdu' | 'onProxyPdu'>;
  readonly #stopListening: () => void;
  /** All that phone and light have said to each other. In the end, they prove that both have heard the same. */
  readonly #inputs: Uint8Array[] = [];
  readonly #received: ProxyPdu[] = [];
  #wake: () => void = () => undefined;

  constructor(bearer: Pick<ProxyBearer, 'sendProxyPdu' | 'onProxyPdu'>) {
    this.#bearer = bearer;
    this.#stopListening = bearer.onProxyPdu((pdu) => {
      if (pdu.type !== 'provisioning') return;
      this.#received.push(pdu);
      this.#wake();
    });
  }

  end(): void {
    this.#stopListening();
  }

  /** Tells how many addresses the light needs. */
  async invite(): Promise<number> {
    const invitation = Uint8Array.of(ATTENTION);
    await this.#send(told.invite, invitation);
    const capabilities = await this.#next(heard.capabilities);
    logDebug(TAG, `ProvisioningCapabilitiesPdu = ${hexOf(capabilities)}`);
    this.#inputs.push(invitation, capabilities);
    return Math.max(1, capabilities[0] as number);
  }

  /**
   * Agrees with the light on keys that nobody else knows, and gives them. One of them is for setting up the light.
   * `authValue` is a secret that the light has from its maker.
   */
  async agree(authValue: Uint8Array): Promise<SessionKeys> {
    if (authValue.length !== KEY_LENGTH) {
      throw new Error('Invalid authentication value for staticOob');
    }
    await this.#send(told.start, START);
    const { secretKey } = p256.keygen();
    const ownKey = p256.getPublicKey(secretKey, false).subarray(1);
    await this.#send(told.publicKey, ownKey);
    const otherKey = await this.#next(heard.publicKey);
    // A light that just sent back what it hears would pass every check that follows.
    if (equalBytes(otherKey, ownKey))
      throw new ProvisioningException(provisioningError.invalidFormat);
    const point = concatBytes(Uint8Array.of(UNCOMPRESSED), otherKey);
    const secret = p256.getSharedSecret(secretKey, point, false).slice(1, 33);

    const inputs = concatBytes(...this.#inputs, START, ownKey, otherKey);
    const ownRandom = randomKeyBytes();
    const proof = proofOf({ secret, inputs, authValue });
    const ownProof = proof(ownRandom);
    await this.#send(told.confirmation, ownProof);
    logDebug(TAG, `confirmationInputs = ${hexOf(inputs)}`);
    const otherProof = await this.#next(heard.confirmation);
    await this.#send(told.random, ownRandom);
    const otherRandom = await this.#next(heard.random);
    const isGenuine = equalBytes(otherProof, proof(otherRandom));
    if (!isGenuine || equalBytes(otherProof, ownProof)) {
      throw new ProvisioningException(provisioningError.confirmationFailed);
    }

    return sessionKeys(secret, inputs, ownRandom, otherRandom);
  }

  /** Lets the light in. It joins as soon as it hears this, even if nobody hears its answer. */
  async admit(data: ProvisioningData, keys: SessionKeys): Promise<void> {
    await this.#send(told.data, encryptData(data, keys));
    await this.#next(heard.complete);
  }

  async #send(
    { type, step }: (typeof told)[keyof typeof told],
    parameters: Uint8Array,
  ): Promise<void> {
    logDebug(TAG, step);
    const data = concatBytes(Uint8Array.of(type), parameters);
    await this.#bearer.sendProxyPdu({ type: 'provisioning', data });
  }

  /** Fails for anything but what is due: a light that skips a step hasn't proved itself. */
  async #next({ type, step, length }: (typeof heard)[keyof typeof heard]): Promise<Uint8Array> {
    while (this.#received.length === 0) {
      await new Promise<void>((resolve) => {
        this.#wake = resolve;
      });
    }
    const { data } = this.#received.shift() as ProxyPdu;
    const parameters = data.slice(1);
    if (data[0] === FAILED) {
      const [code = 0] = parameters;
      logDebug(TAG, `11#onProvisioningFailed: ${code}`);
      throw new ProvisioningException(code);
    }
    if (data[0] !== type) throw new ProvisioningException(provisioningError.unexpectedPdu);
    logDebug(TAG, step);
    if (parameters.length !== length) {
      throw new ProvisioningException(provisioningError.invalidFormat);
    }
    return parameters;
  }
}

interface Agreement {
  /** What both have computed from each other's public key. */
  secret: Uint8Array;
  inputs: Uint8Array;
  authValue: Uint8Array;
}

/** Proves that a side knows all of the agreement: nobody else can compute this code for a random number. */
export function proofOf({ secret, inputs, authValue }: Agreement) {
  const key = derivedKey(secret, meshSalt(inputs), utf8ToBytes('prck'));
  return (random: Uint8Array) => aesCmac(concatBytes(random, authValue), key);
}

export interface SessionKeys {
  readonly sessionKey: Uint8Array;
  readonly nonce: Uint8Array;
  readonly deviceKey: Uint8Array;
}

export function sessionKeys(
  secret: Uint8Array,
  inputs: Uint8Array,
  provisionerRandom: Uint8Array,
  deviceRandom: Uint8Array,
): SessionKeys {
  const salt = meshSalt(concatBytes(meshSalt(inputs), provisionerRandom, deviceRandom));
  const derive = (purpose: string) => derivedKey(secret, salt, utf8ToBytes(purpose));
  return {
    sessionKey: derive('prsk'),
    nonce: derive('prsn').slice(-13),
    deviceKey: derive('prdk'),
  };
}

export function encryptData(
  { networkKey, keyIndex, ivIndex, unicastAddress }: ProvisioningData,
  { sessionKey, nonce }: Pick<SessionKeys, 'sessionKey' | 'nonce'>,
): Uint8Array {
  const plaintext = new ByteWriter()
    .bytes(networkKey)
    .u16(keyIndex)
    .u8(0)
    .u32(ivIndex)
    .u16(unicastAddress)
    .toBytes();
  return aesCcmEncrypt(plaintext, sessionKey, 8, nonce);
}

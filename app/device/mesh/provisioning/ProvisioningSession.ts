import { concatBytes, equalBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import { p256 } from '@noble/curves/nist.js';
import { ByteWriter } from '../../../base/ByteWriter';
import { hexOf } from '../../../base/digits';
import { enumeration, type MemberOf } from '../../../base/enumeration';
import { logDebug } from '../../../base/log';
import { aesCcmEncrypt } from '../aesCcm';
import type { ProxyPdu } from '../layers/proxy';
import type { ProxyBearer } from '../messages/ProxyBearer';
import { aesCmac, derivedKey, KEY_LENGTH, meshSalt, randomKeyBytes } from '../security';

const ProvisioningPduType = enumeration('ProvisioningPduType', {
  provisioningInvite: 0,
  provisioningCapabilities: 1,
  provisioningStart: 2,
  provisioningPublicKey: 3,
  provisioningInputComplete: 4,
  provisioningConfirmation: 5,
  provisioningRandom: 6,
  provisioningData: 7,
  provisioningComplete: 8,
  provisioningFailed: 9,
});
type ProvisioningPduType = MemberOf<typeof ProvisioningPduType>;

/** How long each packet is that a device sends, without the byte for its type. */
const lengths: Partial<Record<ProvisioningPduType, number>> = {
  provisioningCapabilities: 11,
  provisioningPublicKey: 64,
  provisioningConfirmation: KEY_LENGTH,
  provisioningRandom: KEY_LENGTH,
  provisioningComplete: 0,
  provisioningFailed: 1,
};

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

/** What the log calls each step: those of this phone, then those of the light. */
const sentSteps: Partial<Record<ProvisioningPduType, string>> = {
  provisioningInvite: '1#sendProvisioningInvite',
  provisioningStart: '3#Provisioning Start -> staticOob',
  provisioningPublicKey: '4#sendProvisioningPublicKey',
  provisioningConfirmation: '6#sendProvisioningConfirmation',
  provisioningRandom: '8#sendProvisioningRandom',
  provisioningData: '10#sendProvisioningData',
};
const heardSteps: Partial<Record<ProvisioningPduType, string>> = {
  provisioningCapabilities: '2#onProvisioningCapabilitiesReceived',
  provisioningPublicKey: '5#onProvisioningPublicKeyReceived',
  provisioningConfirmation: '7#onProvisioningConfirmationReceived',
  provisioningRandom: '9#onProvisioningRandomReceived',
  provisioningComplete: '11#onProvisioningCompleted',
};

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
    await this.#send('provisioningInvite', invitation);
    const capabilities = await this.#next('provisioningCapabilities');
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
    await this.#send('provisioningStart', START);
    const { secretKey } = p256.keygen();
    const ownKey = p256.getPublicKey(secretKey, false).subarray(1);
    await this.#send('provisioningPublicKey', ownKey);
    const otherKey = await this.#next('provisioningPublicKey');
    // A light that just sent back what it hears would pass every check that follows.
    if (equalBytes(otherKey, ownKey))
      throw new ProvisioningException(provisioningError.invalidFormat);
    const point = concatBytes(Uint8Array.of(UNCOMPRESSED), otherKey);
    const secret = p256.getSharedSecret(secretKey, point, false).slice(1, 33);

    const inputs = concatBytes(...this.#inputs, START, ownKey, otherKey);
    const ownRandom = randomKeyBytes();
    const proof = proofOf({ secret, inputs, authValue });
    const ownProof = proof(ownRandom);
    await this.#send('provisioningConfirmation', ownProof);
    logDebug(TAG, `confirmationInputs = ${hexOf(inputs)}`);
    const otherProof = await this.#next('provisioningConfirmation');
    await this.#send('provisioningRandom', ownRandom);
    const otherRandom = await this.#next('provisioningRandom');
    const isGenuine = equalBytes(otherProof, proof(otherRandom));
    if (!isGenuine || equalBytes(otherProof, ownProof)) {
      throw new ProvisioningException(provisioningError.confirmationFailed);
    }

    return sessionKeys(secret, inputs, ownRandom, otherRandom);
  }

  /** Lets the light in. It joins as soon as it hears this, even if nobody hears its answer. */
  async admit(data: ProvisioningData, keys: SessionKeys): Promise<void> {
    await this.#send('provisioningData', encryptData(data, keys));
    await this.#next('provisioningComplete');
  }

  async #send(type: ProvisioningPduType, parameters: Uint8Array): Promise<void> {
    logDebug(TAG, sentSteps[type]);
    const data = concatBytes(Uint8Array.of(ProvisioningPduType.codeOf(type)), parameters);
    await this.#bearer.sendProxyPdu({ type: 'provisioning', data });
  }

  /** Fails for anything but what is due: a light that skips a step hasn't proved itself. */
  async #next(due: ProvisioningPduType): Promise<Uint8Array> {
    while (this.#received.length === 0) {
      await new Promise<void>((resolve) => {
        this.#wake = resolve;
      });
    }
    const { data } = this.#received.shift() as ProxyPdu;
    const type = ProvisioningPduType.fromCode(data[0] as number);
    const parameters = data.slice(1);
    if (type === 'provisioningFailed') {
      const [code = 0] = parameters;
      logDebug(TAG, `11#onProvisioningFailed: ${code}`);
      throw new ProvisioningException(code);
    }
    logDebug(TAG, (type && heardSteps[type]) ?? 'unknown step');
    if (type !== due) throw new ProvisioningException(provisioningError.unexpectedPdu);
    if (parameters.length !== lengths[type]) {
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

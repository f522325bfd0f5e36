import { authProof, verificationPurpose } from '../protocol';
import { passwordBytes, twoBytes } from './bytes';
import { acknowledged, type SomeOperations } from './Operation';

const VERIFICATION_SECONDS = 600;

/** Who may operate a controller. */
export const passwordOperations = {
  setupAuth: (_, password) => ({
    command: 'setupAuth',
    args: passwordBytes(password),
    reply: acknowledged,
  }),

  resetAuth: (_, proof, newPassword = '') => ({
    command: 'resetAuth',
    args: [
      'code' in proof
        ? [authProof.code, ...passwordBytes(proof.code)]
        : [authProof.password, ...passwordBytes(proof.password)],
      passwordBytes(newPassword),
    ].flat(),
    reply: acknowledged,
  }),

  getVerificationCode: (_, { validSeconds = VERIFICATION_SECONDS, signal } = {}) => ({
    command: 'getVerificationCode',
    args: [verificationPurpose.resetAuth, ...twoBytes(validSeconds).reverse()],
    reply: {
      timeoutMs: validSeconds * 1000,
      isUpToUser: true,
      signal,
      read: (reply) => new TextDecoder('ascii', { fatal: true }).decode(reply),
    },
  }),

  resetDevice: (_, code) => ({
    command: 'resetDevice',
    args: [authProof.code, ...passwordBytes(code)],
    // A controller that forgets everything may also forget whom to answer.
    reply: { ...acknowledged, isOptional: true },
  }),
} satisfies SomeOperations;

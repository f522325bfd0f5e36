import { randomBytes, randomInt, randomUUID } from 'node:crypto';

export type Json = Record<string, unknown>;

export interface Account {
  uid: string;
  email: string;
  /** As the app sends it; the cloud never learns the password itself. */
  passwordDigest: string;
  nickname: string;
  avatar?: string;
  token: string;
  refreshToken: string;
  /** By their codes. */
  devices: Record<string, Json>;
  groups: Record<string, Json>;
  meshNetwork?: Json;
}

export function newAccount(email: string, passwordDigest: string): Account {
  return {
    uid: String(randomInt(10_000, 99_999_999)),
    email,
    passwordDigest,
    nickname: email.slice(0, email.indexOf('@')),
    ...newTokens(),
    devices: {},
    groups: {},
  };
}

export function newTokens(): Pick<Account, 'token' | 'refreshToken'> {
  return { token: randomUUID(), refreshToken: randomBytes(24).toString('hex') };
}

export function profileOf({ uid, nickname, email, avatar }: Account): Json {
  const obscureEmail = `${email.slice(0, 1)}***${email.slice(email.indexOf('@'))}`;
  return { uid, nickname, obscureEmail, avatar: avatar ?? null };
}

export function tokensOf({ token, refreshToken }: Account): Json {
  return { token, refreshToken, expiresIn: 7200 };
}

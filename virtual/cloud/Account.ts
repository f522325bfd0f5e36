import { randomBytes, randomInt, randomUUID } from 'node:crypto';
import { type JsonReader, listOf, map, optional, text } from '../../app/base/json';

export type Json = Record<string, unknown>;

/** One phone that is signed in. Others have tokens of their own. */
export interface Session {
  token: string;
  refreshToken: string;
  /** Holds until the new pair is used: its answer may have got lost. */
  lastRefreshToken?: string | undefined;
}

export interface Account {
  uid: string;
  email: string;
  /** As the app sends it; the cloud never learns the password itself. */
  passwordDigest: string;
  nickname: string;
  /** Where the picture is, for the app. */
  avatar?: string;
  /** As Base64. */
  picture?: string;
  sessions: Session[];
  /** By their codes. */
  devices: Record<string, Json>;
  groups: Record<string, Json>;
  meshNetwork?: Json;
  /** A voice assistant may drive its lights. */
  isLinked?: boolean;
}

/** Only looks whether all parts are there: this cloud itself has written them. */
export const readAccounts: JsonReader<Account[]> = (json) => {
  for (const account of listOf(map)(json)) {
    for (const part of [account.uid, account.email, account.passwordDigest, account.nickname]) {
      text(part);
    }
    for (const session of optional(listOf(map))(account.sessions) ?? []) text(session.token);
    map(account.devices);
    map(account.groups);
  }
  return json as Account[];
};

export function newAccount(email: string, passwordDigest: string): Account {
  return {
    uid: String(randomInt(10_000, 99_999_999)),
    email,
    passwordDigest,
    nickname: email.slice(0, email.indexOf('@')),
    sessions: [],
    devices: {},
    groups: {},
  };
}

export function newSession(): Session {
  return { token: randomUUID(), refreshToken: randomBytes(24).toString('hex') };
}

export function profileOf({ uid, nickname, email, avatar }: Account): Json {
  const obscureEmail = `${email.slice(0, 1)}***${email.slice(email.indexOf('@'))}`;
  return { uid, nickname, obscureEmail, avatar: avatar ?? null };
}

export function tokensOf({ token, refreshToken }: Session): Json {
  return { token, refreshToken, expiresIn: 7200 };
}

/** The phone that shows one of its tokens, and whose it is. */
export function sessionWith(
  { token, refreshToken }: Partial<Session>,
  accounts: ReadonlyMap<string, Account>,
): { account: Account; session: Session } | undefined {
  for (const account of accounts.values()) {
    const session = account.sessions.find(
      (each) =>
        each.token === token ||
        (refreshToken && [each.refreshToken, each.lastRefreshToken].includes(refreshToken)),
    );
    if (session?.token === token) delete session?.lastRefreshToken;
    if (session) return { account, session };
  }
  return undefined;
}

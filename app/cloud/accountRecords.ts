import { filledText, integer, optional, readable, record, text } from '../base/json';

/** The cloud's profile of a user. */
export interface UserInfo {
  uid: string;
  nickname?: string;
  /** The e-mail address with a part of it masked. */
  obscureEmail?: string;
  /** Address of the profile picture. */
  avatar?: string;
}

export const readUserInfo = record<UserInfo>({
  uid: text,
  nickname: readable(text),
  obscureEmail: readable(text),
  avatar: readable(text),
});

export interface AuthTokens {
  token: string;
  refreshToken?: string;
  expiresIn?: number;
}

export const readAuthTokens = record<AuthTokens>({
  token: filledText,
  refreshToken: optional(text),
  expiresIn: readable(integer),
});

export interface SignInResult {
  user: UserInfo;
  tokens: AuthTokens;
}

export const readSignInResult = record<SignInResult>({
  user: readUserInfo,
  tokens: readAuthTokens,
});

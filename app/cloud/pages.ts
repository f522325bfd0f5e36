import { page } from '../shell/pages/page';

export const signIn = page<{
  /** The page may be left without signing in. */
  closeable?: boolean;
  /** Opened because the cloud no longer accepts the stored account. */
  invalidAccount?: boolean;
}>('/auth/signIn');

/** What an account adds, and the way on without one. */
export const noAccount = page('/auth/signIn/noAccount');

export const signUp = page('/auth/signUp');

/** Hands back the account that has a new password now. */
export const resetPassword = page<{ account?: string }, string>('/auth/signIn/forgetPassword');

export const yourAccount = page('/home/settings/account');

export const changePassword = page('/auth/user/modifyPassword');

/** Hands back whether the password was changed. */
export const changePasswordByCode = page<
  {
    configInfo: {
      /** Where the code was sent, with a part of the address masked. */
      account: string;
      /** Names the code that was sent. */
      token: string;
    };
  },
  boolean
>('/auth/user/modifyPassword/token');

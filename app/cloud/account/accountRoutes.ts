/*
 * Ties the account pages to the components that show them. Each component is imported only when
 * its `load` is called, so the code of these pages needn't be there when the app starts.
 */
import { type PageRoute, route } from '../../shell/pages/route';
import {
  changePassword,
  changePasswordByCode,
  noAccount,
  resetPassword,
  signIn,
  signUp,
  yourAccount,
} from '../pages';

export const accountRoutes: readonly PageRoute[] = [
  route(signIn, {
    // Without a `closeable` property the page counts as closeable and rises; `askWhoUsesTheApp`
    // opens it with false, so there it doesn't.
    load: async () => (await import('./signIn/SignInPage')).SignInPage,
    // Signing in is a task of its own unless it stands before everything else.
    rises: ({ closeable = true }) => closeable,
  }),
  route(noAccount, {
    load: async () => (await import('./noAccount/NoAccountPage')).NoAccountPage,
  }),
  route(signUp, { load: async () => (await import('./signUp/SignUpPage')).SignUpPage }),
  route(resetPassword, {
    load: async () => (await import('./resetPassword/ResetPasswordPage')).ResetPasswordPage,
  }),
  route(yourAccount, {
    load: async () => (await import('./settings/AccountPage')).AccountPage,
  }),
  route(changePassword, {
    load: async () => (await import('./changePassword/ChangePasswordPage')).ChangePasswordPage,
  }),
  route(changePasswordByCode, {
    load: async () =>
      (await import('./changePassword/ChangePasswordByCodePage')).ChangePasswordByCodePage,
  }),
];

import type { PageRoute, RouteTable } from '../../shell/Navigator';
import { accountPaths } from './accountPaths';

const THEME = 'account';

/** Signing in is a task of its own unless it stands before everything else. */
const rises: PageRoute['rises'] = ({ closeable = true }) => closeable === true;

export const accountRoutes: RouteTable = {
  [accountPaths.signIn]: {
    load: async () => (await import('./signIn/SignInPage')).SignInPage,
    theme: THEME,
    rises,
  },
  [accountPaths.noAccount]: {
    load: async () => (await import('./noAccount/NoAccountPage')).NoAccountPage,
    theme: THEME,
  },
  [accountPaths.signUp]: {
    load: async () => (await import('./signUp/SignUpPage')).SignUpPage,
    theme: THEME,
  },
  [accountPaths.resetPassword]: {
    load: async () => (await import('./resetPassword/ResetPasswordPage')).ResetPasswordPage,
    theme: THEME,
  },
  [accountPaths.account]: {
    load: async () => (await import('./settings/AccountPage')).AccountPage,
    theme: 'home',
  },
  [accountPaths.changePassword]: {
    load: async () => (await import('./changePassword/ChangePasswordPage')).ChangePasswordPage,
    theme: THEME,
  },
  [accountPaths.changePasswordByCode]: {
    load: async () =>
      (await import('./changePassword/ChangePasswordByCodePage')).ChangePasswordByCodePage,
    theme: THEME,
  },
};

import type { Navigator } from '../../shell/Navigator';

export const accountPaths = {
  signIn: '/auth/signIn',
  noAccount: '/auth/signIn/noAccount',
  signUp: '/auth/signUp',
  resetPassword: '/auth/signIn/forgetPassword',
  changePassword: '/auth/user/modifyPassword',
  account: '/home/settings/account',
  changePasswordByCode: '/auth/user/modifyPassword/token',
} as const;

/** Leads back to where the user came from, whichever way through the account pages was taken. */
export function closeAccountPages(navigator: Navigator): void {
  const isAccountPage = (path = '') => path.startsWith('/auth');
  navigator.popWhile(isAccountPage);
  if (isAccountPage(navigator.currentPath)) navigator.popToHome();
}

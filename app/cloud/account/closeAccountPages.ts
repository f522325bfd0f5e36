import type { Navigator } from '../../shell/Navigator';

/** Leads back to where the user came from, whichever way through the account pages was taken. */
export function closeAccountPages(navigator: Navigator): void {
  const isAccountPage = (path = '') => path.startsWith('/auth');
  navigator.popWhile(isAccountPage);
  if (isAccountPage(navigator.currentPath)) navigator.popToHome();
}

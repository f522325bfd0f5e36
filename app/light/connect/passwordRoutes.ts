/*
 * Maps the two password paths to their pages. Each page is imported only when its load runs, not
 * together with this table.
 */
import type { RouteTable } from '../../shell/Navigator';
import { DEVICE_PASSWORD_PATH, FORGOTTEN_PASSWORD_PATH } from './passwordPaths';

export const passwordRoutes: RouteTable = {
  [DEVICE_PASSWORD_PATH]: {
    theme: 'home',
    load: async () => (await import('./DevicePasswordPage')).DevicePasswordPage,
  },
  [FORGOTTEN_PASSWORD_PATH]: {
    theme: 'home',
    load: async () => (await import('./ForgottenPasswordPage')).ForgottenPasswordPage,
  },
};

/*
 * Maps the two password paths to their pages; each `load` imports its page's module only when it
 * is called.
 */
import type { RouteTable } from '../../shell/Navigator';
import { devicePasswordPath, forgottenPasswordPath } from './passwordPaths';

export const passwordRoutes: RouteTable = {
  [devicePasswordPath]: {
    theme: 'home',
    load: async () => (await import('./DevicePasswordPage')).DevicePasswordPage,
  },
  [forgottenPasswordPath]: {
    theme: 'home',
    load: async () => (await import('./ForgottenPasswordPage')).ForgottenPasswordPage,
  },
};

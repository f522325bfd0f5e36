/*
 * Pairs page declarations with the components that show them, in one list. Every entry brings its
 * component through a dynamic import, so reading this list doesn't load the pages' code, and a
 * bundler can split it off. Each load resolves to the component itself and not to its module, and
 * rejects when the import fails, which is left to the caller.
 */
import { type PageRoute, route } from '../shell/pages/route';
import {
  colorOrder,
  devicePassword,
  experiments,
  firmware,
  forgottenPassword,
  managePassword,
  moreSettings,
  network,
  newDevicePassword,
  outputOrders,
  powerOnEffect,
  resetController,
  timer,
  timers,
} from './pages';

/** The pages that lights of several families have. */
export const lightRoutes: readonly PageRoute[] = [
  route(devicePassword, {
    // The parentheses matter: the module is awaited first and the named export is read from it.
    // Without them, the name would be looked up on the promise and give undefined.
    load: async () => (await import('./connect/DevicePasswordPage')).DevicePasswordPage,
  }),
  route(forgottenPassword, {
    load: async () => (await import('./connect/ForgottenPasswordPage')).ForgottenPasswordPage,
  }),
  route(newDevicePassword, {
    load: async () => (await import('./connect/NewPasswordPage')).NewPasswordPage,
  }),
  route(managePassword, {
    load: async () => (await import('./connect/ManagePasswordPage')).ManagePasswordPage,
  }),
  route(resetController, {
    load: async () => (await import('./connect/ResetPage')).ResetPage,
  }),
  route(colorOrder, {
    load: async () => (await import('./settings/colorOrder/ColorOrderPage')).ColorOrderPage,
  }),
  route(powerOnEffect, {
    load: async () =>
      (await import('./settings/powerOnEffect/PowerOnEffectPage')).PowerOnEffectPage,
  }),
  route(moreSettings, {
    load: async () => (await import('./settings/more/MoreSettingsPage')).MoreSettingsPage,
  }),
  route(network, {
    load: async () => (await import('./network/NetworkPage')).NetworkPage,
  }),
  route(experiments, {
    load: async () => (await import('./settings/more/ExperimentsPage')).ExperimentsPage,
  }),
  route(outputOrders, {
    load: async () => (await import('./settings/colorOrder/OutputOrdersPage')).OutputOrdersPage,
  }),
  route(timers, {
    load: async () => (await import('./timers/TimersPage')).TimersPage,
  }),
  route(timer, {
    rises: true,
    load: async () => (await import('./timers/TimerPage')).TimerPage,
  }),
  route(firmware, {
    rises: true,
    load: async () => (await import('./firmware/FirmwarePage')).FirmwarePage,
  }),
];

/*
 * Maps the three paths for adding a light to their pages. Each `load` imports its page's module
 * only when it is called.
 */
import type { RouteTable } from '../../shell/Navigator';
import { addDevicePath, categoriesPath, modelSearchPath } from './openAddDevice';

export const addRoutes: RouteTable = {
  [addDevicePath]: {
    theme: 'home',
    load: async () => (await import('./AddDevicePage')).AddDevicePage,
  },
  [categoriesPath]: {
    theme: 'home',
    load: async () => (await import('./categories/DeviceCategoriesPage')).DeviceCategoriesPage,
  },
  [modelSearchPath]: {
    theme: 'home',
    load: async () => (await import('./categories/ModelSearchPage')).ModelSearchPage,
  },
};

import type { RouteTable } from '../../shell/Navigator';
import { ADD_DEVICE_PATH, CATEGORIES_PATH, MODEL_SEARCH_PATH } from './openAddDevice';

export const addRoutes: RouteTable = {
  [ADD_DEVICE_PATH]: {
    theme: 'home',
    load: async () => (await import('./AddDevicePage')).AddDevicePage,
  },
  [CATEGORIES_PATH]: {
    theme: 'home',
    load: async () => (await import('./categories/DeviceCategoriesPage')).DeviceCategoriesPage,
  },
  [MODEL_SEARCH_PATH]: {
    theme: 'home',
    load: async () => (await import('./categories/ModelSearchPage')).ModelSearchPage,
  },
};

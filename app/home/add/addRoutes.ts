/*
 * Ties three paths for adding a light to their pages, whose code is imported only when a route is
 * loaded, not when this list is.
 */
import { type PageRoute, route } from '../../shell/pages/route';
import { addDevice, deviceCategories, modelSearch } from '../pages';

export const addRoutes: readonly PageRoute[] = [
  route(addDevice, { load: async () => (await import('./AddDevicePage')).AddDevicePage }),
  route(deviceCategories, {
    load: async () => (await import('./categories/DeviceCategoriesPage')).DeviceCategoriesPage,
  }),
  route(modelSearch, {
    load: async () => (await import('./categories/ModelSearchPage')).ModelSearchPage,
  }),
];

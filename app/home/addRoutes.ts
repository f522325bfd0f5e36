/*
 * Pairs the pages for adding lights and groups with loaders that import each page's module on
 * demand, so a bundler can keep their code out of the first download.
 */
import { type PageRoute, route } from '../shell/pages/route';
import { addDevice, addGroup, configureDevice, deviceCategories, modelSearch } from './pages';

/** Whatever people add to their home. */
export const addRoutes: readonly PageRoute[] = [
  route(addDevice, { load: async () => (await import('./add/AddDevicePage')).AddDevicePage }),
  route(deviceCategories, {
    // The page is a named export, so it is picked from the module that import() resolves to.
    load: async () => (await import('./add/categories/DeviceCategoriesPage')).DeviceCategoriesPage,
  }),
  route(modelSearch, {
    load: async () => (await import('./add/categories/ModelSearchPage')).ModelSearchPage,
  }),
  route(configureDevice, {
    load: async () => (await import('./setup/ConfigureDevicePage')).ConfigureDevicePage,
  }),
  route(addGroup, { load: async () => (await import('./groups/AddGroupPage')).AddGroupPage }),
];

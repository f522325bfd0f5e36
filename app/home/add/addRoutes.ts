import { type PageRoute, route } from '../../shell/pages/route';
import { addDevice, deviceCategories, modelSearch } from '../pages';

const theme = 'home';

export const addRoutes: readonly PageRoute[] = [
  route(addDevice, { load: async () => (await import('./AddDevicePage')).AddDevicePage, theme }),
  route(deviceCategories, {
    load: async () => (await import('./categories/DeviceCategoriesPage')).DeviceCategoriesPage,
    theme,
  }),
  route(modelSearch, {
    load: async () => (await import('./categories/ModelSearchPage')).ModelSearchPage,
    theme,
  }),
];

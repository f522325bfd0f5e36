import type { RouteTable } from '../../shell/Navigator';
import { addDevicePath } from './openAddDevice';

export const addRoutes: RouteTable = {
  [addDevicePath]: {
    theme: 'home',
    load: async () => (await import('./AddDevicePage')).AddDevicePage,
  },
};

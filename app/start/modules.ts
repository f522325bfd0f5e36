import { cloudModule } from '../cloud/cloudModule';
import { catalogueModule } from '../device/catalogue/catalogueModule';
import { homeModule } from '../home/homeModule';
import { firmwareModule } from '../light/firmware/firmwareModule';
import { lightModule } from '../light/lightModule';
import { meModule } from '../me/meModule';
import type { AppModule } from '../shell/AppModule';
import { storeModule } from '../store/storeModule';
import { startModule } from './startModule';

const otherPages: AppModule = {
  name: 'otherPages',
  moreRoutes: async () => (await import('./otherRoutes')).otherRoutes,
};

/**
 * What the app needs before it shows its first page, in the order in which it is set up: what others
 * build on first. A service or page that a later one registers again replaces the earlier.
 */
export const modules: readonly AppModule[] = [
  startModule,
  storeModule,
  cloudModule,
  catalogueModule,
  lightModule,
  homeModule,
  meModule,
  firmwareModule,
  otherPages,
];

import { cloudModule } from '../cloud/cloudModule';
import { catalogueModule } from '../device/catalogue/catalogueModule';
import { discoveryModule } from '../device/discovery/discoveryModule';
import { editorModule } from '../editor/editorModule';
import { homeModule } from '../home/homeModule';
import { firmwareModule } from '../light/firmware/firmwareModule';
import { lightModule } from '../light/lightModule';
import { musicModule } from '../light/music/musicModule';
import { meModule } from '../me/meModule';
import { carLightsModule } from '../modules/carLights/carLightsModule';
import { channelsModule } from '../modules/channels/channelsModule';
import { lampsModule } from '../modules/lamps/lampsModule';
import { quilletModule } from '../modules/quillet/quilletModule';
import { remoteModule } from '../modules/remote/remoteModule';
import { sceneModule } from '../modules/scene/sceneModule';
import { tarnelModule } from '../modules/tarnel/tarnelModule';
import { testPanelModule } from '../modules/testPanel/testPanelModule';
import { voskerModule } from '../modules/vosker/voskerModule';
import type { AppModule } from '../shell/AppModule';
import { storeModule } from '../store/storeModule';
import { startModule } from './startModule';

/**
 * Everything the app consists of, in the order in which it is set up: what others build on first.
 * A service or page that a later one registers again replaces the earlier.
 */
export const modules: readonly AppModule[] = [
  startModule,
  storeModule,
  cloudModule,
  catalogueModule,
  lightModule,
  discoveryModule,
  homeModule,
  meModule,
  firmwareModule,
  musicModule,
  editorModule,
  tarnelModule,
  sceneModule,
  remoteModule,
  lampsModule,
  channelsModule,
  carLightsModule,
  quilletModule,
  voskerModule,
  testPanelModule,
];

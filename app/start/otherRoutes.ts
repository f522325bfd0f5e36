/*
 * Joins the routes of several parts of the app into one flat list. Since a later route of the same
 * page wins, the order is part of the result: routes of the feature modules come last and so
 * override those of the account, add, light and me lists.
 */
import { accountRoutes } from '../cloud/account/accountRoutes';
import { editorModule } from '../editor/editorModule';
import { addRoutes } from '../home/addRoutes';
import { lightRoutes } from '../light/lightRoutes';
import { musicModule } from '../light/music/musicModule';
import { meRoutes } from '../me/meRoutes';
import { carLightsModule } from '../modules/carLights/carLightsModule';
import { channelsModule } from '../modules/channels/channelsModule';
import { lampsModule } from '../modules/lamps/lampsModule';
import { quilletModule } from '../modules/quillet/quilletModule';
import { remoteModule } from '../modules/remote/remoteModule';
import { sceneModule } from '../modules/scene/sceneModule';
import { tarnelModule } from '../modules/tarnel/tarnelModule';
import { testPanelModule } from '../modules/testPanel/testPanelModule';
import { voskerModule } from '../modules/vosker/voskerModule';
import type { PagesModule } from '../shell/AppModule';
import type { PageRoute } from '../shell/pages/route';

/**
 * The order counts here too, as the modules' routes are joined in it: if the editor and the test
 * panel both had a route for one page, the test panel's would hold.
 */
const modules: readonly PagesModule[] = [
  editorModule,
  musicModule,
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

/** All pages but those that can be the first one. A later route replaces an earlier one of the same page. */
export const otherRoutes: readonly PageRoute[] = [
  ...accountRoutes,
  ...addRoutes,
  ...lightRoutes,
  ...meRoutes,
  ...modules.flatMap(({ routes }) => routes),
];

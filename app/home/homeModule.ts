/*
 * Tells the shell what the home page adds to the app: three ways to add something, and the route
 * of the page itself. The page's code is imported when the route loads. The rest follows in a
 * fixed order, once the stored lists are there and the page is painted.
 */
import { loadLateViews } from '../common/code/lazyView';
import { GroupIcon, LightIcon, WifiIcon } from '../common/icon/icons';
import { loadMenu } from '../common/menu/loadMenu';
import { loadModalBox } from '../common/overlay/loadModalBox';
import { loadErrands } from '../light/lightModule';
import type { AppModule } from '../shell/AppModule';
import { NavigatorService } from '../shell/Navigator';
import { homePage } from '../shell/pages/page';
import { route } from '../shell/pages/route';
import { services } from '../shell/services';
import { StoredListsService } from '../store/StoredLists';
import { loadItemActions } from './page/loadItemActions';
import { loadSelectionBars } from './page/loadSelectionBars';
import { prepareLightPages } from './page/prepareLightPages';
import { addDevice, addGroup } from './pages';
import { openSetup } from './setup/openSetup';

export const homeModule: AppModule = {
  name: 'home',
  home: {
    waysToAdd: [
      {
        label: 'addDevice',
        icon: LightIcon,
        tab: 'lights',
        open: () => services.get(NavigatorService).open(addDevice),
      },
      {
        label: 'setUpNode',
        icon: WifiIcon,
        tab: 'lights',
        open: () => openSetup(),
      },
      {
        label: 'groupDevices',
        icon: GroupIcon,
        tab: 'groups',
        open: () => services.get(NavigatorService).open(addGroup),
      },
    ],
  },
  routes: [
    route(homePage, {
      load: async () => (await import('./page/HomePage')).HomePage,
      loadRest: async () => {
        // On a slow Wi-Fi, the user's lights would come behind all this code, and so would the page of the
        // light that the app opens with.
        await services.get(StoredListsService).ensureLoaded();
        await services.get(NavigatorService).untilPainted();
        // These four don't depend on each other's order and load side by side. What follows waits
        // for all of them, one after the other, and if one fails, the later ones don't run.
        await Promise.all([loadMenu(), loadModalBox(), loadSelectionBars(), loadItemActions()]);
        // The errands start only here, when the stored lists have been loaded above.
        (await loadErrands()).startErrands(services);
        await prepareLightPages();
        await loadLateViews();
      },
    }),
  ],
};

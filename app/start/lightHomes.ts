/*
 * Ties each device family to the route of the page that controls its lights. The table is keyed by
 * the family's name; `lightHomeRoutes` lists its routes, and `lightHomeOf` finds the one for a
 * given model. Every `load` imports its page only when it is called, so this table can be read
 * without loading any of those pages.
 */
import type { DeviceModel } from '../device/catalogue/DeviceModel';
import { car } from '../device/families/car';
import { familyOf } from '../device/families/familyOf';
import { melkar } from '../device/families/melkar';
import { mesh } from '../device/families/mesh';
import { pirrel } from '../device/families/pirrel';
import { qmsck } from '../device/families/qmsck';
import { quillet } from '../device/families/quillet';
import { remote } from '../device/families/remote';
import { scene } from '../device/families/scene';
import { sennik } from '../device/families/sennik';
import { tarnel } from '../device/families/tarnel';
import { vosker } from '../device/families/vosker';
import type { DevicePageProps } from '../light/DevicePageProps';
import type { LightHome } from '../light/lightHome';
import { page } from '../shell/pages/page';
import { type PageRoute, type RouteOptions, route } from '../shell/pages/route';

const home = (path: string, options: RouteOptions<DevicePageProps>): PageRoute =>
  route(page<DevicePageProps>(path), options);

/**
 * One route object for two families. `lightHomeRoutes` drops repeats by identity, so calling
 * `home` once per family with the same path would list that path twice.
 */
const channels = home('/melkar', {
  load: async () => (await import('../modules/channels/home/ChannelsHomePage')).ChannelsHomePage,
});

/** Strips that set the scene in a room. */
const room = home('/device/scene_ui', {
  theme: 'charcoal',
  scheme: 'dark',
  hasLargePicture: true,
  load: async () => (await import('../modules/scene/SceneHomePage')).SceneHomePage,
});

/** For those who test controllers: every value of a light as it is. */
const testPanel = home('/test', {
  load: async () => (await import('../modules/testPanel/TestPanelPage')).TestPanelPage,
});

/** The page of each family. Lights of those without one are added, and switched on the home page. */
const lightHomes: Readonly<Record<string, PageRoute>> = {
  [tarnel.name]: home('/tarnel', {
    load: async () => (await import('../modules/tarnel/TarnelHomePage')).TarnelHomePage,
  }),
  [scene.name]: room,
  [mesh.name]: room,
  [vosker.name]: home('/vosker', {
    load: async () => (await import('../modules/vosker/VoskerHomePage')).VoskerHomePage,
    theme: 'black',
    scheme: 'dark',
  }),
  [quillet.name]: home('/quillet', {
    load: async () => (await import('../modules/quillet/QuilletHomePage')).QuilletHomePage,
    theme: 'slate',
  }),
  [car.name]: home('/car_lights', {
    load: async () => (await import('../modules/carLights/CarLightsPage')).CarLightsPage,
    theme: 'white',
    hasLargePicture: true,
  }),
  [melkar.name]: channels,
  [qmsck.name]: channels,
  [pirrel.name]: home('/pirrel', {
    load: async () => (await import('../modules/lamps/PirrelHomePage')).PirrelHomePage,
  }),
  [sennik.name]: home('/sennik', {
    load: async () => (await import('../modules/lamps/SennikHomePage')).SennikHomePage,
  }),
  [remote.name]: home('/device/ble_mesh_rc', {
    load: async () => (await import('../modules/remote/RemoteHomePage')).RemoteHomePage,
  }),
};

/**
 * The set leaves one entry where families share a route, as `scene` and `mesh` do with `room`. The
 * test panel belongs to no family in the table, so it has to be added here.
 */
export const lightHomeRoutes: readonly PageRoute[] = [
  ...new Set([...Object.values(lightHomes), testPanel]),
];

/**
 * The model's own `homeUri` is asked first, so a model that names the test panel gets it whatever
 * its family. No other `homeUri` has a say: the family's name decides, and one that is not in the
 * table gives undefined, which callers have to expect.
 */
export function lightHomeOf(model: DeviceModel): LightHome | undefined {
  return model.homeUri === testPanel.path ? testPanel : lightHomes[familyOf(model).name];
}

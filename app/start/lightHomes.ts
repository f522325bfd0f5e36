import type { DeviceModel } from '../device/catalogue/DeviceModel';
import type { FamilyName } from '../device/families/FamilyDescription';
import { familyOf } from '../device/families/familyOf';
import type { LightHome } from '../light/lightHome';
import { carHome } from '../modules/carLights/pages';
import { channelsHome } from '../modules/channels/pages';
import { pirrelHome, sennikHome } from '../modules/lamps/pages';
import { quilletHome } from '../modules/quillet/pages';
import { remoteHome } from '../modules/remote/pages';
import { sceneHome } from '../modules/scene/pages';
import { tarnelHome } from '../modules/tarnel/pages';
import { testPanel } from '../modules/testPanel/pages';
import { voskerHome } from '../modules/vosker/pages';

/** The page of each family. Lights of those without one are added, and switched on the home page. */
const lightHomes: Readonly<Record<FamilyName, LightHome | undefined>> = {
  tarnel: tarnelHome,
  scene: sceneHome,
  mesh: sceneHome,
  vosker: voskerHome,
  quillet: quilletHome,
  car: carHome,
  melkar: channelsHome,
  qmsck: channelsHome,
  pirrel: pirrelHome,
  sennik: sennikHome,
  remote: remoteHome,
  unknown: undefined,
};

export function lightHomeOf(model: DeviceModel): LightHome | undefined {
  if (model.homeUri === testPanel.path) return testPanel;
  return lightHomes[familyOf(model).name];
}

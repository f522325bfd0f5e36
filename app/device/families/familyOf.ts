import { madeOnce } from '../../base/madeOnce';
import type { DeviceModel } from '../catalogue/DeviceModel';
import { car } from './car';
import type { FamilyDescription } from './FamilyDescription';
import { melkar } from './melkar';
import { mesh } from './mesh';
import { pirrel } from './pirrel';
import { qmsck } from './qmsck';
import { quillet } from './quillet';
import { remote } from './remote';
import { scene } from './scene';
import { sennik } from './sennik';
import { tarnel } from './tarnel';
import { vosker } from './vosker';

export const families: readonly FamilyDescription[] = [
  tarnel,
  scene,
  mesh,
  vosker,
  quillet,
  car,
  melkar,
  qmsck,
  pirrel,
  sennik,
  remote,
];

const byModel = new Map(families.flatMap((family) => family.models.map((id) => [id, family])));

/** Takes what most take, and shows nothing that it may not have. */
const unknown: FamilyDescription = {
  ...vosker,
  name: 'unknown',
  favorites: [],
  picture: 'controller',
};

/** For models that a newer catalogue brings without an ancestor known here: by their page. */
const byPage = new Map<string, FamilyDescription>([
  ['/tarnel', tarnel],
  ['/device/scene_ui', scene],
  ['/vosker', vosker],
  ['/quillet', quillet],
  ['/car_lights', car],
  ['/device/ble_mesh_rc', remote],
]);

/** What is known of a model: that of the nearest one described among its ancestors. */
export const familyOf = madeOnce(describe);

function describe(model: DeviceModel): FamilyDescription {
  const line = [...ancestorsOf(model)];
  const family = line.map(({ identifier }) => byModel.get(identifier)).find(Boolean);
  if (!family) return byPage.get(model.homeUri) ?? unknown;
  // The nearest variant is written last, over those that it derives from.
  const variants = line.map(({ identifier }) => family.variants[identifier]).reverse();
  return Object.assign({}, family, ...variants);
}

/** The model itself first. */
function* ancestorsOf(model: DeviceModel): Generator<DeviceModel> {
  for (let one: DeviceModel | undefined = model; one; one = one.parent) yield one;
}

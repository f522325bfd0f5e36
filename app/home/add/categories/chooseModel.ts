import type { DeviceCategory, DeviceModel } from '../../../device/catalogue/DeviceModel';
import type { ModelCatalogue } from '../../../device/catalogue/ModelCatalogue';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { addDevice } from '../../pages';
import { needsNetworkFirst, openSetup } from '../../setup/openSetup';

/** What is sold under the name of a model are also models derived from it that no list names. */
export function modelsToFind(
  catalogue: Pick<ModelCatalogue, 'childrenOf'>,
  category: DeviceCategory,
  model: DeviceModel,
): DeviceModel[] {
  const listed = new Set(category.models.map(({ identifier }) => identifier));
  const derived = catalogue.childrenOf(model.identifier);
  return [model, ...derived.filter(({ identifier }) => !listed.has(identifier))];
}

/** Looks for lights of the model that the user has chosen. */
export function chooseModel(
  catalogue: ModelCatalogue,
  category: DeviceCategory,
  model: DeviceModel,
): void {
  if (needsNetworkFirst(model)) {
    void openSetup(model);
    return;
  }
  const models = modelsToFind(catalogue, category, model);
  void services.get(NavigatorService).open(addDevice, { models });
}

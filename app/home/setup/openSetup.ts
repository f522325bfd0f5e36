import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { ModelCatalogueService } from '../../device/catalogue/ModelCatalogue';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { configureDevice } from '../pages';

const NODE_MODEL = 157;

/**
 * Whether lights of this model are reached only over a network, so that they have to be in one before they can be
 * added.
 */
export const needsNetworkFirst = ({ connection }: DeviceModel) =>
  connection.length > 0 && connection.every((kind) => kind === 'lan');

/** Brings a new light into the Wi-Fi, and its user home to it. Gives whether it is there. */
export async function openSetup(
  model = services.get(ModelCatalogueService).modelOf(NODE_MODEL),
): Promise<boolean> {
  const navigator = services.get(NavigatorService);
  const isThere = (await navigator.open(configureDevice, { model })) === true;
  if (isThere) navigator.popToHome();
  return isThere;
}

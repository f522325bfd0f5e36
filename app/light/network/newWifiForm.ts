import { logWarn } from '../../base/log';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { WifiRepositoryService } from '../../store/WifiRepository';
import { WifiForm } from './WifiForm';

/** For a light of this model, filled in as far as the phone knows. */
export function newWifiForm(model: DeviceModel): WifiForm {
  const { network } = services.get(PlatformService);
  const form = new WifiForm({ network, wifi: services.get(WifiRepositoryService) });
  form.load(model).catch((error: unknown) => logWarn('WifiForm', `not filled in: ${error}`));
  return form;
}

/*
 * Adds a light that a search has found. Only a model that the catalogue knows goes on to
 * `connectToDevice`, with the attempt wrapped in `recordConnecting`.
 */
import { showErrorToast } from '../../common/notice/toasts';
import { ModelCatalogueService } from '../../device/catalogue/ModelCatalogue';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import { services } from '../../shell/services';
import { connectToDevice } from './connectToDevice';
import { recordConnecting } from './recordConnecting';
import { shownTarget } from './shownTarget';

/** Connects and stores a light that was found. Gives whether that worked, and never rejects. */
export async function connectFoundDevice(
  target: DeviceTarget,
  whenConnected?: () => void,
): Promise<boolean> {
  const { model } = shownTarget(target);
  if (!services.get(ModelCatalogueService).findDeviceModel(model.identifier)) {
    showErrorToast(messages.deviceModelNotSupportedYet);
    return false;
  }
  // `connectToDevice` rejects when the light can't be had, so the promise never to reject rests on
  // `recordConnecting`.
  return recordConnecting('add-device', target, () =>
    connectToDevice(target, { isNew: true, whenConnected }),
  );
}

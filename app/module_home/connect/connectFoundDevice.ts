/*
 * Wraps connectToDevice for a light that was just found: it turns away unknown models, records the
 * attempt and turns a rejection into false.
 */
import { randomUuid } from '../../base/randomUuid';
import { showErrorToast } from '../../common/notice/toasts';
import { ModelCatalogueService } from '../../device/catalogue/ModelCatalogue';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import { services } from '../../shell/services';
import { usage } from '../../shell/usage';
import { connectToDevice } from './connectToDevice';
import { shownTarget } from './shownTarget';

const AREA = 'module-home';

/** Connects and stores a light that was found. Gives whether that worked, and never rejects. */
export async function connectFoundDevice(
  target: DeviceTarget,
  whenConnected?: () => void,
): Promise<boolean> {
  const { id, model } = shownTarget(target);
  // Checked before anything is recorded, so an unsupported model leaves no attempt behind.
  if (!services.get(ModelCatalogueService).findDeviceModel(model.identifier)) {
    showErrorToast(messages.deviceModelNotSupportedYet);
    return false;
  }
  // Goes into both records, so a failure can be matched to its attempt.
  const attempt = {
    connectionId: randomUuid().replaceAll('-', ''),
    did: id,
    model: model.identifier,
  };
  usage.record('add-device', attempt, AREA);
  try {
    // The await is needed: without it a rejection would get past the catch. A user who gives up
    // yields false and no failure record.
    return await connectToDevice(target, { isNew: true, ...(whenConnected && { whenConnected }) });
  } catch (error) {
    const stack = error instanceof Error ? error.stack : undefined;
    usage.record('add-device-failed', { ...attempt, errorInfo: `(${error}, ${stack})` }, AREA);
    return false;
  }
}

import { showLoadingDialog } from '../../common/waiting/showLoadingDialog';
import { messages } from '../../l10n/messages';
import type { CloudResponse } from '../CloudResponse';

/** Waits for the cloud under the loading dialog, which closes whatever happens. */
export async function underLoading<Payload>(
  ask: () => Promise<CloudResponse<Payload>>,
  text = messages.processing,
): Promise<CloudResponse<Payload>> {
  const loading = showLoadingDialog(text);
  try {
    return await ask();
  } finally {
    loading.close();
  }
}

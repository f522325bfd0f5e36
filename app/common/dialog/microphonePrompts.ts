import { messages } from '../../l10n/messages';
import { showConfirmDialog } from './showConfirmDialog';

/** Says what the microphone is for, before the phone itself asks; true when the user agrees. */
export async function confirmPermissionRationale(appName: string): Promise<boolean> {
  const isConfirmed = await showConfirmDialog({
    title: messages.note,
    content: messages.appNeedsMicrophonePermission(appName),
  });
  return isConfirmed === true;
}

/** After a refusal only the user can allow it again: a page can't open the phone's settings. */
export async function showPermissionSettingsPrompt(appName: string): Promise<void> {
  await showConfirmDialog({
    title: messages.micAccessNotEnabled,
    content: messages.micPermissionForRhythmEffects(appName),
    confirmText: messages.gotIt,
    singleButton: true,
  });
}

import { logError } from '../../base/log';
import { WordedException } from '../../base/WordedException';
import { messages } from '../../l10n/messages';
import { showErrorToast, showToast } from '../notice/toasts';
import { showLoadingDialog } from './showLoadingDialog';

export interface BusyOptions {
  /** Shown while the work runs. */
  text?: string;
  /** What the user is told when the work fails with an error that has no words of its own. */
  failure?: string;
  /** Where the user is told so, if not by a toast. */
  tell?: ((problem: string, error: unknown) => void) | undefined;
  /** What the user is told when the work is done. */
  success?: string;
}

export type BusyOutcome<T> = { done: true; value: T } | { done: false; error: unknown };

/**
 * Runs work that takes a while under the loading dialog, which always closes, and tells the user
 * when it fails.
 *
 *     const { done } = await withBusy(() => device.rename(name));
 *     if (done) navigator.pop();
 *
 * The cloud never rejects; `answerOf` makes an error of a refusal:
 *
 *     withBusy(() => answerOf(api.signIn(account, password)), { text: messages.signingIn });
 */
export async function withBusy<T>(
  work: () => Promise<T>,
  {
    text = messages.processing,
    failure = messages.didNotWork,
    tell = showErrorToast,
    success,
  }: BusyOptions = {},
): Promise<BusyOutcome<T>> {
  const loading = showLoadingDialog(text);
  try {
    const value = await work();
    if (success !== undefined) showToast(success, { position: 'bottom' });
    return { done: true, value };
  } catch (error) {
    logError('withBusy', error);
    tell((error instanceof WordedException && error.words) || failure, error);
    return { done: false, error };
  } finally {
    loading.close();
  }
}

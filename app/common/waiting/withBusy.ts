import { messages } from '../../l10n/messages';
import { logError } from '../../shell/log';
import { showErrorToast, showToast } from '../notice/toasts';
import { showLoadingDialog } from './showLoadingDialog';

export interface BusyOptions {
  /** Shown while the work runs. */
  text?: string;
  /** What the user is told when the work fails; a function picks the text for an error. */
  failure?: string | ((error: unknown) => string);
  /** What the user is told when the work is done. */
  success?: string;
}

export type BusyOutcome<T> = { done: true; value: T } | { done: false; error: unknown };

/**
 * Runs work under the loading overlay, which always closes, and tells the user when it fails.
 *
 *     const { done } = await withBusy(() => device.rename(name));
 *     if (done) navigator.pop();
 */
export async function withBusy<T>(
  work: () => Promise<T>,
  { text, failure, success }: BusyOptions = {},
): Promise<BusyOutcome<T>> {
  const loading = showLoadingDialog(text);
  try {
    const value = await work();
    if (success !== undefined) showToast(success, { position: 'bottom' });
    return { done: true, value };
  } catch (error) {
    logError('withBusy', error);
    const told = typeof failure === 'function' ? failure(error) : failure;
    showErrorToast(told ?? messages.didNotWork);
    return { done: false, error };
  } finally {
    loading.close();
  }
}

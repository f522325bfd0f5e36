import { logError } from '../../base/log';
import { unlessAborted } from '../../base/waiting';
import { messages } from '../../l10n/messages';
import { showErrorToast, showToast } from '../notice/toasts';
import { wordsFor } from '../notice/wordsFor';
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
  /**
   * For work that may take longer than people like to wait: it hears of it by its signal. With `waiting`, that is all
   * they give up. What somebody else was asked can't be called back, so its outcome still counts when it comes.
   */
  canGiveUp?: boolean | 'waiting';
}

/** What work may use while the user waits for it. */
export interface Busy {
  /** Aborted when the user gives up. */
  signal: AbortSignal;
  /** Shows how much is done, from 0 to 1, and in words or numbers if there are any. */
  tell(done: number, inWords?: string): void;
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
  work: (busy: Busy) => Promise<T>,
  {
    text = messages.processing,
    failure = messages.didNotWork,
    tell = showErrorToast,
    success,
    canGiveUp = false,
  }: BusyOptions = {},
): Promise<BusyOutcome<T>> {
  const leaving = new AbortController();
  const { signal } = leaving;
  const loading = showLoadingDialog(text, canGiveUp ? () => leaving.abort() : undefined);
  try {
    const outcome = work({ signal, tell: loading.tell });
    signal.addEventListener('abort', () => loading.close());
    const value = await (canGiveUp === 'waiting' ? outcome : unlessAborted(signal, outcome));
    if (success !== undefined) showToast(success, { position: 'bottom' });
    return { done: true, value };
  } catch (error) {
    if (signal.aborted) return { done: false, error };
    logError('withBusy', error);
    tell(wordsFor(error, failure), error);
    return { done: false, error };
  } finally {
    loading.close();
  }
}

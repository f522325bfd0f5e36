import { messages } from '../../l10n/messages';
import { openModal } from '../overlay/openModal';
import { Spinner } from './Spinner';
import { WaitingBox } from './WaitingBox';

export interface LoadingDialog {
  close(): void;
}

/**
 * Holds everything back until its caller closes it, whatever page is on top by then. Where the
 * work is one promise, `withBusy` closes it by itself.
 */
export function showLoadingDialog(text?: string): LoadingDialog {
  const { close } = openModal(
    () => (
      <WaitingBox label={text ?? messages.loading}>
        <Spinner size={36} />
        {text !== undefined && <p>{text}</p>}
      </WaitingBox>
    ),
    { isDismissible: false },
  );
  return { close: () => close() };
}

import type { ReactNode } from 'react';
import { type Asked, openModal } from '../overlay/openModal';
import { DialogBox } from './DialogBox';

export interface ModalDialogOptions {
  /** Names the dialog for those who hear it; not needed when its content has a `SheetTitle`. */
  label?: string;
  /** Whether a tap outside, Escape and the phone's way back close it without an answer. */
  dismissible?: boolean;
}

/** Shows a dialog with content of your own, which closes it with its answer. */
export function showModalDialog<Result = void>(
  content: (close: (result?: Result) => void) => ReactNode,
  { label, dismissible = true }: ModalDialogOptions = {},
): Asked<Result> {
  return openModal<Result>((close) => <DialogBox label={label}>{content(close)}</DialogBox>, {
    isDismissible: dismissible,
  });
}

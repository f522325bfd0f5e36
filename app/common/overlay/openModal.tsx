import { makeObservable, observable, runInAction } from 'mobx';
import { createContext, type ReactNode, useContext } from 'react';
import { closeOnBack } from '../../shell/pages/closeOnBack';
import { showLayer } from './showLayer';

/**
 * The answer to what was asked, undefined when it was closed without one. It can also be closed
 * from outside: `const asked = showConfirmDialog(...); asked.close()`.
 */
export type Asked<Result> = Promise<Result | undefined> & { close(result?: Result): void };

let modalsOpened = 0;

/** What stands over the pages until it has its answer: a dialog, a sheet, a waiting box. */
export class OpenModal<Result = unknown> {
  isOpen = true;
  /** Of the elements that tell screen readers what it is about. */
  readonly titleId = `modal-title-${++modalsOpened}`;
  readonly textId = `modal-text-${modalsOpened}`;
  readonly isDismissible: boolean;
  readonly #settle: (result: Result | undefined) => void;
  readonly #releaseBack = closeOnBack(() => this.dismiss());

  constructor(isDismissible: boolean, settle: (result: Result | undefined) => void) {
    this.isDismissible = isDismissible;
    this.#settle = settle;
    makeObservable(this, { isOpen: observable });
  }

  /** The answer counts at once; what is shown leaves in its own time. */
  readonly close = (result?: Result): void => {
    runInAction(() => {
      this.isOpen = false;
    });
    this.#releaseBack();
    this.#settle(result);
  };

  /** A tap outside, Escape and the phone's way back. */
  readonly dismiss = (): void => {
    if (this.isDismissible) this.close();
  };
}

interface ShownModal {
  modal: OpenModal;
  /** Takes it out of the document once it has left the screen. */
  remove: () => void;
}

const ModalContext = createContext<ShownModal | undefined>(undefined);

export function useShownModal(): ShownModal {
  const shown = useContext(ModalContext);
  if (!shown) throw new Error('A modal frame is shown with openModal');
  return shown;
}

/** The base of everything that asks. `content` is a modal frame. */
export function openModal<Result>(
  content: (close: (result?: Result) => void) => ReactNode,
  { isDismissible = true }: { isDismissible?: boolean } = {},
): Asked<Result> {
  let close: (result?: Result) => void = () => undefined;
  const answer = new Promise<Result | undefined>((resolve) => {
    const modal = new OpenModal<Result>(isDismissible, resolve);
    close = modal.close;
    const shown = { modal: modal as OpenModal, remove: () => remove() };
    const remove = showLayer('modal', () => (
      <ModalContext value={shown}>{content(modal.close)}</ModalContext>
    ));
  });
  return Object.assign(answer, { close });
}

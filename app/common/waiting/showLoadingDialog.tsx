import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { messages } from '../../l10n/messages';
import { Button } from '../button/Button';
import { openModal } from '../overlay/openModal';
import { LinearProgress } from './LinearProgress';
import { Spinner } from './Spinner';
import { WaitingBox } from './WaitingBox';
import styles from './WaitingBox.module.css';

export interface LoadingDialog {
  close(): void;
  /** Shows how much is done, from 0 to 1, and in words or numbers if there are any. */
  tell(done: number, inWords?: string): void;
}

/**
 * Holds everything back until its caller closes it, whatever page is on top by then. Where the
 * work is one promise, `withBusy` closes it by itself. With `giveUp`, the user can end the work until all
 * is done that `tell` counts: what has arrived can't be called back.
 */
export function showLoadingDialog(text?: string, giveUp?: () => void): LoadingDialog {
  const done = observable.box<{ value?: number; inWords?: string | undefined }>({});
  const Content = observer(() => {
    const { value, inWords } = done.get();
    return (
      <>
        {value === undefined ? (
          <Spinner size={36} />
        ) : (
          <LinearProgress label={text ?? messages.loading} value={value} />
        )}
        {text !== undefined && <p>{text}</p>}
        {inWords !== undefined && <p className={styles.numbers}>{inWords}</p>}
        {giveUp && (
          <Button kind="secondary" isDisabled={value === 1} onPress={giveUp}>
            {messages.cancel}
          </Button>
        )}
      </>
    );
  });
  const { close } = openModal(
    () => (
      <WaitingBox label={text ?? messages.loading}>
        <Content />
      </WaitingBox>
    ),
    { isDismissible: false },
  );
  return {
    close: () => close(),
    tell: (value, inWords) => runInAction(() => done.set({ value, inWords })),
  };
}

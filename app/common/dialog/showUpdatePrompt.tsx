/*
 * Asks whether to install new firmware, as a modal dialog built on `showModalDialog`. The options
 * pass through to the content, which ends the dialog by calling `close` with an answer, or with
 * none for "not now". A forced update removes the ways to leave without an answer and offers
 * disconnecting in their place. The caller gets only the choice: updating or disconnecting is left
 * to it.
 */
import { observer } from 'mobx-react-lite';
import { messages } from '../../l10n/messages';
import { Button } from '../button/Button';
import { IconButton } from '../button/IconButton';
import { CloseIcon } from '../icon/icons';
import { ModalTitle } from '../overlay/ModalTitle';
import type { Asked } from '../overlay/openModal';
import { Illustration } from '../picture/Illustration';
import { showModalDialog } from './showModalDialog';
import styles from './UpdatePrompt.module.css';

export interface UpdatePromptOptions {
  version: string;
  releaseNotes?: string | undefined;
  /** The question comes by itself: the user hasn't asked whether there is something new. */
  isUnasked?: boolean | undefined;
  /** Nothing but the update and letting go of the controller is possible. */
  isForced?: boolean | undefined;
}

/**
 * "disconnect" can only come from a forced prompt, since only that one has the button for it.
 */
export type UpdateAnswer = 'update' | 'disconnect';

/** Offers new firmware for a controller; undefined when the user wants none now. */
export function showUpdatePrompt(options: UpdatePromptOptions): Asked<UpdateAnswer> {
  // Leaving out `isForced` makes the prompt dismissible. This has to agree with the close button,
  // which is drawn under the same condition: otherwise a forced prompt could still be left without
  // an answer.
  return showModalDialog<UpdateAnswer>((close) => <UpdatePrompt {...options} close={close} />, {
    dismissible: !options.isForced,
  });
}

/**
 * As an observer it is drawn again when MobX observables that it read while drawing change.
 */
const UpdatePrompt = observer(function UpdatePrompt({
  version,
  releaseNotes,
  isUnasked = false,
  isForced = false,
  close,
}: UpdatePromptOptions & { close: (answer?: UpdateAnswer) => void }) {
  return (
    <div className={styles.prompt}>
      {!isForced && (
        <IconButton label={messages.close} className={styles.close} onPress={() => close()}>
          <CloseIcon />
        </IconButton>
      )}
      <Illustration name="newVersion" width={180} className={styles.picture} />
      <ModalTitle className={styles.title}>{`${messages.newVersion} ${version}`}</ModalTitle>
      {isUnasked && <p className={styles.question}>{messages.foundNewFirmwareVersion}</p>}
      {releaseNotes && (
        <section className={styles.notes}>
          <h3>{messages.releaseNotes}</h3>
          {releaseNotes}
        </section>
      )}
      <div className={styles.buttons}>
        {isForced && (
          <Button kind="secondary" onPress={() => close('disconnect')}>
            {messages.disconnect}
          </Button>
        )}
        <Button onPress={() => close('update')}>{messages.update}</Button>
      </div>
    </div>
  );
});

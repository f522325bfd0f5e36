/*
 * Shows the rules for drawings in a dialog before an import, and remembers in a preference when
 * the user has had enough of them. The caller can simply wait for it each time: it returns at once
 * when the rules are no longer wanted.
 */
import { useState } from 'react';
import { Button } from '../../../common/button/Button';
import { SwitchRow } from '../../../common/choice/SwitchRow';
import { showModalDialog } from '../../../common/dialog/showModalDialog';
import { SheetTitle } from '../../../common/sheet/SheetTitle';
import { messages } from '../../../l10n/messages';
import { preference } from '../../../shell/preferences';
import styles from './explainDrawings.module.css';

/**
 * The choice is stored under this key. With another key, people who had switched the dialog off
 * would see it again.
 */
const isKnown = preference('do_not_prompt_dxf_import_desc_again', 'boolean', false);

/** Tells how a drawing has to be made, until the user doesn't want to hear it again. */
export async function explainDrawings(): Promise<void> {
  if (isKnown.get()) return;
  // The button is the way out, so the switch's position is handed over with it.
  const isEnough = await showModalDialog<boolean>((close) => <Rules close={close} />, {
    dismissible: false,
  });
  if (isEnough) isKnown.keep(true);
}

function Rules({ close }: { close: (isEnough: boolean) => void }) {
  const [isEnough, setEnough] = useState(false);
  return (
    <div className={styles.rules}>
      <SheetTitle>{messages.dxf}</SheetTitle>
      <p className={styles.text}>{messages.dxfFileSpecifications}</p>
      <SwitchRow label={messages.dontPromptAgain} isSelected={isEnough} onChange={setEnough} />
      <Button onPress={() => close(isEnough)}>{messages.ok}</Button>
    </div>
  );
}

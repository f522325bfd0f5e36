import { useState } from 'react';
import { Button } from '../../../common/button/Button';
import { CheckList } from '../../../common/choice/CheckList';
import { showModalDialog } from '../../../common/dialog/showModalDialog';
import { SheetTitle } from '../../../common/sheet/SheetTitle';
import { messages } from '../../../l10n/messages';
import { preference } from '../../../shell/preferences';
import styles from './explainDrawings.module.css';

const isKnown = preference('do_not_prompt_dxf_import_desc_again', 'boolean', false);

/** Tells how a drawing has to be made, until the user doesn't want to hear it again. */
export async function explainDrawings(): Promise<void> {
  if (isKnown.get()) return;
  const isEnough = await showModalDialog<boolean>((close) => <Rules close={close} />, {
    dismissible: false,
  });
  if (isEnough) isKnown.keep(true);
}

function Rules({ close }: { close: (isEnough: boolean) => void }) {
  const [chosen, setChosen] = useState<readonly boolean[]>([]);
  return (
    <div className={styles.rules}>
      <SheetTitle>{messages.dxf}</SheetTitle>
      <p className={styles.text}>{messages.dxfFileSpecifications}</p>
      <CheckList
        label={messages.dontPromptAgain}
        values={chosen}
        options={[{ value: true, label: messages.dontPromptAgain }]}
        onChange={setChosen}
      />
      <Button onPress={() => close(chosen.length > 0)}>{messages.ok}</Button>
    </div>
  );
}

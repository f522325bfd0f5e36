/*
 * Asks for the name of a new group. Each change goes straight into the group, and `onDone` is
 * called on submit only if something is left of the name after trimming.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { TextField } from '../../common/text/TextField';
import { messages } from '../../l10n/messages';
import { LONGEST_NAME } from '../../light/settings/renameDevice';
import type { GroupEditModel } from './GroupEditModel';
import { StepTitle } from './StepTitle';

export const NameStep = observer(
  ({ group, onDone }: { group: GroupEditModel; onDone: () => void }) => {
    // Nobody is told off before they have begun.
    const [isTried, setTried] = useState(false);
    return (
      <>
        <StepTitle title={messages.setNameForNewGroup} />
        <TextField
          label={messages.enterGroupName}
          isLabelInside
          value={group.name}
          onChange={(name) => {
            group.setName(name);
            setTried(true);
          }}
          onSubmit={() => {
            // A submit counts as a try, too: whoever goes on without typing stays here and sees
            // the error. A name of blanks alone is treated like an empty one.
            setTried(true);
            if (group.hasName) onDone();
          }}
          error={isTried && !group.hasName ? messages.groupNameCannotBeBlank : undefined}
          hint={messages.enter1To10Characters}
          maxLength={LONGEST_NAME}
          autoFocus
        />
      </>
    );
  },
);

import { observer } from 'mobx-react-lite';
import { TextField } from '../../common/text/TextField';
import { messages } from '../../l10n/messages';
import { LONGEST_NAME } from '../../light/settings/renameDevice';
import type { GroupEditModel } from './GroupEditModel';
import { StepTitle } from './StepTitle';

export const NameStep = observer(
  ({ model, onDone }: { model: GroupEditModel; onDone: () => void }) => (
    <>
      <StepTitle title={messages.setNameForNewGroup} />
      <TextField
        label={messages.enterGroupName}
        isLabelInside
        value={model.name}
        onChange={(name) => model.setName(name)}
        onSubmit={() => model.hasName && onDone()}
        hint={messages.enter1To10Characters}
        maxLength={LONGEST_NAME}
        autoFocus
      />
    </>
  ),
);

import { observer } from 'mobx-react-lite';
import { messages } from '../../l10n/messages';
import type { GroupEditModel } from './GroupEditModel';
import { MemberList, OfflineFilter } from './MemberList';
import { memberCount } from './memberCount';
import { StepTitle } from './StepTitle';

export const DevicesStep = observer(({ model }: { model: GroupEditModel }) => {
  if (!model.model) return null;
  return (
    <>
      <StepTitle title={messages.chooseDevicesOf(model.model.name)} note={memberCount(model)}>
        <OfflineFilter model={model} />
      </StepTitle>
      <MemberList model={model} chosen={model.chosen} onChange={(chosen) => model.choose(chosen)} />
    </>
  );
});

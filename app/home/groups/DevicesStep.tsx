/*
 * Shows the lights of the chosen model to pick members from; the selection lives in the
 * GroupEditModel, which receives each change through choose.
 */
import { observer } from 'mobx-react-lite';
import { messages } from '../../l10n/messages';
import type { GroupEditModel } from './GroupEditModel';
import { MemberList, OfflineFilter } from './MemberList';
import { memberCount } from './memberCount';
import { StepTitle } from './StepTitle';

export const DevicesStep = observer(({ group }: { group: GroupEditModel }) => {
  // AddGroupPage creates this step from the start, when no model may be chosen yet.
  if (!group.model) return null;
  return (
    <>
      <StepTitle title={messages.chooseDevicesOf(group.model.name)} note={memberCount(group)}>
        <OfflineFilter group={group} />
      </StepTitle>
      <MemberList group={group} chosen={group.chosen} onChange={(chosen) => group.choose(chosen)} />
    </>
  );
});

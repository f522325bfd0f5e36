import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { showValueSheet } from '../../common/sheet/ValueSheet';
import { messages } from '../../l10n/messages';
import { LightPicker } from '../../light/list/LightPicker';
import { FEWEST_MEMBERS, type GroupEditModel } from './GroupEditModel';
import { memberCount } from './memberCount';

/** Lets the user say who belongs to a group. False when it stays as it is. */
export async function askMembers(model: GroupEditModel): Promise<boolean> {
  const chosen = await showValueSheet<ReadonlySet<string>>({
    title: messages.chooseDevicesOf(model.model?.name ?? ''),
    subtitle: memberCount(model),
    initialValue: model.chosen,
    isValid: ({ size }) => size >= FEWEST_MEMBERS,
    content: (value, choose) => <Members model={model} chosen={value} onChange={choose} />,
  });
  if (chosen) model.choose(chosen);
  return chosen !== undefined;
}

interface MembersProps {
  model: GroupEditModel;
  chosen: ReadonlySet<string>;
  onChange: (chosen: ReadonlySet<string>) => void;
}

const Members = observer(({ model, chosen, onChange }: MembersProps) => {
  useEffect(() => model.search(), [model]);
  if (!model.model) return null;
  return (
    <LightPicker
      lights={model.lights}
      model={model.model}
      chosen={chosen}
      most={model.most}
      onChange={onChange}
    />
  );
});

import { observer } from 'mobx-react-lite';
import { HideOffline } from '../../light/list/HideOffline';
import { LightPicker } from '../../light/list/LightPicker';
import type { GroupEditModel } from './GroupEditModel';

export interface MemberListProps {
  model: GroupEditModel;
  chosen: ReadonlySet<string>;
  onChange: (chosen: ReadonlySet<string>) => void;
}

/** Who can belong to the group. */
export const MemberList = observer(({ model, chosen, onChange }: MemberListProps) => {
  if (!model.model) return null;
  return (
    <LightPicker
      lights={model.shownBeside(chosen)}
      model={model.model}
      chosen={chosen}
      most={model.most}
      canChoose={(light) => model.canJoin(light)}
      onChange={onChange}
    />
  );
});

export const OfflineFilter = observer(({ model }: { model: GroupEditModel }) => (
  <HideOffline isOn={model.hidesOffline} onChange={(isOn) => model.setHidesOffline(isOn)} />
));

/*
 * Shows a picker with the lights that a group can take, and a switch that hides those that are
 * offline. The choice comes in as `chosen` and goes out through `onChange`, so the caller can hold
 * a draft that the group doesn't know of yet.
 */
import { observer } from 'mobx-react-lite';
import { HideOffline } from '../../light/list/HideOffline';
import { LightPicker } from '../../light/list/LightPicker';
import type { GroupEditModel } from './GroupEditModel';

export interface MemberListProps {
  group: GroupEditModel;
  chosen: ReadonlySet<string>;
  onChange: (chosen: ReadonlySet<string>) => void;
}

/** The lights that can belong to the group. */
export const MemberList = observer(({ group, chosen, onChange }: MemberListProps) => {
  if (!group.model) return null;
  return (
    <LightPicker
      lights={group.shownBeside(chosen)}
      model={group.model}
      chosen={chosen}
      most={group.most}
      canChoose={(light) => group.canJoin(light)}
      onChange={onChange}
    />
  );
});

export const OfflineFilter = observer(({ group }: { group: GroupEditModel }) => (
  <HideOffline isOn={group.hidesOffline} onChange={(isOn) => group.setHidesOffline(isOn)} />
));

import { observer } from 'mobx-react-lite';
import { messages } from '../../l10n/messages';
import { HideOffline } from '../../light/list/HideOffline';
import { LightPicker } from '../../light/list/LightPicker';
import type { GroupEditModel } from './GroupEditModel';
import { memberCount } from './memberCount';
import { StepTitle } from './StepTitle';

export const DevicesStep = observer(({ model }: { model: GroupEditModel }) => {
  const { model: kind, hidesOffline, lights } = model;
  if (!kind) return null;
  return (
    <>
      <StepTitle title={messages.chooseDevicesOf(kind.name)} note={memberCount(model)}>
        {(hidesOffline || lights.some(({ isMissing }) => isMissing)) && (
          <HideOffline isOn={hidesOffline} onChange={(isOn) => model.setHidesOffline(isOn)} />
        )}
      </StepTitle>
      <LightPicker
        lights={model.shownLights}
        model={kind}
        chosen={model.chosen}
        most={model.most}
        onChange={(chosen) => model.choose(chosen)}
      />
    </>
  );
});

import { observer } from 'mobx-react-lite';
import { messages } from '../../l10n/messages';
import { HideOffline } from '../../light/list/HideOffline';
import { LightPicker } from '../../light/list/LightPicker';
import { FEWEST_MEMBERS, type GroupEditModel, MOST_MEMBERS } from './GroupEditModel';
import { StepTitle } from './StepTitle';

export const DevicesStep = observer(({ model }: { model: GroupEditModel }) => {
  const { model: kind, hidesOffline, lights } = model;
  if (!kind) return null;
  return (
    <>
      <StepTitle
        title={messages.chooseDevicesOf(kind.name)}
        note={messages.chooseBetween({ fewest: FEWEST_MEMBERS, most: MOST_MEMBERS })}
      >
        {(hidesOffline || lights.some(({ isMissing }) => isMissing)) && (
          <HideOffline isOn={hidesOffline} onChange={(isOn) => model.setHidesOffline(isOn)} />
        )}
      </StepTitle>
      <LightPicker
        lights={model.shownLights}
        model={kind}
        chosen={model.chosen}
        most={MOST_MEMBERS}
        onChange={(chosen) => model.choose(chosen)}
      />
    </>
  );
});

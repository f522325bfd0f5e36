import { observer } from 'mobx-react-lite';
import { Centerpiece } from '../../common/page/Centerpiece';
import { Illustration } from '../../common/picture/Illustration';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { familyOf } from '../../device/families/familyOf';
import { messages, type TextKey } from '../../l10n/messages';
import { LightRadar } from '../search/LightRadar';
import type { NetConfigStage, NetworkSetup } from './NetworkSetup';
import { SetupSteps } from './SetupSteps';

const PICTURE_SIZE = 180;

/** What helps where it has failed. */
const hints: Readonly<Record<NetConfigStage, TextKey>> = {
  connect: 'deviceUnreachableHint',
  verify: 'deviceNotGenuineHint',
  config: 'wifiNotJoinedHint',
  done: 'deviceUnreachableHint',
};

/** A light on its way into the Wi-Fi, or what has stopped it. */
export const SetupProgress = observer(
  ({ setup, model }: { setup: NetworkSetup; model: DeviceModel }) => {
    const { stage = 'connect', hasFailed } = setup;
    return (
      <Centerpiece
        picture={
          hasFailed ? (
            <Illustration name="failed" width={PICTURE_SIZE} />
          ) : (
            <LightRadar size={PICTURE_SIZE} drawing={familyOf(model).picture} />
          )
        }
        title={hasFailed ? messages.wifiConnectionFailed : messages.configuring}
        hint={hasFailed ? messages[hints[stage]] : undefined}
      >
        <SetupSteps setup={setup} />
      </Centerpiece>
    );
  },
);

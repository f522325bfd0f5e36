/*
 * Shows the name of a device or group as the title of a page, with a preview of its lights on it.
 */
import { observer } from 'mobx-react-lite';
import { PageFrame } from '../../../common/page/PageFrame';
import type { DevicePageProps } from '../../../device/pages/DevicePageProps';
import { configOf } from '../../../device/session/DeviceTarget';
import { getLightsConfigData } from '../../../device/session/lightsConfig';
import { LightPreview } from '../../../effects/LightPreview';

/** Everything that a strip does every day: its power, colours and effects. */
export const TarnelHomePage = observer(({ target }: DevicePageProps) => {
  // A single target takes its name from the controller's device, any other from its group.
  const { name } = target.kind === 'single' ? target.controller.device : target.group;
  return (
    <PageFrame title={name} onStage>
      <LightPreview lights={getLightsConfigData(configOf(target))} />
    </PageFrame>
  );
});

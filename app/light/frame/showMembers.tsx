/*
 * Opens a bottom sheet that lists the devices of a light with the state of each, and a button that
 * leads home. Title and rows are separate MobX observers, so a link that changes while the sheet
 * is open redraws what depends on it.
 */
import { observer } from 'mobx-react-lite';
import { Button } from '../../common/button/Button';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import { SheetTitle } from '../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../common/sheet/showSheet';
import type { Device } from '../../device/records/Device';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import type { Light } from '../Light';
import { shownName } from '../shownName';
import { linkLook } from './linkLook';

/** Shows which members of a group are there, and which aren't. */
export const showMembers = (light: Light) =>
  showRoundedBottomSheet((close) => (
    <>
      <MembersTitle light={light} />
      <SettingsCard>
        {light.devices.map((device) => (
          <Member key={device.code} device={device} />
        ))}
      </SettingsCard>
      <Button
        kind="secondary"
        onPress={() => {
          close();
          services.get(NavigatorService).popToHome();
        }}
      >
        {messages.backToHomePage}
      </Button>
    </>
  ));

/**
 * The number of absent devices decides the subtitle. With three devices and one absent it reports
 * 1 as disconnected; with none absent, count and all are both 3.
 */
const MembersTitle = observer(({ light }: { light: Light }) => {
  const all = light.devices.length;
  const missing = light.absent.length;
  const subtitle =
    missing > 0
      ? messages.devicesDisconnected(missing)
      : messages.connectedOfAll({ count: all, all });
  return <SheetTitle subtitle={subtitle}>{light.name}</SheetTitle>;
});

/**
 * A device that needs firmware shows the update text in place of its link state, while the icon
 * still comes from linkLook.
 */
const Member = observer(({ device }: { device: Device }) => {
  const { icon, label } = linkLook(device);
  const state = device.needsFirmware ? messages.update : messages[label];
  return <SettingsTile icon={icon} title={shownName(device)} subtitle={state} />;
});

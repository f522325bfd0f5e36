import { observer } from 'mobx-react-lite';
import { Switch } from '../../common/choice/Switch';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import type { Light } from '../../light/Light';
import { lightOf } from '../../light/lightOf';

/** All at once, and each by itself: who stays behind is the one that didn't hear the group. */
export const GroupCommands = observer(({ light }: { light: Light }) => {
  const led = light.controller?.device.config.compoundDevice?.entries ?? [];
  const members = light.target.kind === 'group' ? light.target.group.members : [];
  return (
    <>
      <SettingsCard>
        <PowerTile light={light} name={light.name} />
      </SettingsCard>
      <SettingsCard>
        {led.map(({ address, hardwareAddress }) => (
          <PowerTile
            key={address}
            light={light.part({ subDevice: address })}
            name={hardwareAddress}
            details={`${address}`}
          />
        ))}
        {led.length === 0 &&
          members.map((controller) => (
            <PowerTile
              key={controller.device.code}
              light={lightOf({ kind: 'single', controller })}
              name={controller.device.name}
              details={controller.device.code}
            />
          ))}
      </SettingsCard>
    </>
  );
});

interface PowerTileProps {
  light: Light;
  name: string;
  details?: string;
}

const PowerTile = observer(({ light, name, details }: PowerTileProps) => (
  <SettingsTile
    title={name}
    subtitle={details}
    trailing={
      <Switch
        label={name}
        isSelected={light.isOn ?? false}
        onChange={(isOn) => void light.change((device) => device.turnOnOff(isOn))}
      />
    }
  />
));

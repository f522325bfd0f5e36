/*
 * Draws a power switch for the light as a whole and, below it, one for each part it consists of.
 * The parts come from the sub-devices in the controller's config or from the members of a group.
 * Either way a part is wrapped as a light of its own, so that one tile component serves them all
 * and a switch sends its on/off command to that part alone.
 */
import { observer } from 'mobx-react-lite';
import { Switch } from '../../common/choice/Switch';
import { SettingsCard } from '../../common/page/SettingsCard';
import { SettingsTile } from '../../common/page/SettingsTile';
import type { Light } from '../../light/Light';
import { lightOf } from '../../light/lightOf';

/** All at once, and each by itself: who stays behind is the one that didn't hear the group. */
export const GroupCommands = observer(({ light }: { light: Light }) => {
  const { controller, target } = light;
  const led = controller?.device.config.compoundDevice?.entries ?? [];
  // The two sources don't mix: sub-devices win, and members count only for a group without them. A
  // single controller without sub-devices leaves both lists empty, and the second card isn't
  // drawn.
  const members = target.kind === 'group' && led.length === 0 ? target.group.members : [];
  const each: readonly PowerTileProps[] = [
    ...led.map(({ address, hardwareAddress }) => ({
      light: light.part({ subDevice: address }),
      name: hardwareAddress,
      details: `${address}`,
    })),
    ...members.map((member) => ({
      light: lightOf({ kind: 'single', controller: member }),
      name: member.device.name,
      details: member.device.code,
    })),
  ];
  return (
    <>
      <SettingsCard>
        <PowerTile light={light} name={light.name} />
      </SettingsCard>
      {each.length > 0 && (
        <SettingsCard>
          {each.map((one) => (
            <PowerTile key={one.details} {...one} />
          ))}
        </SettingsCard>
      )}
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

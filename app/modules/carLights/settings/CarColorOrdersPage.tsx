import { observer } from 'mobx-react-lite';
import { ColorOrderIcon } from '../../../common/icon/icons';
import { PageFrame } from '../../../common/page/PageFrame';
import { SettingsCard } from '../../../common/page/SettingsCard';
import { SettingsTile } from '../../../common/page/SettingsTile';
import {
  type CarLightZone,
  isSingleLamp,
  lastZone,
  zonesOf,
  zonesTogether,
} from '../../../device/families/carZones';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import { colorOrder } from '../../../light/pages';
import { orderText } from '../../../light/settings/colorOrder/colorOrderRow';
import { NavigatorService } from '../../../shell/Navigator';
import type { PropertiesOf } from '../../../shell/pages/page';
import { services } from '../../../shell/services';
import { lampOf } from '../home/lampOf';
import { showAgain } from '../home/showAgain';
import type { carColorOrders } from '../pages';
import { zoneText } from '../zoneTexts';

/** Each lamp may be wired in another way. */
export const CarColorOrdersPage = observer(({ light }: PropertiesOf<typeof carColorOrders>) => {
  const set = light.controller?.device.config.compoundDevice;
  const lamps = set ? zonesOf(set).filter(isSingleLamp) : [];
  return (
    <PageFrame title={messages.colorChannelOrder} explanation={messages.selectLampToCorrectColor}>
      <SettingsCard>
        {lamps.map((lamp) => (
          <SettingsTile
            key={lamp}
            icon={ColorOrderIcon}
            title={zoneText(lamp)}
            trailing={orderText(lampOf(light, lamp))}
            onPress={() => void correct(light, lamp)}
          />
        ))}
      </SettingsCard>
    </PageFrame>
  );
});

/**
 * Tests the order of a lamp's colors, which ends the effect of the lamp. Afterwards, the lamp shows that effect
 * again, or what all showed together. Whichever lamp was told last before is told last again: on that lamp, the car's
 * page opens.
 */
async function correct(car: Light, zone: CarLightZone): Promise<void> {
  const lamp = lampOf(car, zone);
  const config = car.controller?.device.config;
  const last = config && lastZone(config);
  const together = config ? zonesTogether(config) : [];
  const before = { ...lamp.state, lfx: { ...lamp.state.lfx } };
  await services.get(NavigatorService).open(colorOrder, { light: lamp });
  await showAgain(lamp, before);
  const others = together.length > 0 ? together : last && last !== zone ? [last] : [];
  for (const each of others) await showAgain(lampOf(car, each));
}

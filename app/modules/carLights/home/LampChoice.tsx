/*
 * Draws a row of chips for the zones of a car and, next to it, a power switch for the zone that is
 * shown. Zones and the shown one come from the shared CarLamps; a tap calls choose or switchShown
 * on it, and the observer draws again when what it has read changes. Nothing is kept here, so the
 * chips and the switch follow the model, not the tap.
 */
import { observer } from 'mobx-react-lite';
import { OptionSelector } from '../../../common/choice/OptionSelector';
import { Switch } from '../../../common/choice/Switch';
import {
  CarIcon,
  CarLightsIcon,
  ColorIcon,
  CompartmentIcon,
  DoorIcon,
  FootwellIcon,
  type IconComponent,
  LightIcon,
  SpeedIcon,
  WheelIcon,
} from '../../../common/icon/icons';
import type { CarLightZone } from '../../../device/families/carZones';
import { messages } from '../../../l10n/messages';
import { shortZoneText, zoneText } from '../zoneTexts';
import type { CarLamps } from './CarLamps';
import styles from './LampChoice.module.css';
import { lampOf } from './lampOf';

const icons: Readonly<Record<CarLightZone, IconComponent>> = {
  console: SpeedIcon,
  footsocket: FootwellIcon,
  door: DoorIcon,
  storage: CompartmentIcon,
  chassis: CarIcon,
  wheel: WheelIcon,
  all: CarLightsIcon,
  colorful: ColorIcon,
  sevenColored: LightIcon,
};

/** Leads from lamp to lamp, and switches the one that is shown. The whole car has its own power. */
export const LampChoice = observer(({ lamps }: { lamps: CarLamps }) => {
  const { zones, shown, car } = lamps;
  // Without a shown zone, the message about missing lamps waits until the car's state is known.
  // Until then nothing is drawn, so a car that hasn't answered yet isn't said to be without lamps.
  if (!shown) {
    return car.isStateKnown ? (
      <div role="status" className={styles.empty}>
        <h2>{messages.carHasNoLamps}</h2>
        <p>{messages.carHasNoLampsHint}</p>
      </div>
    ) : null;
  }
  // Must come after the check above, since lampOf needs a zone. The switch reads its position from
  // this lamp.
  const lamp = lampOf(car, shown);
  return (
    <div className={styles.row}>
      <div className={styles.lamps}>
        <OptionSelector
          label={messages.areas}
          layout="chips"
          value={shown}
          options={zones.map((zone) => ({ value: zone, label: zoneText(zone), icon: icons[zone] }))}
          renderOption={({ value, icon: Icon }) => (
            <>
              {Icon && <Icon aria-hidden="true" />}
              {shortZoneText(value)}
            </>
          )}
          onChange={(zone) => void lamps.choose(zone)}
        />
      </div>
      {shown !== 'all' && (
        <Switch
          label={messages.powerOf(zoneText(shown))}
          isSelected={lamp.isOn === true}
          onChange={(isOn) => void lamps.switchShown(isOn)}
        />
      )}
    </div>
  );
});

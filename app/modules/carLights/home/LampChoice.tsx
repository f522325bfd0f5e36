import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { OptionSelector } from '../../../common/choice/OptionSelector';
import { Switch } from '../../../common/choice/Switch';
import { messages } from '../../../l10n/messages';
import { shortZoneText, zoneText } from '../zoneTexts';
import type { CarLamps } from './CarLamps';
import styles from './LampChoice.module.css';
import { lampOf } from './lampOf';

/** Leads from lamp to lamp, and switches the one that is shown. The whole car has its own power. */
export const LampChoice = observer(({ lamps }: { lamps: CarLamps }) => {
  const { zones, shown, car } = lamps;
  const chips = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (shown)
      chips.current?.querySelector('[data-selected]')?.scrollIntoView({ inline: 'center' });
  }, [shown]);
  if (!shown) {
    return car.isStateKnown ? (
      <div role="status" className={styles.empty}>
        <h2>{messages.carHasNoLamps}</h2>
        <p>{messages.carHasNoLampsHint}</p>
      </div>
    ) : null;
  }
  const lamp = lampOf(car, shown);
  return (
    <div className={styles.row}>
      <div ref={chips} className={styles.lamps}>
        <OptionSelector
          label={messages.areas}
          layout="chips"
          value={shown}
          options={zones.map((zone) => ({ value: zone, label: shortZoneText(zone) }))}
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

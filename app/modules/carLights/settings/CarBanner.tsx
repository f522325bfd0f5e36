import { observer } from 'mobx-react-lite';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import { SettingsBanner } from '../../../light/settings/SettingsBanner';
import { SignalPicture } from '../picture/SignalPicture';
import styles from './CarBanner.module.css';
import { countOfCar } from './rows';

/** With how many controllers it has: the car itself is renamed by its own row. */
export const CarBanner = observer(({ light }: { light: Light }) => (
  <SettingsBanner
    name={light.name}
    picture={
      <div className={styles.car}>
        <SignalPicture />
      </div>
    }
  >
    <span className={styles.count}>{messages.countDevices(countOfCar(light))}</span>
  </SettingsBanner>
));

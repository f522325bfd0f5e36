import { observer } from 'mobx-react-lite';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import { SignalPicture } from '../picture/SignalPicture';
import styles from './CarBanner.module.css';
import { countOfCar } from './rows';

/** Which car the settings below are for. */
export const CarBanner = observer(({ light }: { light: Light }) => (
  <div className={styles.banner} data-scheme="dark">
    <div className={styles.texts}>
      <h2>{light.name}</h2>
      <span className={styles.count}>{messages.countDevices(countOfCar(light))}</span>
    </div>
    <div className={styles.car}>
      <SignalPicture />
    </div>
  </div>
));

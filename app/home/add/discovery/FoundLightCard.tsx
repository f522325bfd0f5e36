import { observer } from 'mobx-react-lite';
import { IconButton } from '../../../common/button/IconButton';
import { PressableArea } from '../../../common/button/PressableArea';
import { AddIcon, CheckIcon } from '../../../common/icon/icons';
import { ProductPicture } from '../../../common/picture/ProductPicture';
import { familyOf } from '../../../device/families/familyOf';
import { controllersOf, type DeviceTarget } from '../../../device/session/DeviceTarget';
import { messages } from '../../../l10n/messages';
import { shownTarget } from '../../../light/connect/shownTarget';
import { lightOf } from '../../../light/lightOf';
import styles from './FoundLightCard.module.css';

export interface FoundLightCardProps {
  target: DeviceTarget;
  isAdded: boolean;
  onOpen: () => void;
  /** Adds it without leaving the list; absent where one light is to be chosen. */
  onAdd?: (() => void) | undefined;
}

/** A tap adds the light and opens its page; the button beside it only adds it. */
export const FoundLightCard = observer(
  ({ target, isAdded, onOpen, onAdd }: FoundLightCardProps) => {
    const { id, name, model } = shownTarget(target);
    const present = controllersOf(target).filter(({ device }) => device.isOnline);
    const isThere = present.length > 0;
    return (
      <div className={styles.card}>
        <PressableArea className={styles.area} pressedScale={1} onPress={onOpen}>
          <span className={styles.picture}>
            <ProductPicture
              drawing={familyOf(model).picture}
              isOn={isThere && (lightOf(target).isOn ?? 'unknown')}
            />
          </span>
          <span className={styles.texts}>
            <span className={styles.name}>{name}</span>
            <span className={styles.details}>
              {model.name} · {isThere ? id.slice(-6).toUpperCase() : messages.offline}
            </span>
          </span>
        </PressableArea>
        {isAdded && (
          <span role="img" aria-label={messages.lightAdded(name)} className={styles.added}>
            <CheckIcon />
          </span>
        )}
        {!isAdded && onAdd && (
          <IconButton label={messages.addLight(name)} className={styles.add} onPress={onAdd}>
            <AddIcon />
          </IconButton>
        )}
      </div>
    );
  },
);

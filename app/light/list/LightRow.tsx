import type { ReactNode } from 'react';
import { PressableArea } from '../../common/button/PressableArea';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { messages } from '../../l10n/messages';
import { ModelPicture } from '../picture/ModelPicture';
import styles from './LightRow.module.css';

export interface LightRowProps {
  /** A device's code or a group's uuid. */
  id: string;
  name: string;
  model: DeviceModel;
  /** Undefined while nobody knows. */
  isLightOn: boolean | undefined;
  isMissing: boolean;
  /** How many lights a group has, where groups stand among lights: no picture tells them apart. */
  count?: number;
  /** Chosen or not, where lights are chosen. */
  isChosen?: boolean;
  isDisabled?: boolean;
  onPress: () => void;
  /** A button or a mark at the end of the row. */
  children?: ReactNode;
}

/** One light among others, to be added, chosen or taken out. */
export function LightRow({
  id,
  name,
  model,
  isLightOn,
  isMissing,
  count,
  isChosen,
  isDisabled = false,
  onPress,
  children,
}: LightRowProps) {
  return (
    <div className={styles.row} data-disabled={isDisabled || undefined}>
      <PressableArea
        className={styles.area}
        pressedScale={1}
        isDisabled={isDisabled}
        {...(isChosen !== undefined && { 'aria-pressed': isChosen })}
        onPress={onPress}
      >
        <span className={styles.picture}>
          <ModelPicture model={model} isOn={!isMissing && (isLightOn ?? 'unknown')} />
        </span>
        <span className={styles.texts}>
          <span className={styles.name}>{name}</span>
          <span className={styles.details}>
            <span>{model.name}</span>
            <span className={styles.apart}>
              {count === undefined
                ? messages.labelWithValue('ID', id.slice(-6).toUpperCase())
                : messages.countDevices(count)}
            </span>
            {isMissing && <span className={styles.apart}>{messages.offline}</span>}
          </span>
        </span>
      </PressableArea>
      {children}
    </div>
  );
}

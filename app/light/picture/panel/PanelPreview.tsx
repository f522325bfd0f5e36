import { observer } from 'mobx-react-lite';
import type { CSSProperties } from 'react';
import type { LedSize } from '../../../base/leds';
import { LivePicture } from '../../../common/canvas/LivePicture';
import { StarIcon } from '../../../common/icon/icons';
import type { DeviceModel } from '../../../device/catalogue/DeviceModel';
import type { LightState } from '../../Light';
import { playedEffect } from '../playedEffect';
import { studio } from '../studio';
import { isMoving, useStripLook } from '../useStripLook';
import { DRAWN_ELSEWHERE, type Drawn } from './drawnElsewhere';
import styles from './PanelPreview.module.css';

export interface PanelPreviewProps {
  lights: LightState;
  model: DeviceModel;
  isOn?: boolean | undefined;
  shape: 'tile' | 'page';
  /** How many lights it has, if somebody knows. */
  panel?: LedSize | undefined;
  /** What people have drawn for the panel and it plays now. */
  drawn?: Drawn | undefined;
  label?: string | undefined;
  className?: string | undefined;
}

/** The size of a panel while nobody has said how large it is, and in pictures where it is only to be recognized. */
const usualSizes = { tile: { width: 18, height: 5 }, page: { width: 32, height: 16 } };

/** A matrix as it looks now, light by light. */
export const PanelPreview = observer((props: PanelPreviewProps) => {
  const { lights, model, isOn, shape, panel, drawn, label, className = '' } = props;
  const look = useStripLook(lights, model, undefined, isOn);
  const { width, height } = panel ?? usualSizes[shape];
  const isKept = !drawn && playedEffect(lights, model).modeType === 'recScene';
  if (look && (isKept || drawn === DRAWN_ELSEWHERE)) {
    return (
      <div className={`${styles[shape]} ${className}`}>
        <span
          className={styles.unknown}
          style={{ '--ratio': width / height } as CSSProperties}
          {...(label !== undefined && { role: 'img', 'aria-label': label })}
        >
          <StarIcon aria-hidden="true" />
          {shape === 'page' && DRAWN_ELSEWHERE}
        </span>
      </div>
    );
  }
  return (
    <div className={`${styles[shape]} ${className}`}>
      {look && typeof drawn === 'object' ? (
        <LivePicture
          studio={studio}
          drawing="documentOnMatrix"
          settings={{ document: drawn, width, height }}
          isMoving
          label={label}
        />
      ) : (
        <LivePicture
          studio={studio}
          drawing="matrix"
          settings={{ document: look, width, height }}
          isMoving={isMoving(look)}
          label={label}
        />
      )}
    </div>
  );
});

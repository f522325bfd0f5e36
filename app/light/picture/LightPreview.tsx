import { observer } from 'mobx-react-lite';
import { LivePicture } from '../../common/canvas/LivePicture';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { LfxModeKey } from '../../device/records/LightsConfigData';
import type { LightState } from '../Light';
import styles from './LightPreview.module.css';
import { shiningSides } from './lightOfSide';
import { lightWith } from './lightWith';
import { RIM_HEIGHT } from './strip/paintEdge';
import { studio } from './studio';
import { isMoving, useStripLook } from './useStripLook';

export interface LightPreviewProps {
  lights: LightState;
  model: DeviceModel;
  /** Shown in place of what the light plays now, as bright as can be. */
  effect?: LfxModeKey | undefined;
  /** Whether it is lit, if somebody has heard that since its settings were read. */
  isOn?: boolean;
  /** A band for little space, a ring of single lights, or a strip behind the edge of a panel. */
  shape?: 'band' | 'ring' | 'edge';
  label?: string;
  className?: string | undefined;
}

/**
 * A port's light as it looks now, drawn from the same settings that the controller has. Colors and
 * white that shine together stand side by side.
 */
export const LightPreview = observer(function LightPreview(props: LightPreviewProps) {
  const { lights, model, effect, className = '', ...rest } = props;
  const sides = effect ? [lightWith(lights, effect)] : shiningSides(lights, model);
  if (sides.length < 2) {
    return <Side {...rest} model={model} lights={sides[0] ?? lights} className={className} />;
  }
  return (
    <div className={`${styles.sides} ${className}`}>
      {sides.map((side) => (
        <Side key={side.lfx.modeType} {...rest} model={model} lights={side} />
      ))}
    </div>
  );
});

const Side = observer(function Side({
  lights,
  model,
  isOn,
  shape = 'band',
  label,
  className = '',
}: Omit<LightPreviewProps, 'effect'>) {
  const look = useStripLook(lights, model, undefined, isOn);
  const picture = { studio, settings: look, isMoving: isMoving(look) };
  if (shape !== 'edge') {
    return <LivePicture {...picture} drawing={shape} label={label} className={className} />;
  }
  return (
    <div
      className={`${styles.edge} ${className}`}
      {...(label !== undefined && { role: 'img', 'aria-label': label })}
    >
      <LivePicture {...picture} drawing="wall" />
      <div className={styles.rim} style={{ height: RIM_HEIGHT }}>
        <LivePicture {...picture} drawing="rim" />
      </div>
    </div>
  );
});

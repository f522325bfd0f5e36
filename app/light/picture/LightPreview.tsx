import { observer } from 'mobx-react-lite';
import type { LedSize } from '../../base/leds';
import { LivePicture } from '../../common/canvas/LivePicture';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import { familyOf } from '../../device/families/familyOf';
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
  /**
   * A tile that tells effects apart, the glow at the rim of a card, a ring of single lights, or the
   * large picture of a page, where a strip lies behind the upper edge of what stands below.
   */
  shape?: 'tile' | 'glow' | 'ring' | 'page';
  /** How many lights a panel has, if somebody knows. */
  panel?: LedSize | undefined;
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

/** As long as nobody has said how large it is, and where it is only to be recognized. */
const usualPanels = { tile: { width: 18, height: 5 }, page: { width: 32, height: 16 } };

const Side = observer(function Side({
  lights,
  model,
  isOn,
  shape = 'tile',
  panel,
  label,
  className = '',
}: Omit<LightPreviewProps, 'effect'>) {
  const look = useStripLook(lights, model, undefined, isOn);
  const picture = { studio, settings: look, isMoving: isMoving(look) };
  if (shape === 'ring' || shape === 'glow') {
    const drawing = shape === 'ring' ? 'ring' : 'band';
    return <LivePicture {...picture} drawing={drawing} label={label} className={className} />;
  }
  if (familyOf(model).picture === 'matrix') {
    const { width, height } = panel ?? usualPanels[shape];
    const leds = { ...picture, settings: { document: look, width, height }, label };
    if (shape === 'tile') return <LivePicture {...leds} drawing="matrix" className={className} />;
    return (
      <div className={`${styles.panel} ${className}`}>
        <LivePicture {...leds} drawing="matrix" />
      </div>
    );
  }
  if (shape === 'tile') {
    return <LivePicture {...picture} drawing="band" label={label} className={className} />;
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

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
import type { Drawn } from './panel/drawnElsewhere';
import { PanelPreview } from './panel/PanelPreview';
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
  /** For panels: it plays this, which people have drawn. */
  drawn?: Drawn | undefined;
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

type SideProps = Omit<LightPreviewProps, 'effect'>;

function Side({ shape = 'tile', panel, drawn, ...rest }: SideProps) {
  const isPanel = familyOf(rest.model).picture === 'matrix';
  return isPanel && (shape === 'tile' || shape === 'page') ? (
    <PanelPreview {...rest} shape={shape} panel={panel} drawn={drawn} />
  ) : (
    <StripPreview {...rest} shape={shape} />
  );
}

const StripPreview = observer(function StripPreview(props: SideProps) {
  const { lights, model, isOn, shape, label, className = '' } = props;
  const look = useStripLook(lights, model, undefined, isOn);
  const picture = { studio, settings: look, isMoving: isMoving(look) };
  if (shape !== 'page') {
    const drawing = shape === 'ring' ? 'ring' : 'band';
    return <LivePicture {...picture} drawing={drawing} label={label} className={className} />;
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

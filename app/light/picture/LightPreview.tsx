import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CanvasView, type Paint } from '../../common/canvas/CanvasView';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { LightState } from '../Light';
import { lightAppearance } from './lightAppearance';
import { LiveStrip } from './strip/LiveStrip';
import { stripPaintings } from './strip/stripPaintings';

export interface LightPreviewProps {
  lights: LightState;
  model: DeviceModel;
  shape?: keyof typeof stripPaintings;
  label?: string;
  className?: string | undefined;
}

/** A port's light as it looks now, drawn from the same settings that the controller has. */
export const LightPreview = observer(function LightPreview({
  lights,
  model,
  shape = 'band',
  label,
  className,
}: LightPreviewProps) {
  const [strip] = useState(() => new LiveStrip());
  const isLit = lights.isLightOn;
  // Read here too, so that a light that stands still is drawn again when it is set differently.
  const isMoving = lightAppearance(lights, model).pace > 0;
  const paint: Paint = (context, size, time) => {
    if (!isLit) return;
    strip.update(lights, model, time);
    stripPaintings[shape](context, size, strip);
  };
  return (
    <CanvasView
      paint={paint}
      isAnimated={isLit && isMoving}
      className={className}
      {...(label === undefined ? {} : { label })}
    />
  );
});

/*
 * Shows a light as a moving picture on a canvas. While the light is on, each paint hands the
 * current settings and time to one `StripPicture`; while it is off, nothing is drawn or animated.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CanvasView, type Paint } from '../common/canvas/CanvasView';
import type { LightsConfigData } from '../device/records/LightsConfigData';
import { StripPicture } from './strip/StripPicture';

export interface LightPreviewProps {
  lights: LightsConfigData;
  label?: string;
  className?: string | undefined;
}

/** A port's light as it looks now, drawn from the same settings that the controller has. */
export const LightPreview = observer(function LightPreview({
  lights,
  label,
  className,
}: LightPreviewProps) {
  // Kept across renders, since it carries the position of the effect from one paint to the next.
  const [picture] = useState(() => new StripPicture());
  const isLit = lights.isLightOn;
  const paint: Paint = (context, size, time) => {
    if (isLit) picture.draw(context, size, lights, time);
  };
  return (
    <CanvasView
      paint={paint}
      isAnimated={isLit}
      className={className}
      {...(label === undefined ? {} : { label })}
    />
  );
});

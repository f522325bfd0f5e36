import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { CanvasView, type Paint } from '../../../common/canvas/CanvasView';
import type { Light } from '../../../light/Light';
import { lightAppearance } from '../../../light/picture/lightAppearance';
import { LiveStrip } from '../../../light/picture/strip/LiveStrip';
import { usualPicture } from './builtInPictures';
import { lightOfSide } from './lightOfSide';
import { focusOf, type LitSides, paintLights } from './paintLights';
import type { SceneLayer, ScenePicture } from './ScenePicture';
import styles from './SceneView.module.css';

export interface SceneViewProps {
  light: Light;
  picture: ScenePicture;
  className?: string | undefined;
}

/** A place in the light that the strip gives it at this moment. */
export const SceneView = observer((props: SceneViewProps) => {
  const { light, className = '' } = props;
  const { model, state } = light;
  const [broken, setBroken] = useState<ScenePicture>();
  const picture = props.picture === broken ? usualPicture : props.picture;
  const { color, cw } = state.lightsDriverType;
  const hasSides = color !== 'none' && cw !== 'none';
  const layer = hasSides ? picture.dual : picture.single;
  // Where nothing shows the white alone, it is seen where the colors are.
  const isApart = hasSides && layer.areas.some(({ isWhite }) => isWhite);
  const [strips] = useState(() => ({ color: new LiveStrip(), white: new LiveStrip() }));
  const [shown, setShown] = useState<string>();
  const isMoving = lightAppearance(state, model).pace > 0;

  function litSides(time: number): LitSides {
    const pixelCount = layer.areas[0]?.pixelCount;
    if (!isApart) {
      strips.color.update(state, model, time, pixelCount);
      return { color: strips.color, white: strips.color };
    }
    const lit: { -readonly [Side in keyof LitSides]: LitSides[Side] } = {};
    for (const side of ['color', 'white'] as const) {
      const lights = lightOfSide(state, model, side);
      if (!lights) continue;
      strips[side].update(lights, model, time, pixelCount);
      lit[side] = strips[side];
    }
    return lit;
  }

  const paint: Paint = (context, size, time) => {
    paintLights(context, size, layer, state.isLightOn ? litSides(time) : {});
  };
  return (
    <div className={`${styles.scene} ${className}`} data-shown={shown === layer.image || undefined}>
      <CanvasView paint={paint} isAnimated={state.isLightOn && isMoving} />
      <SceneImage
        layer={layer}
        onLoad={() => setShown(layer.image)}
        onError={() => setBroken(picture)}
      />
    </div>
  );
});

interface SceneImageProps {
  layer: SceneLayer;
  onLoad: () => void;
  onError: () => void;
}

const SceneImage = ({ layer, onLoad, onError }: SceneImageProps) => (
  <img
    src={layer.image}
    alt=""
    draggable={false}
    className={styles.image}
    style={{ objectPosition: `50% ${focusOf(layer) * 100}%` }}
    onLoad={onLoad}
    onError={onError}
  />
);

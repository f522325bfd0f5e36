/*
 * Draws a strip's light on a canvas and lays the image of a place over it, so that the light is
 * seen where the image is translucent. The light's drivers decide between the picture's single and
 * dual layer, and the areas of that layer decide whether white is drawn apart from the colors.
 * Both looks then go to the drawing together with the layer. The image reports back: once loaded
 * it marks the scene as shown, and if it fails the usual picture takes its place.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { LivePicture } from '../../../common/canvas/LivePicture';
import type { Light } from '../../../light/Light';
import { lightOfSide } from '../../../light/picture/lightOfSide';
import { focusOf } from '../../../light/picture/strip/paintPlace';
import { studio } from '../../../light/picture/studio';
import { isMoving, useStripLook } from '../../../light/picture/useStripLook';
import { usualPicture } from './builtInPictures';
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
  // The failed picture is remembered by identity, so another one passed in later still gets its
  // own try.
  const picture = props.picture === broken ? usualPicture : props.picture;
  const drivers = state.lightsDriverType;
  const hasSides = drivers.color !== 'none' && drivers.cw !== 'none';
  const layer = hasSides ? picture.dual : picture.single;
  // Where nothing shows the white alone, it is seen where the colors are.
  const isApart = hasSides && layer.areas.some(({ isWhite }) => isWhite);
  // The address of the last loaded image, not a mere flag: when the layer changes, `data-shown`
  // goes away by itself until the new image has loaded too.
  const [shown, setShown] = useState<string>();
  // Both looks are made with the pixel count of the first area, even if others have a different
  // one.
  const pixelCount = layer.areas[0]?.pixelCount;
  const colors = isApart ? lightOfSide(state, model, 'color') : state;
  // Without a side of its own white stays undefined here, and the settings below repeat the color
  // look for it.
  const whites = isApart ? lightOfSide(state, model, 'white') : undefined;
  const color = useStripLook(colors, model, pixelCount);
  const white = useStripLook(whites, model, pixelCount);

  return (
    <div className={`${styles.scene} ${className}`} data-shown={shown === layer.image || undefined}>
      <LivePicture
        studio={studio}
        drawing="place"
        settings={{ place: layer, color, white: isApart ? white : color }}
        isMoving={isMoving(color) || isMoving(white)}
        className={styles.light}
      />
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
    // Else it may come a moment after the light that it covers.
    decoding="sync"
    className={styles.image}
    style={{ objectPosition: `50% ${focusOf(layer) * 100}%` }}
    onLoad={onLoad}
    onError={onError}
  />
);

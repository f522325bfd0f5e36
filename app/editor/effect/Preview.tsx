/*
 * Shows an effect as a moving picture in the size of its layout and lets a part of it be brought
 * closer. The measured size of the area goes into a BoardView that lives as long as the component;
 * gestures and the zoom buttons both act on that one view. Its scale and focus then go to the
 * picture as closeness, next to the effect and the lights of the layout.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { LivePicture } from '../../common/canvas/LivePicture';
import { useSize } from '../../common/fit/useSize';
import type { Light } from '../../light/Light';
import { studio } from '../../light/picture/studio';
import type { EffectDocument } from '../../panel/documents/EffectDocument';
import { lightsIn } from '../../panel/layouts/cells';
import type { LayoutDiagram } from '../../panel/layouts/LayoutDiagram';
import { BoardView } from '../BoardView';
import { followHand, type Hand } from '../drawing/board/followHand';
import { ZoomButtons } from '../drawing/board/ZoomButtons';
import { drawingFor } from '../playsAlone';
import { nameOfEffect } from './nameOfEffect';
import styles from './Preview.module.css';

const LARGEST_SCALE = 16;

const nothing = () => undefined;
/** There is nothing to draw on here. */
const hand: Hand = {
  isPanning: true,
  begin: nothing,
  drawTo: nothing,
  end: nothing,
  cancel: nothing,
  look: nothing,
};

interface PreviewProps {
  document: EffectDocument;
  light: Light;
  layout: LayoutDiagram;
}

/** The effect as its panel shows it. Of a large one, fingers or the wheel bring a part closer. */
export const Preview = observer(({ document, light, layout }: PreviewProps) => {
  // These are counted in lights, not in pixels of the screen. With the rim, a layout of 16 by 16
  // gives the view a board of 17 by 17.
  const { width, height } = layout;
  const area = useRef<HTMLDivElement>(null);
  const size = useSize(area);
  // The rim around the lights is half a light wide.
  const [view] = useState(
    () => new BoardView(() => ({ width: width + 1, height: height + 1 }), LARGEST_SCALE),
  );
  useEffect(() => view.setArea(size), [view, size]);
  // Effects run after the elements are in the page, so the ref is filled by then. What followHand
  // returns goes to React as the cleanup of this effect.
  useEffect(() => (area.current ? followHand(area.current, view, hand) : undefined), [view]);
  // For `data-close`, a false canShrink becomes undefined, so React leaves the attribute out. As
  // "false" it would still be there, and a style that asks for the attribute alone would match.
  const { scale, focus, canShrink } = view;
  return (
    <>
      <div ref={area} className={styles.area} data-close={canShrink || undefined}>
        <LivePicture
          studio={studio}
          drawing={drawingFor(light)}
          settings={{
            document,
            width,
            height,
            closeness: { scale, focus },
            lights: lightsIn(layout),
          }}
          isMoving
          label={nameOfEffect(document)}
        />
      </div>
      <div className={styles.zoom}>
        <ZoomButtons view={view} />
      </div>
    </>
  );
});

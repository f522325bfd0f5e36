/*
 * Lists the layers of the edited effect with a title that counts them and, while there is room, a
 * button that adds one. `LayerList` reads the layers from the editor and hands each tile its place
 * in the document. A tile sends a press to `LayerChoice` to select the layer, while its second
 * button changes the visibility through the editor directly. Both parts observe, so a change made
 * elsewhere, such as an undo, shows here as well.
 */
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import type { LedSize } from '../../../base/leds';
import { Button } from '../../../common/button/Button';
import { IconButton } from '../../../common/button/IconButton';
import { PressableArea } from '../../../common/button/PressableArea';
import { LivePicture } from '../../../common/canvas/LivePicture';
import { AddIcon, HideIcon, ShowIcon } from '../../../common/icon/icons';
import { effectText } from '../../../l10n/effectText';
import { messages } from '../../../l10n/messages';
import { studio } from '../../../light/picture/studio';
import { framesOfRound } from '../../../panel/animations/Kind';
import { type AnimationLayer, newDocument } from '../../../panel/documents/EffectDocument';
import { frameCountOf } from '../../../panel/engines/rendererOf';
import type { LayerChoice } from './LayerChoice';
import styles from './LayerList.module.css';

interface LayerListProps {
  /**
   * Gives both the selection and, through its `editor`, the document.
   */
  layers: LayerChoice;
  /** The first layer of the list: those below have a tool of their own. */
  from?: number;
  /** Of them all. */
  most: number;
  /**
   * Needed for counting frames, not for the size of the little pictures.
   */
  panel: LedSize;
}

/** What an effect is made of, the lowest first. */
export const LayerList = observer(({ layers, from = 0, most, panel }: LayerListProps) => {
  // With `from` 1, `most` 2 and two layers in the document, the title counts 1 of 1 and the button
  // is gone, as 2 is not below 2.
  const all = layers.editor.document.layers;
  return (
    <section className={styles.layers}>
      <h2 className={styles.title}>
        {messages.layersCount({ count: all.length - from, max: most - from })}
      </h2>
      {all.map(
        (layer, index) =>
          index >= from && (
            // biome-ignore lint/suspicious/noArrayIndexKey: a layer is its place; two can play the same
            <LayerTile key={index} {...{ layers, layer, index, panel }} />
          ),
      )}
      {all.length < most && (
        <Button kind="secondary" icon={AddIcon} onPress={() => layers.add()}>
          {messages.addLayer}
        </Button>
      )}
    </section>
  );
});

interface LayerTileProps {
  layers: LayerChoice;
  layer: AnimationLayer;
  /**
   * Place in the whole document, also when the list starts higher: `select` and `changeLayer`
   * count from the lowest layer.
   */
  index: number;
  panel: LedSize;
}

const SIZE = { width: 16, height: 12 };

/**
 * The button for visibility stands beside the pressable area, not in it, so hiding a layer doesn't
 * select it.
 */
const LayerTile = observer(({ layers, layer, index, panel }: LayerTileProps) => {
  const { animation, visible } = layer;
  // With nothing selected, `layers.index` is -1 and matches no tile.
  const isSelected = layers.index === index;
  // A layer that is hidden is still to be recognized.
  const document = newDocument('basic', animation);
  // Counted as if visible, so a hidden layer keeps its number. The count is made anew only when
  // the layer or the panel is another object.
  const frameCount = useMemo(
    () => frameCountOf({ layers: [{ ...layer, visible: true }] }, panel, {}, framesOfRound),
    [layer, panel],
  );
  return (
    <div className={styles.tile} data-layer data-selected={isSelected || undefined}>
      <PressableArea
        label={effectText(animation.name)}
        className={styles.main}
        pressedScale={1}
        aria-pressed={isSelected}
        onPress={() => layers.select(index)}
      >
        <span className={styles.picture} data-hidden={!visible || undefined}>
          <LivePicture
            studio={studio}
            drawing="document"
            settings={{ document, ...SIZE }}
            isMoving={visible}
          />
        </span>
        <span className={styles.texts}>
          <span className={styles.name}>{effectText(animation.name)}</span>
          <span className={styles.frames}>{messages.countFrames(frameCount)}</span>
        </span>
      </PressableArea>
      <IconButton
        label={visible ? messages.hideLayer : messages.showLayer}
        onPress={() => layers.editor.changeLayer(index, { visible: !visible })}
      >
        {visible ? <ShowIcon /> : <HideIcon />}
      </IconButton>
    </div>
  );
});

/*
 * Draws a tile for each effect, with the light's current state as the base of its picture, and
 * reports a press to its owner. The grid keeps no choice of its own: the mark moves when the owner
 * passes another chosen effect.
 */
import { observer } from 'mobx-react-lite';
import { type CSSProperties, useEffect, useRef } from 'react';
import { PressableArea } from '../../common/button/PressableArea';
import { scrollToMiddle } from '../../common/scroll/scrollToMiddle';
import { keyOf } from '../../device/families/effectsOf';
import type { Effect } from '../../device/families/FamilyDescription';
import { familyOf } from '../../device/families/familyOf';
import { effectText } from '../../l10n/effectText';
import type { Light } from '../Light';
import { LightPreview } from '../picture/LightPreview';
import { panelOf, ratioOf } from '../picture/panel/panelOf';
import styles from './EffectGrid.module.css';

export interface EffectGridProps {
  light: Light;
  /**
   * Mode and number together make the key of a tile, so no two effects in the list may share both.
   */
  effects: readonly Effect[];
  /**
   * Compared by identity: it has to be one of the objects in effects, as an equal copy would leave
   * every tile unmarked.
   */
  chosen: Effect | undefined;
  onChoose: (effect: Effect) => void;
}

/** Effects to choose from, each as the light would show it with its colors. */
export const EffectGrid = observer(({ light, effects, chosen, onChoose }: EffectGridProps) => {
  const shown = useRef<HTMLButtonElement>(null);
  // Runs once, after the first rendering. Later choices don't scroll, so the tiles stay where they
  // are while somebody tries one after the other.
  useEffect(() => scrollToMiddle(shown.current), []);
  const panel = panelOf(light);
  const isPanel = familyOf(light.model).picture === 'matrix';
  return (
    <div
      className={styles.grid}
      data-panel={isPanel || undefined}
      style={{ '--ratio': ratioOf(panel) } as CSSProperties}
    >
      {effects.map((effect) => (
        <PressableArea
          key={`${effect.mode} ${effect.number}`}
          {...(effect === chosen && { ref: shown })}
          aria-pressed={effect === chosen}
          className={styles.effect}
          onPress={() => onChoose(effect)}
        >
          <span className={styles.light}>
            <LightPreview
              lights={light.state}
              model={light.model}
              effect={keyOf(effect)}
              panel={panel}
            />
          </span>
          <span className={styles.name}>{effectText(effect.name)}</span>
        </PressableArea>
      ))}
    </div>
  );
});

/*
 * Draws a ring slider over a list of effects, with a live preview of the light in its middle and
 * the effect's name below. The caller owns the choice: `place` comes in, and the slider and the
 * two step buttons only report wishes through `onChange` and `onStep`, so nothing moves until a
 * new `place` is passed back. `shown` decides between a chosen effect and AUTO, both in the texts
 * and in the preview. With fewer than two effects the ring is disabled and the step buttons are
 * left out.
 */
import { observer } from 'mobx-react-lite';
import type { CSSProperties, ReactNode } from 'react';
import { RepeatingButton } from '../../common/button/RepeatingButton';
import { SquareFit } from '../../common/fit/SquareFit';
import { BackIcon, ForwardIcon } from '../../common/icon/icons';
import { ArcSlider } from '../../common/slider/ArcSlider';
import type { LfxModeKey } from '../../device/records/LightsConfigData';
import { messages } from '../../l10n/lightMessages';
import type { Light } from '../Light';
import { LightPreview } from '../picture/LightPreview';
import { playedEffect } from '../picture/playedEffect';
import styles from './EffectPicker.module.css';

export interface EffectPickerProps {
  /**
   * `place` finds an entry by its position in this list, while `number` is only displayed. An
   * entry with number 143 that stands first is place 1 and reads 143.
   */
  effects: readonly { name: string; number: number }[];
  /** From 1. */
  place: number;
  /**
   * Gets the place straight from the slider, so it is counted from 1 like `place`.
   */
  onChange: (place: number) => void;
  /**
   * Tells only the direction. Whether the step wraps round or stops at an end is up to the caller.
   */
  onStep: (by: 1 | -1) => void;
  /**
   * Asked for both directions while rendering. A false answer disables that button but keeps it on
   * the page.
   */
  canStep: (by: 1 | -1) => boolean;
  reportOnRelease: boolean;
  light: Light;
  /** The chosen one; none while the light goes through its effects by itself. */
  shown: LfxModeKey | undefined;
  /** Stands under the number. */
  children?: ReactNode;
}

/** In all languages. */
const AUTO = 'AUTO';

/** The name stands in the opening of the ring, and a little below. */
const NAME_HEIGHT = 22;

/** Many effects on one ring, around the strip that plays the chosen one. */
export const EffectPicker = observer(
  ({
    effects,
    place,
    onChange,
    onStep,
    canStep,
    reportOnRelease,
    light,
    shown,
    children,
  }: EffectPickerProps) => {
    // Without `shown`, or with a place outside the list, the name is empty and the number reads
    // AUTO. Otherwise place 3 reads `effects[2]`. The empty name is later drawn as a non-breaking
    // space, so that its line keeps its height.
    const { name, number } = (shown && effects[place - 1]) ?? { name: '', number: AUTO };
    // False for an empty list as well as for a single effect. The ring then runs from 0 to 1
    // instead of from 1 to 1, which would leave it no range to fill.
    const hasChoice = effects.length > 1;
    return (
      <div className={styles.picker}>
        <SquareFit smallest={138} largest={460}>
          {(size) => (
            <div className={styles.dial}>
              <ArcSlider
                label={messages.effect}
                // A single effect fills the ring.
                minimum={hasChoice ? 1 : 0}
                maximum={Math.max(effects.length, 1)}
                step={1}
                value={place}
                isDisabled={!hasChoice}
                reportOnRelease={reportOnRelease}
                formatValue={(at) =>
                  !shown && at === place
                    ? AUTO
                    : `${effects[at - 1]?.number}, ${effects[at - 1]?.name}`
                }
                onChange={onChange}
                size={size - NAME_HEIGHT}
              >
                <div className={styles.disc} data-scheme="dark">
                  <LightPreview
                    lights={light.state}
                    model={light.model}
                    effect={shown ?? playedEffect(light.state, light.model)}
                    shape="ring"
                    className={styles.ring}
                  />
                  <span className={styles.number}>{number}</span>
                  {children}
                </div>
              </ArcSlider>
              {/* From here, screen readers tell to which effect the buttons beside it have led. */}
              <p
                role="status"
                className={styles.name}
                style={{ '--letters': name.length } as CSSProperties}
              >
                {name || '\u00a0'}
              </p>
            </div>
          )}
        </SquareFit>
        {hasChoice && (
          <>
            <RepeatingButton
              label={messages.previousEffect}
              className={styles.previous}
              isDisabled={!canStep(-1)}
              onPress={() => onStep(-1)}
            >
              <BackIcon />
            </RepeatingButton>
            <RepeatingButton
              label={messages.nextEffect}
              className={styles.next}
              isDisabled={!canStep(1)}
              onPress={() => onStep(1)}
            >
              <ForwardIcon />
            </RepeatingButton>
          </>
        )}
      </div>
    );
  },
);

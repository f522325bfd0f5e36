import { cssColor } from '../../../base/color';
import { effectsOf, findEffect } from '../../../device/families/effectsOf';
import { effectText } from '../../../l10n/effectText';
import { messages } from '../../../l10n/messages';
import type { Light } from '../../../light/Light';
import styles from './effectSummary.module.css';

/** What a channel or a trigger is set to, in a word or a color. */
export function effectSummary({ model, state }: Light) {
  const { lfx, lightsDriverType } = state;
  if (lfx.modeType !== 'solidColor') {
    const effect = findEffect(effectsOf(model, lightsDriverType), lfx);
    return effect ? effectText(effect.name) : messages.effect;
  }
  return (
    <>
      {messages.solidColor}
      <span className={styles.color} style={{ background: cssColor(lfx.solidColor) }} />
    </>
  );
}

/*
 * Shows one radio per name in `layers.names`, each with a moving picture of that animation. The
 * pictures come from ready-made documents, not from the layer being edited. A choice goes to
 * `layers.play`, which changes the layer in the document, and the strip renders again because it
 * observes the chosen name.
 */
import { observer } from 'mobx-react-lite';
import { Radio, RadioGroup } from 'react-aria-components';
import { LivePicture } from '../../../common/canvas/LivePicture';
import { useStartAt } from '../../../common/scroll/useStartAt';
import { effectText } from '../../../l10n/effectText';
import { messages } from '../../../l10n/messages';
import { studio } from '../../../light/picture/studio';
import { effectsOfCategory } from '../../../panel/documents/EffectDocument';
import styles from './AnimationStrip.module.css';
import type { LayerChoice } from './LayerChoice';

/**
 * Gathered once when the module loads and searched by name for each picture.
 */
const documents = [...effectsOfCategory('basic'), ...effectsOfCategory('musical')];

/**
 * The pictures keep this size whatever the size of the panel.
 */
const SIZE = { width: 24, height: 12 };

/** The animations that a layer could play, each as it looks; a tap plays it at once. */
export const AnimationStrip = observer(({ layers }: { layers: LayerChoice }) => {
  // Undefined once the layer is gone; the group then gets null and has nothing selected.
  const chosen = layers.layer?.animation.name;
  const start = useStartAt<HTMLLabelElement>(chosen);
  return (
    <RadioGroup
      aria-label={messages.animation}
      className={styles.strip ?? ''}
      value={chosen ?? null}
      onChange={(value) => {
        // The group hands back a plain string. Looking it up gives a typed name without a cast and
        // drops whatever the layer can't play.
        const name = layers.names.find((each) => each === value);
        if (name) layers.play(name);
      }}
    >
      {layers.names.map((name) => (
        <Radio
          key={name}
          ref={name === chosen ? start : null}
          value={name}
          className={styles.effect ?? ''}
        >
          <span className={styles.picture}>
            <LivePicture
              studio={studio}
              drawing="document"
              settings={{ document: documents.find((each) => each.name === name), ...SIZE }}
              isMoving
            />
          </span>
          <span className={styles.name}>{effectText(name)}</span>
        </Radio>
      ))}
    </RadioGroup>
  );
});

/*
 * Draws the page on which the user picks how a light comes on, with a moving preview above the
 * controls. The model is the one place for the values: the controls write to it through set, and
 * the observer then renders the page again, preview included. Nothing goes to the light until the
 * button calls save, and the page closes itself only if that gives true.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Button } from '../../../common/button/Button';
import { LivePicture } from '../../../common/canvas/LivePicture';
import { OptionSelector } from '../../../common/choice/OptionSelector';
import { PageFrame } from '../../../common/page/PageFrame';
import { SliderRow } from '../../../common/slider/SliderRow';
import { messages, type TextKey } from '../../../l10n/messages';
import type { PropertiesOf } from '../../../shell/pages/page';
import { useModel } from '../../../shell/pages/useModel';
import { usePage } from '../../../shell/pages/usePage';
import { workUndisturbed } from '../../connect/undisturbed';
import type { powerOnEffect } from '../../pages';
import { studio } from '../../picture/studio';
import { PowerOnMode } from './comingOn';
import { FASTEST, PowerOnEffectModel } from './PowerOnEffectModel';
import styles from './PowerOnEffectPage.module.css';

/**
 * The names come in the order in which PowerOnMode declares them, which is also the order of the
 * chips. Each name doubles as the key of its label in messages, so a new mode needs a text of the
 * same name.
 */
const modes = Object.keys(PowerOnMode) as (keyof typeof PowerOnMode)[];
/**
 * Read at speed minus 1: speed 1 gives 'slow', speed 3 gives 'fast'. A change of FASTEST needs a
 * change here, too.
 */
const speeds: readonly TextKey[] = ['slow', 'medium', 'fast'];

export const PowerOnEffectPage = observer(({ light }: PropertiesOf<typeof powerOnEffect>) => {
  const page = usePage();
  // The empty list makes this run once per mount; a cleanup that it returns runs when the page
  // goes away.
  useEffect(workUndisturbed, []);
  const model = useModel(() => new PowerOnEffectModel(light));
  // Reading the fields during render is what makes the observer follow mode, speed and length.
  const { mode, speed, length, onlyFades, maxLength } = model;
  const save = async () => {
    // After a failed save the page stays open with the chosen values, so the user can press the
    // button again.
    if (await model.save()) page.close();
  };

  return (
    <PageFrame
      title={messages.powerOnEffect}
      footer={<Button onPress={() => void save()}>{messages.save}</Button>}
    >
      <div className={styles.stage}>
        <LivePicture
          studio={studio}
          drawing="comingOn"
          settings={{ mode, speed }}
          isMoving
          label={messages.preview}
          className={styles.ring}
        />
      </div>
      {!onlyFades && (
        <OptionSelector
          label={messages.powerOnEffect}
          layout="chips"
          value={mode}
          options={modes.map((name) => ({ value: PowerOnMode[name], label: messages[name] }))}
          onChange={(chosen) => model.set({ mode: chosen })}
        />
      )}
      <div className={styles.values}>
        <SliderRow
          label={messages.speed}
          value={speed}
          minimum={1}
          maximum={FASTEST}
          step={1}
          formatValue={(level) => messages[speeds[Math.round(level) - 1] ?? 'fast']}
          onChange={(chosen) => model.set({ speed: chosen })}
        />
        {!onlyFades && (
          <SliderRow
            label={messages.pixels}
            value={length}
            minimum={1}
            maximum={maxLength}
            step={1}
            stepButtons={{ less: messages.fewerPixels, more: messages.morePixels }}
            onChange={(chosen) => model.set({ length: chosen })}
          />
        )}
      </div>
    </PageFrame>
  );
});

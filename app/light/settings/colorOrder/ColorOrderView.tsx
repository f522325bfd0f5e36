/*
 * Takes the user through the wiring test one question at a time. ColorOrderModel holds the answers
 * and derives steps and order from them, while testChannels follows the same model and lights the
 * channel in question. A choice only marks an answer in the model; the footer button moves on to
 * the next step or, at the last one, sends the order to each output of the light. onDone is called
 * after the last output has been saved.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Button } from '../../../common/button/Button';
import { ButtonRow } from '../../../common/button/ButtonRow';
import { PageFrame, type PageFrameProps } from '../../../common/page/PageFrame';
import type { LightPicture } from '../../../device/families/FamilyDescription';
import { familyOf } from '../../../device/families/familyOf';
import { messages, type TextKey } from '../../../l10n/messages';
import { useModel } from '../../../shell/pages/useModel';
import { usePage } from '../../../shell/pages/usePage';
import { whileShown } from '../../../shell/pages/whileShown';
import type { Light } from '../../Light';
import { saveTo } from '../saveTo';
import { ColorChoice } from './ColorChoice';
import { ColorOrderModel } from './ColorOrderModel';
import styles from './ColorOrderView.module.css';
import { orderOf, outputsOf } from './orderOf';
import { testChannels } from './testChannels';
import { answerLooks, type LightWiring, wiringOf } from './wiringOf';

export interface ColorOrderViewProps extends Pick<PageFrameProps, 'title' | 'actions' | 'header'> {
  light: Light;
  onDone: () => void;
  /** Where "previous" leads from the first question. */
  onBack?: () => void;
}

function questionFor(
  { model }: Light,
  shows: LightWiring['shows'],
  place: { step: number; total: number },
): string {
  if (shows === 'places') return messages.selectWhichLightIsOn(place);
  if (shows === 'whites') return messages.selectCurrentStateOfLight(place);
  const { picture } = familyOf(model);
  // The two texts above take the numbers as arguments, while here they are put in front: an rgb
  // light starts with "1/2", since its third color follows from the other two. Pictures without an
  // entry in colorQuestions get the general question.
  return `${place.step}/${place.total}  ${messages[colorQuestions[picture] ?? 'selectCurrentLightColor']}`;
}

const colorQuestions: Partial<Record<LightPicture, TextKey>> = {
  strip: 'selectCurrentLedStripColor',
  matrix: 'selectCurrentLedScreenColor',
  node: 'selectCurrentLedScreenColor',
};

/** Finds out how a light is wired by what its user sees, and tells the light. */
export const ColorOrderView = observer(
  ({ light, onDone, onBack, ...frame }: ColorOrderViewProps) => {
    const page = usePage();
    // One reading of the wiring feeds both, so that the question and the looks of the answers fit
    // the options that the model offers.
    const { model, shows } = useModel(() => {
      const wiring = wiringOf(light);
      return { model: new ColorOrderModel(wiring), shows: wiring.shows };
    });
    // Phones close hidden apps without a word: the light would be left in the middle of the test.
    useEffect(() => whileShown(page, () => testChannels(light, model)), [page, light, model]);
    // The total can grow on the way: if the first answer is "none", that step told nothing about
    // the order, so five colors take five steps instead of four.
    const { step, stepCount: total, isLast, chosen } = model;

    async function goOn(): Promise<void> {
      const { order } = model;
      if (!isLast) model.next();
      else if (order) {
        // The test lights all of them, and who sets up a new light hasn't told them apart yet.
        for (const output of outputsOf(light)) {
          const isSaved = await saveTo(
            output,
            (device) => device.setLedColorChannelOrder(order),
            () => orderOf(output) === order,
          );
          // The model is left as it is, so the last answer stays chosen and another press tries
          // again. Outputs that were saved before the failure are then sent the same order once
          // more.
          if (!isSaved) return;
        }
        onDone();
      }
    }

    const question = questionFor(light, shows, { step, total });

    // From the second step on, "previous" goes back within the test. On the first it leaves
    // through onBack, and without onBack it isn't there.
    return (
      <PageFrame
        {...frame}
        explanation={
          shows === 'places' ? messages.correctTheChannelOfTheLight : messages.colorOrderHint
        }
        footer={
          <ButtonRow>
            {(step > 1 || onBack) && (
              <Button kind="secondary" onPress={() => (step > 1 ? model.back() : onBack?.())}>
                {messages.previous}
              </Button>
            )}
            <Button isDisabled={!chosen} onPress={() => void goOn()}>
              {isLast ? messages.done : messages.next}
            </Button>
          </ButtonRow>
        }
      >
        <section className={styles.card} aria-live="polite">
          <h2 className={styles.question}>{question}</h2>
          <ColorChoice
            label={question}
            options={model.options}
            looks={answerLooks[shows]}
            value={chosen}
            onChange={(answer) => model.choose(answer)}
          />
        </section>
      </PageFrame>
    );
  },
);

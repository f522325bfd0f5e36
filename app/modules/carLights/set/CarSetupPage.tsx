/*
 * Takes a controller through getting its place in a car: it asks whether the controller may join,
 * has its lamp flash, joins it, and then goes on with another one or leaves. A JoiningModel holds
 * controller, step and place, and the texts, the footer and the plan of the car are derived from
 * it at each render. A tap on the plan chooses a place and the footer button joins. A further
 * controller goes into the same model. The ways out and the way to another controller pass through
 * letGoOfController(), which treats the leader differently from the rest.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Button } from '../../../common/button/Button';
import { ButtonRow } from '../../../common/button/ButtonRow';
import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import { CheckIcon } from '../../../common/icon/icons';
import { showWarningToast } from '../../../common/notice/toasts';
import { PageFrame } from '../../../common/page/PageFrame';
import { Spinner } from '../../../common/waiting/Spinner';
import { messages } from '../../../l10n/messages';
import { workUndisturbed } from '../../../light/connect/undisturbed';
import { NavigatorService } from '../../../shell/Navigator';
import type { PropertiesOf } from '../../../shell/pages/page';
import { useModel } from '../../../shell/pages/useModel';
import { useLeaveHandler, usePage } from '../../../shell/pages/usePage';
import { services } from '../../../shell/services';
import type { carSetup } from '../pages';
import { CarPlan, type CarSpot } from '../picture/CarPlan';
import { placeText } from '../zoneTexts';
import { leaderOfCar } from './Car';
import styles from './CarSetupPage.module.css';
import { findController } from './findController';
import { JoiningModel } from './JoiningModel';
import { mayJoin } from './mayJoin';
import { openNewCar } from './openNewCar';
import { type CarPlace, isMicrophone } from './places';
import { letGo, stopFlashing, useFlashing } from './useFlashing';

/**
 * People stand beside their car with the phone in one hand: the lamp that is meant flashes, a tap says
 * where it is, and the rest happens by itself.
 */
export const CarSetupPage = observer(
  ({ car, controller, isOpenBelow = false }: PropertiesOf<typeof carSetup>) => {
    const page = usePage();
    useEffect(workUndisturbed, []);
    const joining = useModel(() => new JoiningModel(car, controller));
    const { step, place } = joining;
    const [recommended, recommend] = useState<CarPlace>();
    // Flashing is wanted in the same two steps in which spotsOf() offers free places. The
    // recommendation comes through the setter, so it is undefined at first and join() has to do
    // without it.
    useFlashing(joining.controller, step === 'choosing' || step === 'failed', recommend);

    // biome-ignore lint/correctness/useExhaustiveDependencies: only the controller that the page opens with
    useEffect(() => {
      // On the car's own pages, the user was asked when the controller was found.
      if (isOpenBelow) void begin();
      else void mayJoin(car, controller).then((may) => (may ? begin() : leave()));
      // The model is asked for its step when the page's lifetime ends. The step of the render
      // would still be the first one here, since this effect runs once. With the car's pages
      // below, the leader keeps its connection.
      page.lifetime.add(() => {
        if (!isOpenBelow && joining.step !== 'joined') void leaderOfCar(car)?.disconnect();
      });
    }, []);

    /** There is nothing to ask about a microphone: it has only one place, and no lamp to be seen by. */
    async function begin(): Promise<void> {
      // This goes past the question about the recommended place. The model has already chosen the
      // place if just one is free; if none is, place is undefined and its join() returns at once.
      if (isMicrophone(joining.controller.device.model.identifier)) await joining.join();
    }

    /** Below are the pages on which the first controller began: they would have it begin again. */
    function leave(): void {
      // Not waited for: the page goes at once, even if the controller takes long to answer.
      void letGoOfController();
      if (isOpenBelow) page.close();
      else services.get(NavigatorService).popToHome();
    }

    // The leader is merely told to stop flashing, other controllers are let go altogether. The
    // controller is read before anything is awaited, so addAnother() can put the next one into the
    // model without that one being let go instead.
    async function letGoOfController(): Promise<void> {
      const { controller: last } = joining;
      await (leaderOfCar(car) === last ? stopFlashing(last) : letGo(last));
    }

    async function join(): Promise<void> {
      // With 'console' recommended and 'doorLF' chosen, the first controller brings up the
      // question. After a failure the step is 'failed', so a retry doesn't ask again.
      if (joining.isFirst && recommended && recommended !== place && step === 'choosing') {
        const area = placeText(recommended);
        const isLeaving = await showConfirmDialog({
          title: messages.note,
          content: (
            <span className={styles.lines}>
              <span>{messages.recommendPrimaryControllerInArea(area)}</span>
              <span>{messages.recommendedAreaExit(area)}</span>
              <span>{messages.recommendedAreaIgnore}</span>
            </span>
          ),
          cancelText: messages.ignoreRecommendation,
          confirmText: messages.exit,
        });
        // The confirming button is the one that exits. Ignoring the recommendation goes on to join
        // at the chosen place.
        if (isLeaving) {
          leave();
          return;
        }
      }
      await joining.join();
    }

    async function addAnother(): Promise<void> {
      void letGoOfController();
      // The step stays 'joined' during the search, so the page still offers to finish if nothing
      // is found.
      const next = await findController(car);
      // Without another one, the last has joined all the same.
      if (!next) return;
      // The recommendation was meant for the last controller. The model must have the next one
      // before begin() runs, which looks there whether it is a microphone.
      recommend(undefined);
      joining.begin(next);
      await begin();
    }

    async function finish(): Promise<void> {
      // Waited for, unlike in leave(): the next page comes up after the controller has been let
      // go.
      await letGoOfController();
      if (isOpenBelow) page.close();
      else await openNewCar(car, joining.isFirst);
    }

    // The answer is false in each case, and the closing is left to finish() or leave(), which let
    // go of the controller as well.
    useLeaveHandler(async () => {
      if (step === 'joining') {
        // The callback reads the model, as the step of this render would stay 'joining' after the
        // work is over.
        showWarningToast(messages.deviceInOperationDoNotExit, () => joining.step === 'joining');
        return false;
      }
      if (step === 'joined') {
        void finish();
        return false;
      }
      const isSure = await showConfirmDialog({
        title: messages.subdeviceConfigIncompleteConfirmExit,
        confirmText: messages.exit,
        dismissible: true,
      });
      if (isSure) leave();
      return false;
    });

    // Undefined until a place is chosen. The texts for all four steps are built at each render
    // before one is picked, so those that need a name have to cope without it too.
    const name = place && placeText(place);
    const texts = {
      choosing:
        place === 'wirelessMic'
          ? { title: placeText(place), hint: undefined }
          : { title: messages.whereIsLamp, hint: name && messages.selectedPlace(name) },
      joining: {
        title: messages.joiningPlace(name ?? ''),
        hint: messages.pleaseStayOnThisScreen,
      },
      joined: { title: messages.placeIsReady(name ?? ''), hint: undefined },
      failed: {
        title: joining.silent
          ? messages.placeIsSilent(placeText(joining.silent))
          : messages.placeNotJoined(name ?? ''),
        hint: messages.placeNotJoinedHint,
      },
    }[step];

    return (
      <PageFrame
        title={car.name}
        footer={
          step === 'joined' ? (
            <ButtonRow>
              {!joining.isFull && (
                <Button kind="secondary" onPress={() => void addAnother()}>
                  {messages.addAnotherController}
                </Button>
              )}
              <Button onPress={() => void finish()}>{messages.done}</Button>
            </ButtonRow>
          ) : (
            <Button
              isDisabled={!place || step === 'joining'}
              isPending={step === 'joining'}
              onPress={() => void join()}
            >
              {step === 'failed' ? messages.retry : messages.confirm}
            </Button>
          )
        }
      >
        <div className={styles.page}>
          {step !== 'joined' && place !== 'wirelessMic' && (
            <p className={styles.explanation}>{messages.whereIsLampHint}</p>
          )}
          <div role="status" className={styles.texts}>
            <h2>{texts.title}</h2>
            {texts.hint !== undefined && <p>{texts.hint}</p>}
          </div>
          <CarPlan
            label={messages.selectArea}
            spots={spotsOf(joining)}
            selected={place}
            isFlashing={step !== 'joined'}
            onSelect={(chosen) => joining.choose(chosen)}
          />
        </div>
      </PageFrame>
    );
  },
);

/**
 * The chosen place is left out of the taken ones and goes through a set with the free ones, so it
 * appears once. With 'console' taken, 'doorLF' and 'doorRF' free and 'doorLF' chosen, the plan
 * gets a disabled console and two open doors, the left one with a check. While joining and
 * afterwards, the other free places are gone.
 */
function spotsOf({ free, taken, place, step }: JoiningModel): CarSpot[] {
  const isOpen = step === 'choosing' || step === 'failed';
  const others = taken.filter((each) => each !== place);
  const own = new Set([...(isOpen ? free : []), ...(place ? [place] : [])]);
  return [
    ...others.map((each) => ({
      place: each,
      mark: <CheckIcon />,
      label: messages.placeIsTaken(placeText(each)),
      isDisabled: true,
    })),
    ...[...own].map((each) => ({
      place: each,
      mark: each === place && (step === 'joining' ? <Spinner size={18} /> : <CheckIcon />),
    })),
  ];
}

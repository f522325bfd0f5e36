/*
 * Leads through port, size and wiring in one sheet and closes it with the finished panel, or with
 * nothing if it is cancelled. The answers are kept in the state of the sheet and not in the steps,
 * so going back loses none of them. A step can only be passed when it is done, and `goOn` is the
 * one way forward, for the button as for any other way to submit the form.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { LedSize } from '../../../base/leds';
import { Button } from '../../../common/button/Button';
import { ButtonRow } from '../../../common/button/ButtonRow';
import { OptionSelector } from '../../../common/choice/OptionSelector';
import { SheetTitle } from '../../../common/sheet/SheetTitle';
import { showRoundedBottomSheet } from '../../../common/sheet/showSheet';
import type { LedPanelWiring } from '../../../device/enumerations';
import { messages } from '../../../l10n/messages';
import { WiringPicker } from '../../../light/picture/WiringPicker';
import { WiringPlan } from '../../../light/picture/WiringPlan';
import { isPanelSize, type NewPanel } from '../../../panel/layouts/panels';
import { focusIn } from '../../../shell/pages/keepFocus';
import { nameOfPort } from '../ports';
import { PanelSizeFields } from './askSize';
import styles from './PanelSheet.module.css';

/** What is still to be answered: the chosen option, an empty field, or the first option. */
const QUESTIONS = ['input:checked', 'input:placeholder-shown', 'input[type="radio"]'];

/**
 * Asks for a new panel in three steps: its output, its size and its wiring. Most walls are made of
 * equal panels, so that it begins like the one that came before it.
 */
export const askNewPanel = (ports: readonly number[], canvas: LedSize, before?: NewPanel) =>
  showRoundedBottomSheet<NewPanel>((close) => (
    <NewPanelSheet ports={ports} canvas={canvas} before={before} close={close} />
  ));

interface NewPanelSheetProps {
  ports: readonly number[];
  canvas: LedSize;
  before: NewPanel | undefined;
  close: (panel?: NewPanel) => void;
}

function NewPanelSheet({ ports, canvas, before, close }: NewPanelSheetProps) {
  const [step, setStep] = useState(0);
  // Needs at least one port: the cast hides that an empty list would give `undefined`.
  const [port, setPort] = useState(ports[0] as number);
  const [size, setSize] = useState<LedSize>({
    width: before?.width ?? 0,
    height: before?.height ?? 0,
  });
  // Stays `undefined` without an earlier panel, which keeps the last step from being done until a
  // wiring is picked.
  const [wiring, setWiring] = useState<LedPanelWiring | undefined>(before?.wiring);

  const content = useRef<HTMLDivElement>(null);
  // The step that was drawn last. It equals `step` at first, so opening the sheet moves no focus;
  // going from 0 to 1 finds 0 here, moves the focus and then stores 1.
  const shown = useRef(step);
  useEffect(() => {
    // The focus would be left on a button, and nobody would hear of the next question.
    if (shown.current !== step) focusIn(content.current, QUESTIONS);
    shown.current = step;
  }, [step]);

  // Built anew on each drawing, so `isDone` always fits the current answers. The order of the
  // entries is the order of the questions.
  const steps: readonly { title: string; isDone: boolean; content: ReactNode }[] = [
    {
      title: messages.specifyOutputPort,
      isDone: true,
      content: (
        <OptionSelector
          label={messages.specifyOutputPort}
          layout="list"
          value={port}
          options={ports.map((value) => ({ value, label: nameOfPort(value) }))}
          onChange={setPort}
        />
      ),
    },
    {
      title: messages.fillInLedPanelSize,
      isDone: isPanelSize(size, canvas),
      content: <PanelSizeFields size={size} canvas={canvas} onChange={setSize} />,
    },
    {
      title: messages.specifyLedPanelWiringMode,
      isDone: wiring !== undefined,
      content: (
        <div className={styles.plan}>
          {wiring && <WiringPlan size={size} wiring={wiring} />}
          <WiringPicker wiring={wiring} onChange={setWiring} />
        </div>
      ),
    },
  ];
  // The index stays between 0 and 2: `goOn` doesn't count beyond the last step, and the back
  // button closes the sheet at step 0.
  const current = steps[step] as (typeof steps)[number];
  const isLast = step === steps.length - 1;

  function goOn(): void {
    // Who goes back and changes the size has to pass this again, so the size that is handed over
    // at the end fits the canvas.
    if (!current.isDone) return;
    // On the last step port 2, 32 × 16 and a wiring become one object with `groupId` 2, `width` 32
    // and `height` 16. Asking for `wiring` again is for the type, as `isDone` has made sure of it.
    if (!isLast) setStep(step + 1);
    else if (wiring) close({ groupId: port, ...size, wiring });
  }

  return (
    <form
      className={styles.sheet}
      onSubmit={(event) => {
        // The browser would send the form and load the page anew otherwise.
        event.preventDefault();
        goOn();
      }}
    >
      <SheetTitle
        subtitle={messages.stepOf({ step: step + 1, count: steps.length, title: current.title })}
      >
        {messages.addLedPanel}
      </SheetTitle>
      <div ref={content} className={styles.sheet}>
        {current.content}
      </div>
      <ButtonRow>
        <Button kind="secondary" onPress={() => (step === 0 ? close() : setStep(step - 1))}>
          {step === 0 ? messages.cancel : messages.back}
        </Button>
        <Button type="submit" isDisabled={!current.isDone}>
          {isLast ? messages.done : messages.next}
        </Button>
      </ButtonRow>
    </form>
  );
}

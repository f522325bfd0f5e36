/*
 * Leads through the making of a group. One GroupEditModel holds all choices, while the page itself
 * keeps only the number of the step, from 0 to 2. The steps write into the model, and its state
 * decides whether the button for going on is enabled. The model searches for lights while the page
 * is shown. The last step saves, closes the page with the result and then passes the model to
 * tellOfAbsent.
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Button } from '../../common/button/Button';
import { ButtonRow } from '../../common/button/ButtonRow';
import { PageFrame } from '../../common/page/PageFrame';
import { PagePager } from '../../common/pager/PagePager';
import { withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import { focusIn } from '../../shell/pages/keepFocus';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import { whileShown } from '../../shell/pages/whileShown';
import { services } from '../../shell/services';
import { homeParts } from '../page/homeParts';
import { addGroup } from '../pages';
import styles from './AddGroupPage.module.css';
import { DevicesStep } from './DevicesStep';
import { GroupEditModel } from './GroupEditModel';
import { ModelStep } from './ModelStep';
import { tellOfAbsent } from './memberCount';
import { NameStep } from './NameStep';
import { StepMarks } from './StepMarks';

/** A new group in three steps: what it is called, of what kind its lights are, and which ones. */
export const AddGroupPage = observer(() => {
  const page = usePage(addGroup);
  const group = useModel(() => new GroupEditModel(homeParts(services)));
  useEffect(() => whileShown(page, () => group.search()), [page, group]);
  const [step, setStep] = useState(0);

  async function save(): Promise<void> {
    const outcome = await withBusy(() => group.save(), {
      text: messages.saving,
      failure: messages.failedToCreateDeviceGroup,
    });
    // If saving wasn't completed, the page stays open with its choices, and the user can press the
    // button again.
    if (!outcome.done) return;
    page.close(outcome.value);
    tellOfAbsent(group);
  }

  const content = useRef<HTMLDivElement>(null);
  // Begins with the first step, so that opening the page doesn't move the focus; only a later
  // change of step does.
  const told = useRef(step);
  useEffect(() => {
    // With the focus left on the button, a screen reader wouldn't tell that another step has come.
    if (step !== told.current) focusIn(content.current);
    told.current = step;
  }, [step]);

  // Each step back drops a choice: from 2 to 1 the lights, from 1 to 0 the model. The name stays.
  function goBack(): void {
    if (step === 1) group.setModel(undefined);
    else group.choose(new Set());
    setStep(step - 1);
  }

  function goOn(): void {
    // Runs only between name and model, so the second step can open with a model already chosen.
    if (step === 0) group.suggestModel();
    setStep(step + 1);
  }

  const isDone = [group.hasName, group.model !== undefined, group.hasEnough][step];
  // The order of the keys is the order of the pages, as Object.entries keeps it. It has to match
  // the step numbers used in isDone, goBack, goOn and the footer.
  const steps: Record<string, ReactNode> = {
    name: <NameStep group={group} onDone={goOn} />,
    model: <ModelStep group={group} />,
    devices: <DevicesStep group={group} />,
  };
  return (
    <PageFrame
      title={messages.groupDevices}
      isFixed
      isUnpadded
      header={<StepMarks step={step} />}
      footer={
        <ButtonRow>
          {step > 0 && (
            <Button kind="secondary" onPress={goBack}>
              {messages.previous}
            </Button>
          )}
          <Button isDisabled={!isDone} onPress={() => (step === 2 ? void save() : goOn())}>
            {step === 2 ? messages.done : messages.next}
          </Button>
        </ButtonRow>
      }
    >
      <div ref={content} className={styles.steps}>
        <PagePager
          selected={step}
          onSelect={setStep}
          isFixed
          pages={Object.entries(steps).map(([key, content]) => ({
            key,
            content: <div className={styles.step}>{content}</div>,
          }))}
        />
      </div>
    </PageFrame>
  );
});

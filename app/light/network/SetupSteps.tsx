/*
 * Shows how far the setup of a light has come, as a list of three steps that each have a text and
 * a mark. Everything is derived from two values of the setup, its stage and whether it has failed.
 * The component keeps no state of its own, so a change of either value redraws the list.
 */
import { observer } from 'mobx-react-lite';
import { FailedIcon, SuccessIcon, WaitingIcon } from '../../common/icon/icons';
import { Spinner } from '../../common/waiting/Spinner';
import { messages, type TextKey } from '../../l10n/messages';
import type { NetConfigStage, NetworkSetup } from './NetworkSetup';
import styles from './SetupSteps.module.css';

type StepState = 'idle' | 'processing' | 'success' | 'failed';

/**
 * The order counts, since a step's index here is also its index in `texts`. 'done' has no texts:
 * its index 3 lies past all three steps, which makes each of them a success.
 */
const stages: readonly NetConfigStage[] = ['connect', 'verify', 'config', 'done'];

const texts: readonly Readonly<Record<StepState, TextKey>>[] = [
  {
    idle: 'connectTheDevice',
    processing: 'connecting',
    success: 'deviceConnected',
    failed: 'connectionFailed',
  },
  {
    idle: 'verifyTheDevice',
    processing: 'verifying',
    success: 'validationSucceeded',
    failed: 'verificationFailed',
  },
  {
    idle: 'configureTheDevice',
    processing: 'configuring',
    success: 'configurationComplete',
    failed: 'configurationFailed',
  },
];

const marks = {
  idle: <WaitingIcon />,
  processing: <Spinner size={20} />,
  success: <SuccessIcon />,
  failed: <FailedIcon />,
};

/** What a light is brought through on its way into the Wi-Fi, and how far it is. */
export const SetupSteps = observer(({ setup }: { setup: NetworkSetup }) => {
  const current = stages.indexOf(setup.stage ?? 'connect');
  const stateOf = (step: number): StepState => {
    // At 'verify', `current` is 1: step 0 is a success, step 2 is idle, and step 1 alone depends
    // on `hasFailed`.
    if (step !== current) return step < current ? 'success' : 'idle';
    return setup.hasFailed ? 'failed' : 'processing';
  };
  return (
    <ol className={styles.steps} aria-live="polite">
      {texts.map((step, index) => (
        <li key={step.idle} data-state={stateOf(index)}>
          {messages[step[stateOf(index)]]}
          <span aria-hidden="true">{marks[stateOf(index)]}</span>
        </li>
      ))}
    </ol>
  );
});

/*
 * Gives the setup steps a common frame: title, dots for the progress, and a footer with the way
 * back and the way on. The dots follow the wizard's step by its place in setupSteps, so "light" is
 * index 2 of 5.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Button } from '../../common/button/Button';
import { ButtonRow } from '../../common/button/ButtonRow';
import { PageFrame, type PageFrameProps } from '../../common/page/PageFrame';
import { PageDots } from '../../common/pager/PageDots';
import { messages } from '../../l10n/messages';
import { type ConfigureDeviceModel, type SetupStep, setupSteps } from './ConfigureDeviceModel';
import styles from './WizardFrame.module.css';

export interface StepProps {
  wizard: ConfigureDeviceModel;
}

/**
 * The footer is left out when there is neither a previous step nor a button, and false counts as
 * no button. Going back only changes the step; the wizard keeps its credentials and light.
 */
interface WizardFrameProps extends StepProps, Pick<PageFrameProps, 'actions' | 'isUnpadded'> {
  /** Where the user can go back to. */
  previous?: SetupStep;
  /** What leads on. */
  button?: ReactNode;
  children: ReactNode;
}

/** What all steps stand in. */
export const WizardFrame = observer(
  ({ wizard, previous, button, children, ...frame }: WizardFrameProps) => (
    <PageFrame
      {...frame}
      title={messages.wifiConfiguration}
      header={
        <PageDots
          count={setupSteps.length}
          current={setupSteps.indexOf(wizard.step)}
          className={styles.dots}
        />
      }
      {...((previous || button) && {
        footer: (
          <ButtonRow>
            {previous && (
              <Button kind="secondary" onPress={() => wizard.goTo(previous)}>
                {messages.previous}
              </Button>
            )}
            {button}
          </ButtonRow>
        ),
      })}
    >
      {children}
    </PageFrame>
  ),
);

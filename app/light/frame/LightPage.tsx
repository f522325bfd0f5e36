import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef } from 'react';
import { DisabledArea } from '../../common/button/DisabledArea';
import { IconButton } from '../../common/button/IconButton';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { useFocusWhen } from '../../common/focus/useFocusWhen';
import { PowerIcon } from '../../common/icon/icons';
import { TopBar } from '../../common/page/TopBar';
import { LightOffOverlay } from '../../common/power/LightOffOverlay';
import { Spinner } from '../../common/waiting/Spinner';
import { messages } from '../../l10n/messages';
import { useLeaveHandler, usePage } from '../../shell/pages/usePage';
import type { Light } from '../Light';
import { LightPreview } from '../picture/LightPreview';
import { holdConnection, letGo } from './holdConnection';
import styles from './LightPage.module.css';
import { LightTitle } from './LightTitle';

export interface LightPageProps {
  light: Light;
  /** Icon buttons in the top bar. */
  actions?: ReactNode;
  /** What the light shows right now; a strip unless another drawing is given. */
  picture?: ReactNode;
  /** Next to the power button, under the thumb. */
  tabs?: ReactNode;
  /** What is set on the light. */
  children: ReactNode;
}

/**
 * What the page of every light stands in: the light itself lives at the top, its power is under the
 * thumb, and it stays connected for as long as the page is open.
 */
export const LightPage = observer(({ light, actions, picture, tabs, children }: LightPageProps) => {
  const { onTop } = usePage();
  useConnection(light);
  const isOn = light.isOn ?? light.state.isLightOn;
  // On its way out, the page lets go of the light: that is no loss.
  const isConnected = light.link === 'connected' || !onTop;
  const title = <LightTitle light={light} />;
  const switchTo = (isOn: boolean) => light.change((device) => device.turnOnOff(isOn));
  const power = useRef<HTMLButtonElement>(null);
  useFocusWhen(isOn, power);
  return (
    <div className={styles.page}>
      <div
        className={styles.stage}
        data-scheme="dark"
        data-lost={!isConnected || undefined}
        inert={!isOn}
      >
        {picture ?? (
          <LightPreview
            lights={light.state}
            model={light.model}
            shape="edge"
            className={styles.light}
          />
        )}
        <TopBar title={title} actions={actions} onStage />
        <div role="status" className={styles.status}>
          {!isConnected && (
            <span className={styles.notice}>
              <Spinner size={16} />
              {messages.reconnecting}
            </span>
          )}
        </div>
      </div>
      <main className={styles.panel} inert={!isOn}>
        <DisabledArea isDisabled={!isConnected} className={styles.controls ?? ''}>
          {children}
          <div className={styles.dock}>
            <div className={styles.tabs}>{tabs}</div>
            <IconButton
              ref={power}
              label={messages.turnOff}
              className={styles.power}
              onPress={() => void switchTo(false)}
            >
              <PowerIcon />
            </IconButton>
          </div>
        </DisabledArea>
      </main>
      <LightOffOverlay
        isOn={isOn}
        onTurnOn={() => void switchTo(true)}
        topBar={<TopBar title={title} onStage />}
      />
    </div>
  );
});

/** Back leads home, and asks before it lets go of the light. */
function useConnection(light: Light): void {
  const page = usePage();
  const end = useRef(() => {});
  useEffect(() => {
    end.current = holdConnection(light, page, () => page.close());
    return () => end.current();
  }, [light, page]);

  useLeaveHandler(async () => {
    if (light.link !== 'connected') return true;
    const isSure = await showConfirmDialog({
      title: messages.doYouWantToDisconnect,
      dismissible: true,
    });
    if (isSure !== true) return false;
    end.current();
    page.lifetime.add(() => void letGo(light));
    return true;
  });
}

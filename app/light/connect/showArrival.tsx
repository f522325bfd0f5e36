import { observable, reaction, runInAction, when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { WARM_WHITE } from '../../base/color';
import { pause } from '../../base/waiting';
import { Button } from '../../common/button/Button';
import { showLayer } from '../../common/overlay/showLayer';
import { TopBar } from '../../common/page/TopBar';
import { Backdrop } from '../../common/picture/Backdrop';
import { familyOf } from '../../device/families/familyOf';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { afterPaint } from '../../shell/pages/afterPaint';
import { closeOnBack } from '../../shell/pages/closeOnBack';
import { curtain } from '../../shell/pages/curtain';
import type { PageLook } from '../../shell/pages/route';
import { services } from '../../shell/services';
import { systemScheme } from '../../shell/theme/colorScheme';
import frame from '../frame/LightPage.module.css';
import type { Light, LightState } from '../Light';
import { LightHomeService } from '../lightHome';
import { lightOf } from '../lightOf';
import { LightPreview } from '../picture/LightPreview';
import { panelOf } from '../picture/panel/panelOf';
import { LightRadar } from '../search/LightRadar';
import styles from './showArrival.module.css';

/** Most lights have answered by then, and need no words. */
const WORDLESS_MS = 600;
/** As long as its way out takes. */
const LEAVING_MS = 280;

type Exit = 'slide' | 'fade';

/**
 * Shows the page of a light, as far as the home page knows the light, from the tap on: connecting the light and
 * drawing its real page take a while. The real page then opens behind this one. If it doesn't, this one goes back to
 * where it came from. With `isThere`, the page doesn't move in, since the launch screen still lies over it.
 */
export function showArrival(
  target: DeviceTarget,
  giveUp: () => void,
  { isThere = false } = {},
): { close(): void } {
  const navigator = services.get(NavigatorService);
  const pathBefore = navigator.currentPath;
  const exit = observable.box<Exit>();
  const light = lightOf(target);
  const home = services.get(LightHomeService)(light.model);
  const look = home ? navigator.lookOf(home) : {};
  const lower = curtain.raise(!isThere);
  const remove = showLayer('modal', () => (
    <Arrival light={light} look={look} isThere={isThere} exit={exit} giveUp={giveUp} />
  ));
  const releaseBack = closeOnBack(giveUp);

  async function leave(): Promise<void> {
    releaseBack();
    // The light's real page opens in this very moment.
    await pause(0);
    lower();
    const hasPage = navigator.currentPath !== pathBefore;
    if (hasPage) await Promise.all([navigator.untilPainted(), when(() => !curtain.isMoving)]);
    runInAction(() => exit.set(hasPage ? 'fade' : 'slide'));
    await pause(LEAVING_MS);
    remove();
  }
  return { close: () => void leave() };
}

/** For a light of which nobody knows yet what it plays. */
const neutral = (state: LightState): LightState => ({
  ...state,
  lfxLoopMode: 'single',
  lfx: { ...state.lfx, modeType: 'solidColor', solidColor: WARM_WHITE, brightness: 0.5 },
});

interface ArrivalProps {
  light: Light;
  /** Of the page that opens behind it. */
  look: PageLook;
  isThere: boolean;
  exit: { get(): Exit | undefined };
  giveUp: () => void;
}

const Arrival = observer(({ light, look, isThere, exit, giveUp }: ArrivalProps) => {
  const [isLong, setLong] = useState(false);
  const element = useRef<HTMLElement>(null);
  useEffect(() => {
    const before = document.activeElement;
    // Earlier, the curtain and the focus would have the browser lay out everything before it shows this.
    const stopClosing = afterPaint(() => {
      // The light may have been faster, and the focus is on its page.
      if (!curtain.isUp) return;
      curtain.close();
      element.current?.focus({ preventScroll: true });
    });
    const giveFocusBack = reaction(
      () => exit.get() === 'slide',
      () => before instanceof HTMLElement && before.focus({ preventScroll: true }),
    );
    const timer = setTimeout(() => setLong(true), WORDLESS_MS);
    return () => {
      stopClosing();
      giveFocusBack();
      clearTimeout(timer);
    };
  }, [exit]);
  const text = messages.connectingToDevice(light.name);
  const isOff = light.isOn === false;
  const isLookKnown = light.isStateKnown || light.speaker?.isLookKnown;
  const { picture, sleeps } = familyOf(light.model);
  return (
    <section
      ref={element}
      role="dialog"
      aria-label={text}
      tabIndex={-1}
      className={`${frame.page} ${styles.arrival}`}
      data-theme={look.theme}
      data-scheme={look.scheme ?? systemScheme()}
      data-there={isThere || undefined}
      data-exit={exit.get()}
      // The curtain may still cover the real page, but people use that one by now.
      inert={!curtain.isUp}
    >
      {isOff && <Backdrop kind="stage" />}
      <div
        className={frame.stage}
        data-scheme="dark"
        data-large={look.hasLargePicture || undefined}
        data-panel={picture === 'matrix' || undefined}
      >
        {!isOff && (
          <LightPreview
            lights={isLookKnown ? light.state : neutral(light.state)}
            isOn
            model={light.model}
            shape="page"
            panel={panelOf(light)}
            className={frame.light}
          />
        )}
        <TopBar title={light.name} onStage />
      </div>
      <div className={isOff ? styles.dark : frame.panel} {...(isOff && { 'data-scheme': 'dark' })}>
        {isLong && !exit.get() && (
          <div className={styles.waiting}>
            <LightRadar size={168} model={light.model} />
            <p role="status">{sleeps ? messages.remoteIsAway : text}</p>
            <Button kind="secondary" onPress={giveUp}>
              {messages.cancel}
            </Button>
          </div>
        )}
      </div>
    </section>
  );
});

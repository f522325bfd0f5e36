import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { DisabledArea } from '../../common/button/DisabledArea';
import { IconButton } from '../../common/button/IconButton';
import { useFocusWhen } from '../../common/focus/useFocusWhen';
import { PowerIcon } from '../../common/icon/icons';
import { TabBar } from '../../common/page/TabBar';
import { TopBar } from '../../common/page/TopBar';
import { PagerPosition } from '../../common/pager/PagerPosition';
import { LightOffOverlay } from '../../common/power/LightOffOverlay';
import { Spinner } from '../../common/waiting/Spinner';
import { familyOf } from '../../device/families/familyOf';
import { messages } from '../../l10n/lightMessages';
import type { Page } from '../../shell/pages/page';
import { useModel } from '../../shell/pages/useModel';
import { usePage } from '../../shell/pages/usePage';
import type { DevicePageProps } from '../DevicePageProps';
import { useFirmwarePrompt } from '../firmware/useFirmwarePrompt';
import type { Light } from '../Light';
import { keepMeshGroup } from '../mesh/keepMeshGroup';
import { LightPreview } from '../picture/LightPreview';
import type { Drawn } from '../picture/panel/drawnElsewhere';
import { panelOf } from '../picture/panel/panelOf';
import { keepGroup } from './keepGroup';
import { LightActions } from './LightActions';
import styles from './LightPage.module.css';
import type { LightTab } from './LightTab';
import { LightTitle } from './LightTitle';
import { PartTabs } from './PartTabs';
import { PowerSwitch } from './PowerSwitch';
import { TabArea } from './TabArea';
import { tellLog } from './tellLog';
import { useConnection } from './useConnection';

export interface LightPageProps {
  /** Stays connected while the page is open; its name stands at the top, and its power below. */
  light: Light;
  /**
   * The part of the light that the picture and the tabs are for, such as one lamp of a car. Without it, that is the
   * whole light.
   */
  part?: Light | undefined;
  /** Leads to other parts, or sets what is there. Stands above the tabs. */
  partChoice?: ReactNode;
  /** The tabs in their order, under the thumb. A light that has nothing to set on one of them goes without it. */
  tabs: readonly LightTab[];
  settings?: Page<{ light: Light }>;
  /** What the part shows right now; a strip unless another drawing is given. */
  picture?: ReactNode;
  /** What people have drawn and the light plays now; it tells only a number. */
  drawn?: Drawn | undefined;
  /** In place of the name of the light. */
  title?: ReactNode;
  /** In place of the way back. */
  leading?: ReactNode;
  /** In place of the ways to its manual and settings. */
  actions?: ReactNode;
  /** While somebody else drives the light, lies over the page with the way to take it back. */
  cover?: { isShown: boolean; draw: (topBar: ReactNode) => ReactNode } | undefined;
  /**
   * Stands in place of the tabs while the light does something that none of them shows. Choosing a tab leaves that
   * mode.
   */
  ownMode?: { content: ReactNode; leave: () => void } | undefined;
  /** No part of the light is lit, but parts are still being set. */
  staysOpen?: boolean;
  /** The light is switched on its tabs, part by part, or not at all. */
  hasNoPower?: boolean;
}

/**
 * The page of every light: the light itself lives at the top, its tabs and its power are under the
 * thumb, and it stays connected for as long as the page is open.
 */
export const LightPage = observer((props: LightPageProps) => {
  const { light, part = light, partChoice, tabs, settings } = props;
  const { picture, cover, ownMode, hasNoPower = false, staysOpen = false } = props;
  const page = usePage();
  const { onTop } = page;
  useConnection(light);
  useFirmwarePrompt(light);
  useEffect(() => keepMeshGroup(light), [light]);
  const model = useModel((lifetime) => new PartTabs<LightTab>(lifetime)).of(part, tabs);
  useEffect(() => model.followUnseen(() => page.onTop), [model, page]);
  const { isReturn }: Partial<DevicePageProps> = page.properties;
  useEffect(
    () => keepGroup(light, { onBegun: () => model.goToPlayed(), isReturn }),
    [light, model, isReturn],
  );
  const [position] = useState(() => new PagerPosition(model.selected));
  const powerSwitch = useModel((lifetime) => new PowerSwitch(light, lifetime));
  const isOn = hasNoPower || powerSwitch.isOn;
  const isOpen = isOn || staysOpen;
  const isCovered = !isOpen || cover?.isShown === true;
  const isPartOff = part !== light && part.isOn === false;
  useEffect(() => tellLog({ model, power: powerSwitch }), [model, powerSwitch]);
  // A page that closes has let go of the light by itself, and must not say that it is lost.
  const isConnected = light.link === 'connected' || !onTop;
  const isUnfinished = light.link === 'unfinished';
  const linkText = isUnfinished ? messages.updateBrokenOff : messages.reconnecting;
  const { title = <LightTitle light={light} /> } = props;
  const { actions = <LightActions light={light} settings={settings} /> } = props;
  const power = useRef<HTMLButtonElement>(null);
  useFocusWhen(!isCovered, power);
  return (
    <div className={styles.page}>
      <div
        className={styles.stage}
        data-scheme="dark"
        data-lost={!isConnected || undefined}
        data-large={page.route?.hasLargePicture || undefined}
        data-panel={familyOf(part.model).picture === 'matrix' || undefined}
        inert={isCovered}
      >
        {picture ?? (
          <LightPreview
            lights={part.state}
            model={part.model}
            shape="page"
            panel={panelOf(light)}
            drawn={props.drawn}
            className={styles.light}
          />
        )}
        <TopBar title={title} leading={props.leading} actions={actions} onStage />
        <div role="status" className={styles.status}>
          {!isConnected && (
            <span className={styles.notice}>
              {!isUnfinished && <Spinner size={16} />}
              {linkText}
            </span>
          )}
        </div>
      </div>
      <main className={styles.panel} inert={isCovered}>
        <DisabledArea isDisabled={!isConnected} className={styles.controls ?? ''}>
          <div className={styles.settings}>
            {partChoice}
            <DisabledArea isDisabled={isPartOff} className={styles.part ?? ''}>
              {ownMode?.content ?? <TabArea key={part.key} model={model} position={position} />}
            </DisabledArea>
          </div>
          <div className={styles.dock}>
            <DisabledArea isDisabled={isPartOff} className={styles.tabs ?? ''}>
              <TabBar
                label={messages.mode}
                items={model.tabs.map((tab) => ({
                  key: tab.key,
                  label: messages[tab.label],
                  icon: tab.icon,
                  hasNews: model.hasNewsOn(tab),
                }))}
                selected={(!ownMode && model.tabs[model.selected]?.key) || ''}
                onSelect={(tab) => {
                  ownMode?.leave();
                  model.select(model.tabs.findIndex(({ key }) => key === tab));
                }}
              />
            </DisabledArea>
            {!hasNoPower && (
              <IconButton
                ref={power}
                label={isOn ? messages.turnOff : messages.turnOn}
                className={styles.power}
                onPress={() => void powerSwitch.switchTo(!isOn)}
              >
                <PowerIcon />
              </IconButton>
            )}
          </div>
        </DisabledArea>
      </main>
      {cover?.draw(<TopBar title={title} onStage />)}
      <LightOffOverlay
        isOn={isOpen || cover?.isShown === true}
        waitingText={!isOn && powerSwitch.isWaiting ? linkText : undefined}
        onTurnOn={() => void powerSwitch.switchTo(true)}
        topBar={<TopBar title={title} onStage />}
      />
    </div>
  );
});

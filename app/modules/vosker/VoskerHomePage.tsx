import { when } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Suspense, useEffect, useState } from 'react';
import { lazyView } from '../../common/code/lazyView';
import type { DevicePageProps } from '../../light/DevicePageProps';
import { effectsTab } from '../../light/effects/effectsTab';
import { favoritesTab } from '../../light/favorites/favoritesTab';
import { LightPage } from '../../light/frame/LightPage';
import type { Light } from '../../light/Light';
import { musicTab } from '../../light/music/musicTab';
import { playedDocument } from '../../light/picture/panel/playedDocument';
import { giveBackWhenLeft } from '../../panel/output/borrowedLight';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { creativeTab } from './creative/creativeTab';
import { panelConfigOf } from './layout/panelConfigOf';
import { voskerSettings } from './pages';

/** Looking at a panel's favorites doesn't change what the panel shows. */
const favorites = { ...favoritesTab, playsAtOnce: false };
const tabs = [effectsTab, musicTab, creativeTab, favorites];
/** What is made for one panel doesn't fit the next. */
const tabsOfGroup = [effectsTab, musicTab];

const PanelSetup = lazyView(async () => (await import('./layout/PanelSetup')).PanelSetup);

/** Only a report of this connection tells: meanwhile, somebody may have set it up on another phone. */
const needsPanel = (light: Light) =>
  light.controller?.device.link === 'ready' && panelConfigOf(light) === undefined;

/** What people do with a matrix every day. One that doesn't know its panel yet is told first. */
export const VoskerHomePage = observer(({ light }: DevicePageProps) => {
  const { controller } = light;
  useEffect(
    () => controller && giveBackWhenLeft(controller, services.get(PlatformService).locks),
    [controller],
  );
  const [isSetUp, setSetUp] = useState(() => !needsPanel(light));
  useEffect(
    () =>
      isSetUp
        ? when(
            () => needsPanel(light),
            () => setSetUp(false),
          )
        : undefined,
    [light, isSetUp],
  );
  if (isSetUp) {
    return (
      <LightPage
        light={light}
        tabs={controller ? tabs : tabsOfGroup}
        settings={voskerSettings}
        drawn={playedDocument(light)}
      />
    );
  }
  return (
    <Suspense>
      <PanelSetup light={light} onDone={() => setSetUp(true)} />
    </Suspense>
  );
});
